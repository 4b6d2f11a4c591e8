import ListChecks from 'lucide-react-native/icons/list-checks';
import { StyleSheet, View } from 'react-native';
import { CloseButton } from '../../../components/buttons/CloseButton';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import type { IconComponent } from '../../../components/icons/iconProps';
import { TrashIcon } from '../../../components/icons/icons';
import { lineIcon } from '../../../components/icons/lineIcon';
import { HeaderBar } from '../../../components/layout/HeaderBar';
import { Announcement } from '../../../components/notices/Announcement';
import { Text } from '../../../components/text/Text';
import { PALE } from '../chrome/colors';

// Above and below the list while drafts are being selected

const SelectAllIcon = lineIcon(ListChecks);

interface OwnTipsSelectionHeaderProps {
  readonly count: number;
  readonly onClose: () => void;
}

export function OwnTipsSelectionHeader({ count, onClose }: OwnTipsSelectionHeaderProps) {
  const t = useTranslation();
  const words = t(count < 2 ? 'global-user:selectedElement' : 'global-user:selectedElements');
  return (
    <HeaderBar style={styles.header}>
      <CloseButton design={{ mainColor: 'black' }} onPress={onClose} />
      <Announcement isQuiet text={`${count} ${words}`} style={styles.selected}>
        <Text numberOfLines={1} style={styles.words}>
          <Text style={styles.count}>{count}</Text> {words}
        </Text>
      </Announcement>
    </HeaderBar>
  );
}

interface BarButtonProps {
  readonly label: string;
  readonly Icon: IconComponent;
  readonly onPress?: () => void;
}

function BarButton({ label, Icon, onPress }: BarButtonProps) {
  const { mainColor } = useDesign();
  const color = onPress ? mainColor : PALE;
  return (
    <OpacityTouchable disabled={!onPress} onPress={onPress} style={styles.button}>
      <Icon fill={color} style={styles.icon} />
      <Text numberOfLines={1} style={[styles.label, { color }]}>
        {label}
      </Text>
    </OpacityTouchable>
  );
}

/** A button without its handler is disabled. */
interface OwnTipsSelectionBarProps {
  readonly onDelete?: () => void;
  readonly onSelectAll?: () => void;
}

export function OwnTipsSelectionBar({ onDelete, onSelectAll }: OwnTipsSelectionBarProps) {
  const t = useTranslation();
  return (
    <View style={styles.bar}>
      <BarButton label={t('global-user:delete')} Icon={TrashIcon} onPress={onDelete} />
      <BarButton label={t('global-user:selectAll')} Icon={SelectAllIcon} onPress={onSelectAll} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { justifyContent: 'flex-start', gap: 20, paddingHorizontal: 18 },
  selected: { flexShrink: 1 },
  words: { fontSize: 16, color: TEXT_COLOR },
  count: { fontSize: 21, fontWeight: '700' },
  bar: {
    height: 56,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl10,
  },
  button: { width: 100, alignItems: 'center', justifyContent: 'center', gap: 4 },
  icon: { width: 20, height: 20 },
  label: { fontSize: 11, fontWeight: '700' },
});
