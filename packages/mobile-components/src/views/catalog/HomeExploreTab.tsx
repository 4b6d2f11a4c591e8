import { isDesktop, isTabletteMode } from '@meridane/core/context/layout';
import { hasLxpOption } from '@meridane/core/design/switches';
import { getChosenCategoryId, hasSomeFilters } from '@meridane/core/filters/selectors';
import { FILTER_KEYS } from '@meridane/core/lessons/lists/filterVocabulary';
import { getMissingCatalogStatus } from '@meridane/core/lessons/missing';
import { refreshCatalog, refreshExternalPrivateLessons } from '@meridane/core/lessons/thunks';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { useDeferredValue, useEffect } from 'react';
import { type Animated, StyleSheet, View } from 'react-native';
import { useScrollTranslateYAnimation } from '../../components/animation/useScrollTranslateYAnimation';
import { useDesign } from '../../components/design/useDesign';
import { UnlessFailed } from '../../components/errors/UnlessFailed';
import { useAppSelector } from '../../components/state/hooks';
import { useRequest } from '../../components/state/useRequest';
import { ExploreCategories, ExploreCategoriesLarge } from './explore/ExploreCategories';
import { ExploreFilteredContent, ExploreFilteredContentLarge } from './explore/ExploreFilteredContent';
import { FilterChooserBarWithFilterKey } from './filters/FilterChooserBar';

interface HomeExploreTabProps {
  /** Follows the list in view, and moves the bar and the home's header. A desktop has neither that moves. */
  readonly scrollAnimation?: Animated.Value;
}

const filterKey = FILTER_KEYS.CATALOG;

/** What arrives above the rows in view doesn't push them down. A browser sees to that by itself. */
const KEEP_PLACE = { minIndexForVisible: 0, autoscrollToTopThreshold: 0 };

/** Fetches the lessons that aren't stored, and tells whether they are still to be drawn. */
function useCatalogArrival(): boolean {
  const { send, isRunning } = useRequest();
  useEffect(() => {
    send(refreshCatalog());
    send(refreshExternalPrivateLessons());
  }, [send]);
  return useDeferredValue(isRunning);
}

/** "Explore": the catalogue by category, or what the learner's filters leave of it. */
export function HomeExploreTab({ scrollAnimation }: HomeExploreTabProps) {
  const design = useDesign();
  const isWide = useAppSelector(isDesktop);
  const isTablet = useAppSelector(isTabletteMode);
  const hasTypes = useAppSelector(hasLxpOption);
  const isFiltered = useAppSelector((state) => hasSomeFilters(state, filterKey));
  const categoryId = useAppSelector((state) => getChosenCategoryId(state, filterKey));
  const missing = useAppSelector(getMissingCatalogStatus);
  const isArriving = useCatalogArrival();

  const hiding = useScrollTranslateYAnimation({
    animationValue: scrollAnimation,
    from: 0,
    to: 40,
    translateValue: -100,
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them brings a list that stands at its top
  useEffect(() => {
    scrollAnimation?.stopAnimation();
    scrollAnimation?.setValue(0);
  }, [scrollAnimation, categoryId, isFiltered]);

  const Categories = isWide ? ExploreCategoriesLarge : ExploreCategories;
  const Filtered = isWide ? ExploreFilteredContentLarge : ExploreFilteredContent;
  const Content = isFiltered ? Filtered : Categories;
  return (
    <View style={[styles.tab, !!categoryId && styles.white]}>
      {!isWide && (
        <FilterChooserBarWithFilterKey
          filterKey={filterKey}
          design={design}
          hideTypeFilter={!hasTypes}
          style={[styles.bar, hiding]}
        />
      )}
      <UnlessFailed status={missing} request={fetchAll}>
        <Content
          testID="explore.list"
          design={design}
          scrollValue={scrollAnimation}
          contentContainerStyle={isWide ? styles.wide : isTablet ? styles.tablet : styles.phone}
          // Only for so long: the list would follow a row to wherever another sort puts it.
          maintainVisibleContentPosition={isArriving ? KEEP_PLACE : undefined}
        />
      </UnlessFailed>
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  white: { backgroundColor: 'white' },
  bar: { top: 80, paddingTop: 16 },
  phone: { paddingTop: 146, paddingBottom: 10, paddingHorizontal: 16 },
  tablet: { paddingTop: 140, paddingBottom: 16, paddingHorizontal: 30 },
  wide: { paddingVertical: 16, paddingHorizontal: 30 },
});
