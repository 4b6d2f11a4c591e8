/*
 * Provides the content of the two tabs, both read straight from the store. The catalog takes tips
 * grouped by category and draws a row per group in a `LongList`, with its ground and pull to
 * refresh coming from `useTipsList`. The live tab hands one flat, date-sorted list to the grid.
 * Both fall back to `MissingTips` when they have nothing to show.
 */
import { isLargeScreen } from '@meridane/core/context/layout';
import type { TipsOfCategory } from '@meridane/core/tips/lists';
import { getTipsListByCategories, getTipsListSortByDate } from '@meridane/core/tips/selectors';
import { type ListRenderItem, StyleSheet } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { LongList } from '../../../components/lists/LongList';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { goToViewTipsCategory } from '../../../navigation/actions';
import { MissingTips } from './MissingTips';
import { CATEGORY_ROW_HEIGHT, TipsCategoryRow } from './TipsCategoryRow';
import { TipsCenteredContainer } from './TipsCenteredContainer';
import { TipsGridList } from './TipsGridList';
import { useTipsList } from './useTipsList';

/**
 * Handed to each row as its limit; the groups themselves are passed on uncut.
 */
const MAX_TIPS = 9;

/**
 * Sits outside the component so that the list gets the same function on every render. Category ids
 * must be unique among the groups, since they are the row keys.
 */
const keyOf = ({ categoryId }: TipsOfCategory): string => categoryId;

/** One row of tips for each root category. */
export function TipsCatalogTab() {
  const dispatch = useAppDispatch();
  const design = useDesign();
  const groups = useAppSelector(getTipsListByCategories);
  const isLarge = useAppSelector(isLargeScreen);
  const list = useTipsList();
  const onMorePress = (categoryId: string) => dispatch(goToViewTipsCategory(categoryId));
  // Closes over the design and the screen size, so rows are drawn with the current values when
  // either changes.
  const renderItem: ListRenderItem<TipsOfCategory> = ({ item }) => (
    <TipsCategoryRow {...{ design, isLarge, onMorePress }} group={item} maxTips={MAX_TIPS} />
  );
  return (
    <TipsCenteredContainer>
      <LongList
        {...list}
        testID="tips.catalog"
        data={groups}
        ListEmptyComponent={MissingTips}
        renderItem={renderItem}
        keyExtractor={keyOf}
        rowHeight={CATEGORY_ROW_HEIGHT}
        initialNumToRender={3}
        maxToRenderPerBatch={2}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.rows}
      />
    </TipsCenteredContainer>
  );
}

/** All video tips, the newest first. */
export function TipsLiveTab() {
  // The empty case is decided here, whereas the catalog leaves it to its list through
  // `ListEmptyComponent`.
  const tips = useAppSelector(getTipsListSortByDate);
  return (
    <TipsCenteredContainer>
      {tips.length > 0 ? <TipsGridList tips={tips} /> : <MissingTips />}
    </TipsCenteredContainer>
  );
}

const styles = StyleSheet.create({ rows: { paddingTop: 16, paddingBottom: 80 } });
