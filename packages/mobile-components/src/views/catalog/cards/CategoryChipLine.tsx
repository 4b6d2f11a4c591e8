import type { CategoryRecord } from '@meridane/core/categories/records';
import { getCategories } from '@meridane/core/categories/selectors';
import { getSubcategoriesOfCategoryInLesson } from '@meridane/core/lessons/lists/filters';
import type { LessonRecord } from '@meridane/core/lessons/records';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

interface ChipLook {
  readonly color: string;
  readonly style?: StyleProp<ViewStyle>;
  /** Without it the chips can't be pressed. */
  readonly onPress?: (category: CategoryRecord) => void;
}

interface CategoryChipLineProps extends ChipLook {
  readonly categories: readonly CategoryRecord[] | null;
}

/** As many chips as fit into one line; nothing without categories. */
export function CategoryChipLine({ categories, color, style, onPress }: CategoryChipLineProps) {
  if (!categories?.length) return null;
  const Chip = onPress ? OpacityTouchable : View;
  return (
    <View style={[styles.line, style]}>
      {categories.map((category) => (
        <Chip
          key={category._id}
          {...(onPress && { onPress: () => onPress(category) })}
          style={[styles.chip, { borderColor: color }]}
        >
          <Text numberOfLines={1} style={[styles.name, { color }]}>
            {category.name}
          </Text>
        </Chip>
      ))}
    </View>
  );
}

interface LessonSubCategoriesOfCategoryLineProps extends ChipLook {
  readonly categoryId: string;
  readonly lesson: LessonRecord;
}

/** The sub-categories of one category that a lesson is in. */
export function LessonSubCategoriesOfCategoryLine({
  categoryId,
  lesson,
  ...look
}: LessonSubCategoriesOfCategoryLineProps) {
  const all = useAppSelector(getCategories);
  return (
    <CategoryChipLine {...look} categories={getSubcategoriesOfCategoryInLesson(lesson, all, categoryId)} />
  );
}

const styles = StyleSheet.create({
  line: {
    height: 26,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 5,
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  chip: {
    height: 22,
    maxWidth: '100%',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: 11,
    borderWidth: 1.5,
  },
  name: { fontSize: 12 },
});
