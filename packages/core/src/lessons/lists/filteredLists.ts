/*
 * Turns the lessons in the state into the list that a set of filters asks for. The `social` value
 * is read twice: first it picks the pool (ongoing, achieved, or else available), and after the cut
 * by category, type and media it picks the order. Both selectors come from `filteredFrom` and
 * differ in their pools: one takes joined lessons from selectors, the other cuts the stored
 * private lessons by the learner's records.
 */
import type { CategoryRecord } from '../../categories/records';
import { getCategories } from '../../categories/selectors';
import { getFilters } from '../../filters/selectors';
import type { LessonActivity } from '../../progress/records';
import type { RootState } from '../../state/rootState';
import type { FilterKey, FilterSet } from '../../state/slices/appContextNatif';
import type { ById } from '../../state/status';
import { getLessonsActivities } from '../activity';
import type { JoinedLesson } from '../joinedLesson';
import { activeLessonSelector } from '../learnerRecords';
import type { LessonRecord, Lessons } from '../records';
import {
  getAllAchievedLessons,
  getAllOngoingLessons,
  getPrivateLessons,
  getVisibleLessons,
} from '../selectors';
import { LESSON_FILTERS } from '../vocabulary';
import { getFeaturedLessons } from './featured';
import {
  filterAchievedLessons,
  filterAvailableLessons,
  filterLessonsByMediaTags,
  filterLessonsByTypes,
  filterOngoingLessons,
  getLessonsFromCategory,
} from './filters';
import { sortLessonsByTitle } from './order';
import { getMostViewedLessons, getTopRatedLessons } from './ratings';

// These remember nothing themselves: each step does, and what is featured depends on the time.

/** Applies what a filter set says of category, type and media. */
export function filterLessons<L extends LessonRecord>(
  lessons: Lessons<L>,
  categories: ById<CategoryRecord>,
  { categoryId, subCategoryId, types, mediaTags }: FilterSet,
): readonly L[] {
  // The narrower choice wins: with `subCategoryId` 's' and `categoryId` 'c', the lessons of 's'
  // are taken. An empty id counts as no choice.
  const chosen = subCategoryId || categoryId;
  // An id that `categories` doesn't hold gives undefined, just as no choice does, and then the
  // lessons pass whatever their category.
  const ofCategory = getLessonsFromCategory(lessons, chosen ? categories[chosen] : undefined, true);
  return filterLessonsByMediaTags(filterLessonsByTypes(ofCategory, types), mediaTags);
}

/** Brings lessons into the order that the social filter asks for. */
export function filterLessonsWithAggregator<L extends LessonRecord>(
  lessons: Lessons<L>,
  activities: ById<LessonActivity> | null | undefined,
  social: string | null | undefined,
): readonly L[] {
  switch (social) {
    case LESSON_FILTERS.FEATURED:
      return getFeaturedLessons(lessons);
    case LESSON_FILTERS.TOP_RATED:
      return getTopRatedLessons(lessons, activities);
    case LESSON_FILTERS.MOST_VIEWED:
      return getMostViewedLessons(lessons, activities);
    // The ongoing and achieved filters end here too: they have chosen the pool already and ask for
    // no order of their own.
    default:
      return sortLessonsByTitle(lessons);
  }
}

interface Pools<L> {
  readonly available: (state: RootState) => Lessons<L>;
  readonly ongoing: (state: RootState) => Lessons<L>;
  readonly achieved: (state: RootState) => Lessons<L>;
}

const filteredFrom =
  <L extends LessonRecord>({ available, ongoing, achieved }: Pools<L>) =>
  (state: RootState, filterKey: FilterKey): readonly L[] => {
    const filters = getFilters(state, filterKey);
    const pools: Readonly<Record<string, Pools<L>[keyof Pools<L>] | undefined>> = {
      [LESSON_FILTERS.ACTIVE]: ongoing,
      [LESSON_FILTERS.ACHIEVED]: achieved,
    };
    // A filter that asks for an order and not for a pool, such as the top rated, has no entry in
    // `pools` and so works on the available lessons.
    const pool = pools[filters.social ?? ''] ?? available;
    return filterLessonsWithAggregator(
      filterLessons(pool(state), getCategories(state), filters),
      getLessonsActivities(state),
      filters.social,
    );
  };

/** Of all lessons, those that the filters of a list leave, in the order that these ask for. */
export const getAllFilteredLessons = filteredFrom<JoinedLesson>({
  available: getVisibleLessons,
  ongoing: getAllOngoingLessons,
  achieved: getAllAchievedLessons,
});

/** The same of the private lessons, as they are stored. */
export const getPrivateFilteredLessons = filteredFrom<LessonRecord>({
  available: (state) =>
    filterAvailableLessons(
      getPrivateLessons(state),
      activeLessonSelector(state),
      state.appContext.integrationType,
    ),
  // Goes by the records alone, without the visibility check of `available`, so a started lesson
  // stays listed when the learner may no longer see it.
  ongoing: (state) => filterOngoingLessons(getPrivateLessons(state), activeLessonSelector(state)),
  achieved: (state) => filterAchievedLessons(getPrivateLessons(state), activeLessonSelector(state)),
});
