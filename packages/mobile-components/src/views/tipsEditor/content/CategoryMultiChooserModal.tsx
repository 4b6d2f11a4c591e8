import type { CategoryRecord } from '@meridane/core/categories/records';
import { selectAllCategories } from '@meridane/core/categories/selectors';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { RippleTouchable } from '../../../components/buttons/RippleTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { SvgFromXml } from '../../../components/icons/SvgFromXml';
import { TagIcon } from '../../../components/icons/TagIcon';
import { LongList } from '../../../components/lists/LongList';
import { PlatformModal } from '../../../components/modals/PlatformModal';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { PALE } from '../chrome/colors';

const ROW_HEIGHT = 45;

interface CategoryRowProps {
  readonly category: CategoryRecord;
  readonly isSelected: boolean;
  readonly onPress: () => void;
}

function CategoryRow({ category: { name, svgIcon }, isSelected, onPress }: CategoryRowProps) {
  const { mainColor } = useDesign();
  const color = isSelected ? mainColor : PALE;
  return (
    <RippleTouchable
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      onPress={onPress}
      style={styles.row}
    >
      {svgIcon ? (
        <SvgFromXml xml={svgIcon} fill={color} style={styles.icon} />
      ) : (
        <TagIcon fill={color} style={styles.icon} />
      )}
      <Text numberOfLines={1} style={[styles.name, { color }]}>
        {name}
      </Text>
    </RippleTouchable>
  );
}

interface CategoryMultiChooserModalProps {
  readonly selectedCategories?: readonly string[];
  /** With the ids in the order in which they were selected. It is the only way out. */
  readonly onValidate: (ids: readonly string[]) => void;
}

export function CategoryMultiChooserModal({
  selectedCategories,
  onValidate,
}: CategoryMultiChooserModalProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  const categories = useAppSelector(selectAllCategories);
  const [selection, setSelection] = useState(selectedCategories ?? []);
  const toggle = (id: string) =>
    setSelection((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  const title = t('global-user:category.chooseMultiple');
  return (
    <PlatformModal transparent animationType="fade" aria-label={title}>
      <View style={styles.veil}>
        <View style={styles.card}>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <LongList
            data={categories}
            extraData={selection}
            rowHeight={ROW_HEIGHT}
            keyExtractor={({ _id }) => _id}
            renderItem={({ item }) => (
              <CategoryRow
                category={item}
                isSelected={selection.includes(item._id)}
                onPress={() => toggle(item._id)}
              />
            )}
          />
          <ActionButton
            text={t('global-user:validate')}
            bgColor={mainColor}
            textColor={mainColorText}
            btnStyle={styles.validate}
            onPress={() => onValidate(selection)}
          />
        </View>
      </View>
    </PlatformModal>
  );
}

const styles = StyleSheet.create({
  veil: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.5)' },
  card: {
    width: '92%',
    maxWidth: 420,
    height: '80%',
    maxHeight: 400,
    // So the last row in view is cut through its name, and tells that more follow.
    gap: 12,
    paddingVertical: 12,
    borderRadius: 12,
    backgroundColor: 'white',
  },
  title: { paddingHorizontal: 20, fontSize: 16, fontWeight: '700', color: TEXT_COLOR, textAlign: 'center' },
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 14, paddingHorizontal: 24 },
  icon: { width: 22, height: 22, flexShrink: 0 },
  name: { flexShrink: 1, fontSize: 16, fontWeight: '700' },
  validate: { alignSelf: 'center', minWidth: 160, height: 40 },
});
