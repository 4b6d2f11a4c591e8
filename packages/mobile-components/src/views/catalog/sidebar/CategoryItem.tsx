import type { CategoryRecord } from '@meridane/core/categories/records';
import type { Design } from '@meridane/core/design/records';
import { getLessonsFromCategory } from '@meridane/core/lessons/lists/filters';
import { getVisibleLessons } from '@meridane/core/lessons/selectors';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { CloseIcon } from '../../../components/icons/CloseIcon';
import { DownIcon } from '../../../components/icons/icons';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

export interface CategoryItemProps {
  readonly category: CategoryRecord;
  readonly hasSubCategories?: boolean;
  readonly isSelected: boolean;
  /** Gets nothing when the chosen category is pressed again. */
  readonly onPress: (id: string | null) => void;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
}

/** A category with the number of lessons that it holds for the learner. */
export const CategoryItem = memo(function CategoryItem({
  category,
  hasSubCategories = false,
  isSelected,
  onPress,
  design: { mainColor, mainColorText },
}: CategoryItemProps) {
  const count = useAppSelector(
    (state) => getLessonsFromCategory(getVisibleLessons(state), category, true).length,
  );
  const color = isSelected ? mainColorText : SECONDARY_TEXT_COLOR;
  return (
    <OpacityTouchable
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      onPress={() => onPress(isSelected ? null : category._id)}
      style={[styles.row, isSelected && { backgroundColor: mainColor }]}
    >
      <Text numberOfLines={1} style={[styles.name, { color }]}>
        {category.name}
      </Text>
      <Text style={[styles.count, { color }]}>({count})</Text>
      {isSelected && <CloseIcon fill={color} style={styles.cross} />}
      {!isSelected && hasSubCategories && <DownIcon fill={color} style={styles.arrow} />}
    </OpacityTouchable>
  );
});

const styles = StyleSheet.create({
  row: {
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
    borderRadius: 15,
  },
  name: { flexShrink: 1, fontSize: 15 },
  count: { marginRight: 'auto', fontSize: 12 },
  cross: { width: 10, height: 10, flexShrink: 0 },
  arrow: { width: 14, height: 14, flexShrink: 0 },
});
