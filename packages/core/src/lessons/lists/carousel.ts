/*
 * Decides which blocks the lesson carousel shows, in which order, with which lessons, and which
 * filter the full list opens with. Blocks are chosen by whether lessons exist, then each block's
 * lessons come from the functions for featured, rated and viewed lessons. Results are remembered,
 * so that unchanged input gives the same arrays.
 */
import { valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import { LESSON_CAROUSEL_BLOCLIST, type LessonCarouselBloc } from '../../design/records';
import type { LessonActivity } from '../../progress/records';
import type { ById } from '../../state/status';
import type { LessonRecord, Lessons } from '../records';
import { LESSON_FILTERS, type LessonFilter } from '../vocabulary';
import { getFeaturedLessons, hasFeaturedLessons } from './featured';
import { getMostViewedLessons, getTopRatedLessons } from './ratings';

const { FEATURED, MOST_VIEWED, BEST_RATINGS } = LESSON_CAROUSEL_BLOCLIST;
/**
 * These lead in this order, wherever the configured list has them.
 */
const FIRST_BLOCS: readonly LessonCarouselBloc[] = [FEATURED, MOST_VIEWED];

/**
 * Takes two booleans in place of the lessons: a change in a lesson then keeps the remembered
 * order, unless it changes whether there is something to show.
 */
const orderBlocs = memo(
  (
    blocs: readonly LessonCarouselBloc[],
    hasFeatured: boolean,
    hasLessons: boolean,
  ): readonly LessonCarouselBloc[] => {
    // The featured block needs a lesson whose featured time still runs; the others need just one
    // lesson, rated or viewed or not.
    const shown = blocs.filter((bloc) => (bloc === FEATURED ? hasFeatured : hasLessons));
    // Best ratings, most viewed, featured becomes featured, most viewed, best ratings; without
    // featured lessons it is most viewed, best ratings. Blocks outside the leading ones keep their
    // configured order.
    return [
      ...FIRST_BLOCS.filter((bloc) => shown.includes(bloc)),
      ...shown.filter((bloc) => !FIRST_BLOCS.includes(bloc)),
    ];
  },
);

/** The blocks that have something to show, in their order. */
export const getOrderedLessonCarouselTabs = (
  lessons: Lessons<LessonRecord>,
  blocs: readonly LessonCarouselBloc[],
): readonly LessonCarouselBloc[] =>
  orderBlocs(blocs, hasFeaturedLessons(lessons), valuesOf(lessons).length > 0);

/**
 * Keeps the list of all lessons the same array between calls.
 */
const listOf = memo(valuesOf);

export function getLessonsByBlockCarouselType<L extends LessonRecord>(
  lessons: Lessons<L>,
  activities: ById<LessonActivity> | null | undefined,
  bloc: LessonCarouselBloc | null | undefined,
): readonly L[] {
  switch (bloc) {
    case FEATURED:
      return getFeaturedLessons(lessons);
    case BEST_RATINGS:
      return getTopRatedLessons(lessons, activities);
    case MOST_VIEWED:
      return getMostViewedLessons(lessons, activities);
    // No block, or one that is not known here, gives all lessons.
    default:
      return listOf(lessons);
  }
}

/**
 * The full record type makes the compiler ask for a filter when a block is added.
 */
const FILTER_OF_BLOC: Readonly<Record<LessonCarouselBloc, LessonFilter>> = {
  [FEATURED]: LESSON_FILTERS.FEATURED,
  [BEST_RATINGS]: LESSON_FILTERS.TOP_RATED,
  [MOST_VIEWED]: LESSON_FILTERS.MOST_VIEWED,
};

/** The filter of the full list that a block opens. */
export const getLessonFilterFromCarouselItem = (
  bloc: LessonCarouselBloc | null | undefined,
): LessonFilter | null => (bloc && FILTER_OF_BLOC[bloc]) ?? null;
