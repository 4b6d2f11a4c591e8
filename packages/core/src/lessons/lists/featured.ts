import { now } from '../../common/clock';
import { valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import { compareText } from '../../common/order';
import { sorter } from '../../common/sorter';
import type { JoinedLesson } from '../joinedLesson';
import type { LessonRecord, Lessons } from '../records';
import { sortByLastUpdate } from './order';

/** How many lessons the block of featured lessons shows. */
const BLOCK_SIZE = 5;
/** With fewer available lessons than this, the block repeats achieved ones. */
const FEW_LESSONS = 3;

type Dated = Pick<LessonRecord, 'featuredDate' | 'lastUpdate'>;

export const sortByFeaturedDate = (a: Dated, b: Dated): number => compareText(b.featuredDate, a.featuredDate);

/** Lessons with a featured date first, even when it is over. */
export const featuredLessonSortAlgo = (a: Dated, b: Dated): number =>
  a.featuredDate || b.featuredDate ? sortByFeaturedDate(a, b) : sortByLastUpdate(a, b);

const endOf = ({ featuredDate = '' }: LessonRecord): number => Date.parse(featuredDate);

const latestEndFirst = sorter(endOf, (a, b) => b - a);
const featuredFirst = sorter(
  ({ featuredDate, lastUpdate }: LessonRecord): Dated => ({ featuredDate, lastUpdate }),
  featuredLessonSortAlgo,
);

/** By time, not by text: in another offset a later text can be an earlier time. Unreadable dates are left out. */
const byEnd = memo(<L extends LessonRecord>(lessons: Lessons<L>): readonly L[] =>
  latestEndFirst(valuesOf(lessons).filter((lesson) => lesson.featuredDate && !Number.isNaN(endOf(lesson)))),
);

const firstOf = memo(<L>(lessons: readonly L[], count: number): readonly L[] => lessons.slice(0, count));

const isOver = (lesson: LessonRecord): boolean => endOf(lesson) <= now();

/**
 * The lessons that are featured at this moment, the longest first. The list is made anew when a lesson's time is
 * over, not at each call.
 */
export function getFeaturedLessons<L extends LessonRecord>(
  lessons: Lessons<L>,
  limit?: number,
): readonly L[] {
  const dated = byEnd(lessons);
  const firstOver = dated.findIndex(isOver);
  const count = firstOver === -1 ? dated.length : firstOver;
  return firstOf(dated, Math.min(count, limit ?? count));
}

export const hasFeaturedLessons = (lessons: Lessons<LessonRecord>): boolean =>
  getFeaturedLessons(lessons, 1).length > 0;

/** What the block of featured lessons shows of the lessons chosen for it. */
export const sortedFeaturedLessons = memo(<L extends LessonRecord>(lessons: Lessons<L>): readonly L[] =>
  featuredFirst(valuesOf(lessons)).slice(0, BLOCK_SIZE),
);

const fillBlock = memo(
  <L extends JoinedLesson>(
    available: Lessons<L>,
    achieved: Lessons<L>,
    featured: readonly L[],
  ): readonly L[] => {
    const isOpen = ({ lessonAchieved }: L) => !lessonAchieved;
    const block = new Map(featured.filter(isOpen).map((lesson) => [lesson._id, lesson]));
    const fill = (lessons: readonly L[]) => {
      for (const lesson of lessons.slice(0, Math.max(0, BLOCK_SIZE - block.size))) {
        block.set(lesson._id, lesson);
      }
    };
    const all = valuesOf(available);
    fill(all.filter(isOpen));
    if (all.length < FEW_LESSONS) fill(valuesOf(achieved));
    return [...block.values()];
  },
);

/** Lessons for the block of featured ones; when few are featured, others fill it up. */
export const featuredLessons = <L extends JoinedLesson>(
  available: Lessons<L>,
  achieved: Lessons<L>,
): readonly L[] => fillBlock(available, achieved, getFeaturedLessons(available));
