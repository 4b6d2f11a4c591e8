/*
 * Finds what to learn after a lesson and matches it with the lessons at hand. The recommendations
 * fetched into the state are looked up by the lesson's id, with the lesson's own related content
 * as a fallback; the ids among them then filter a collection.
 */
import { type Collection, lookUp, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import type { RootState } from '../../state/rootState';
import type { LessonRecommandationsState } from '../../state/slices/lessonRecommandations';
import type { LessonRecord } from '../records';

type Recommendations = LessonRecommandationsState['relatedContent'];
type LessonToFollow = Pick<LessonRecord, '_id' | 'relatedContent'> | null | undefined;

/**
 * One shared array, so that repeated calls without a result return the same reference.
 */
const NO_LESSONS: readonly LessonRecord[] = [];

export const getAllLessonsRecommandations = ({ lessonRecommandations }: RootState): Recommendations =>
  lessonRecommandations.relatedContent;

/** What to learn after a lesson: as last fetched, else as the lesson itself says. */
export function getLessonRecommandations(
  all: Recommendations | null | undefined,
  lesson: LessonToFollow,
): readonly LessonRecord[] {
  if (!lesson) return NO_LESSONS;
  const fetched = lookUp(all, lesson._id)?.lessons;
  // An empty fetched list counts like none and gives way to the lesson's own.
  return fetched?.length ? fetched : (lesson.relatedContent?.lessons ?? NO_LESSONS);
}

export const hasLessonRecommandations = (
  all: Recommendations | null | undefined,
  lesson: LessonToFollow,
): boolean => getLessonRecommandations(all, lesson).length > 0;

/** Of the lessons that the learner can open, those recommended, in their own order. */
export const getLessonsFromRecommandations = memo(
  <L extends Pick<LessonRecord, '_id'>>(
    recommended: readonly Pick<LessonRecord, '_id'>[] | null | undefined,
    lessons: Collection<L> | null | undefined,
  ): readonly L[] => {
    // Without recommendations the set is empty, and the result is too.
    const ids = new Set(recommended?.map(({ _id }) => _id));
    return ids.size > 0 ? valuesOf(lessons).filter(({ _id }) => ids.has(_id)) : [];
  },
);
