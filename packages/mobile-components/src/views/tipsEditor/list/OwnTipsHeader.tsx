import type { TranslationKey } from '@meridane/core/i18n/translate';
import type { TipsType } from '@meridane/core/tips/records';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HeaderBackButton } from '../../../components/buttons/HeaderBackButton';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { MenuButton } from '../../../components/headers/MenuButton';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ArticleIcon, EditIcon, VideoIcon } from '../../../components/icons/icons';
import { lineIcon } from '../../../components/icons/lineIcon';
import { HeaderBar } from '../../../components/layout/HeaderBar';
import { Triangle } from '../../../components/selects/Triangle';
import { MenuSheet } from '../../../components/sheets/MenuSheet';
import { Text } from '../../../components/text/Text';

const getTipsTypeOwnLabel = (type: TipsType | undefined): TranslationKey =>
  `global-user:tipsEdit.types.${type === 'tips' || type === 'information' ? type : 'all'}.own`;

const FILTERS = [
  { type: undefined, Icon: lineIcon(LayoutGrid), iconSize: 22 },
  { type: 'tips', Icon: VideoIcon },
  { type: 'information', Icon: ArticleIcon },
] as const;

interface TypeChoice {
  /** Without one, all types. */
  readonly type?: TipsType;
  readonly onTypeChange: (type: TipsType | undefined) => void;
}

function OwnTipsTypeSheet({
  type: chosen,
  onTypeChange,
  onClose,
}: TypeChoice & { readonly onClose: () => void }) {
  const t = useTranslation();
  const rows = FILTERS.map(({ type, ...icon }) => ({
    ...icon,
    label: t(getTipsTypeOwnLabel(type)),
    isChosen: type === chosen,
    onPress: () => {
      onClose();
      onTypeChange(type);
    },
  }));
  return <MenuSheet rows={rows} onClose={onClose} />;
}

interface OwnTipsHeaderProps extends TypeChoice {
  readonly showMenuButton?: boolean;
  /** Without it there is no button to select drafts. */
  readonly onEditPress?: () => void;
}

export function OwnTipsHeader({ type, showMenuButton, onTypeChange, onEditPress }: OwnTipsHeaderProps) {
  const t = useTranslation();
  const design = useDesign();
  const [isChoosing, setChoosing] = useState(false);
  return (
    <HeaderBar style={styles.bar}>
      <View style={styles.side}>
        {showMenuButton ? (
          <MenuButton design={design} style={styles.menu} />
        ) : (
          <HeaderBackButton color={design.mainColor} />
        )}
      </View>
      <OpacityTouchable onPress={() => setChoosing(true)} style={styles.type}>
        <Text numberOfLines={1} style={styles.label}>
          {t(getTipsTypeOwnLabel(type))}
        </Text>
        <Triangle direction="down" width={8} height={8} color="#757575" />
      </OpacityTouchable>
      <View style={styles.side}>
        {onEditPress && (
          <OpacityTouchable
            accessibilityLabel={t('global-user:tipsEdit.list.select')}
            onPress={onEditPress}
            style={styles.edit}
          >
            <EditIcon fill={design.mainColor} style={styles.icon} />
          </OpacityTouchable>
        )}
      </View>
      {isChoosing && (
        <OwnTipsTypeSheet type={type} onTypeChange={onTypeChange} onClose={() => setChoosing(false)} />
      )}
    </HeaderBar>
  );
}

const styles = StyleSheet.create({
  bar: { justifyContent: 'space-between' },
  side: { width: 60, height: '100%' },
  menu: { marginLeft: 16 },
  type: {
    height: 36,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 18,
    borderRadius: 18,
    backgroundColor: '#FAFAFA',
  },
  label: { flexShrink: 1, fontSize: 16, color: TEXT_COLOR },
  edit: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 23, height: 23 },
});
