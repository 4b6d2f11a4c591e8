import { valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import { sorter } from '../../common/sorter';
import type { LessonActivity } from '../../progress/records';
import type { ById } from '../../state/status';
import type { LessonRecord, Lessons } from '../records';

type Activities = ById<LessonActivity> | null | undefined;
type MaybeLesson = LessonRecord | null | undefined;
type MaybeActivity = LessonActivity | null | undefined;

/** A whole number; null as long as nobody has rated the lesson. */
export const getLessonMeanScore = ({ metrics, score }: LessonRecord): number | null =>
  metrics && metrics.ratings !== 0 && score !== undefined ? Math.round(score) : null;

const scoreOf = (lesson: LessonRecord): number => getLessonMeanScore(lesson) ?? 0;

/** The best first, or with the direction -1 the worst. */
export const sortByScore = (a: LessonRecord, b: LessonRecord, direction: 1 | -1 = 1): number =>
  direction * (scoreOf(b) - scoreOf(a));

const bestFirst = sorter(scoreOf, (a, b) => b - a);

export const sortByBestScore = memo(<L extends LessonRecord>(lessons: Lessons<L>): readonly L[] =>
  bestFirst(valuesOf(lessons)),
);

/** The activity is newer than what the lesson says of itself: without a rating, nobody has rated the lesson. */
export const getLessonRating = (lesson: MaybeLesson, activity: MaybeActivity): number =>
  (activity ? activity.rating : lesson?.metrics?.score) ?? 0;

export const getLessonViews = (lesson: MaybeLesson, activity: MaybeActivity): number =>
  activity?.views || lesson?.metrics?.view || 0;

function highestFirst(measure: (lesson: MaybeLesson, activity: MaybeActivity) => number) {
  const sorterFor = memo((activities: Activities) =>
    sorter(
      (lesson: LessonRecord) => measure(lesson, activities?.[lesson._id]),
      (a, b) => b - a,
    ),
  );
  return memo(
    <L extends LessonRecord>(lessons: Lessons<L>, activities: Activities, limit?: number): readonly L[] =>
      sorterFor(activities)(valuesOf(lessons)).slice(0, limit),
  );
}

export const getTopRatedLessons = highestFirst(getLessonRating);
export const getMostViewedLessons = highestFirst(getLessonViews);
