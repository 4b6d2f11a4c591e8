/*
 * Works out which sub-categories of a category have tips, and draws them as a horizontal strip of
 * radio chips led by one for all. The choice is held by the parent: `chosen` comes in, a press
 * goes out through `onChoose`, and the chips are recoloured when the new value returns.
 */
import type { CategoryRecord } from '@meridane/core/categories/records';
import type { Design } from '@meridane/core/design/records';
import type { ById } from '@meridane/core/state/status';
import { filterTipsByCategory } from '@meridane/core/tips/editList';
import type { TipRecord } from '@meridane/core/tips/records';
import { FlatList, StyleSheet } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';

/**
 * Keeps the categories that name this one in `_parentIds` and still match at least one of `tips`.
 * A category without `_parentIds` drops out, and the tips are filtered only for those that pass
 * the parent test. With two children, one of which has no tips, the result holds one record.
 */
export const subCategoriesWithTips = (
  categories: ById<CategoryRecord>,
  { _id }: CategoryRecord,
  tips: readonly TipRecord[],
): readonly CategoryRecord[] =>
  Object.values(categories).filter(
    (other) => other._parentIds?.includes(_id) && filterTipsByCategory(tips, other).length > 0,
  );

interface TipsSubCategoryChipsProps {
  readonly offered: readonly CategoryRecord[];
  /** None stands for all, here and in the handler. */
  readonly chosen: CategoryRecord | undefined;
  readonly design: Design;
  readonly onChoose: (category: CategoryRecord | undefined) => void;
}

/** Narrows a category to one of its sub-categories; nothing where there is none to offer. */
export function TipsSubCategoryChips({ offered, chosen, design, onChoose }: TipsSubCategoryChipsProps) {
  // Has to run before the early return, because React needs the same hooks in the same order when
  // `offered` goes from empty to filled.
  const t = useTranslation();
  if (offered.length === 0) return null;
  const { mainColor, mainColorText } = design;
  // Called as a plain function, not mounted as a component, so it must not use hooks. Without an
  // argument it builds the chip for all.
  const chip = (category?: CategoryRecord) => {
    // Compares references, not ids: `chosen` must be the very object found in `offered`, as a copy
    // with the same `_id` would leave no chip checked. When both sides are undefined, the chip for
    // all is the checked one.
    const isChosen = category === chosen;
    return (
      <OpacityTouchable
        accessibilityRole="radio"
        aria-checked={isChosen}
        onPress={() => onChoose(category)}
        hitSlop={TOUCH_MARGIN}
        style={[
          styles.chip,
          { borderColor: mainColor, backgroundColor: isChosen ? mainColor : mainColorText },
        ]}
      >
        <Text
          style={[
            styles.text,
            { color: isChosen ? mainColorText : mainColor },
            (isChosen || !category) && styles.bold,
          ]}
        >
          {`#${category ? (category.name ?? '') : t('global-user:all')}`}
        </Text>
      </OpacityTouchable>
    );
  };
  return (
    <FlatList
      horizontal
      accessibilityRole="radiogroup"
      showsHorizontalScrollIndicator={false}
      data={offered}
      ListHeaderComponent={chip()}
      renderItem={({ item }) => chip(item)}
      keyExtractor={({ _id }) => _id}
      initialNumToRender={8}
      maxToRenderPerBatch={8}
      style={styles.strip}
      contentContainerStyle={styles.chips}
    />
  );
}

/**
 * Makes up the difference between chip and strip: 32 + 9 + 9 = 50, so a touch anywhere in the
 * strip's height reaches the chip. Being read only while rendering, it may be declared below the
 * component.
 */
const TOUCH_MARGIN = { top: 9, bottom: 9 };

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0, height: 50, backgroundColor: 'white' },
  chips: { alignItems: 'center', paddingHorizontal: 8 },
  chip: {
    height: 32,
    justifyContent: 'center',
    marginHorizontal: 4,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 60,
  },
  text: { fontSize: 14 },
  bold: { fontWeight: 'bold' },
});
