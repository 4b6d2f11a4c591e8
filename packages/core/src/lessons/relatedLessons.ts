import { isFinished } from '../progress/traits';
import type { RootState } from '../state/rootState';
import type { JoinedLesson } from './joinedLesson';
import { filterAchieved } from './lists/filters';
import {
  getAllLessonsRecommandations,
  getLessonRecommandations,
  getLessonsFromRecommandations,
} from './lists/recommendations';
import type { LessonRecord } from './records';
import { getVisibleLessons } from './selectors';
import { getCompletionActivationLessonsIds } from './visibility';

const NO_LESSONS: readonly JoinedLesson[] = [];

/** Of the lessons recommended after this one, those that the learner can open and has not achieved. */
export function getRelatedLessons(state: RootState, lesson: LessonRecord): readonly JoinedLesson[] {
  const recommended = getLessonRecommandations(getAllLessonsRecommandations(state), lesson);
  if (recommended.length === 0) return NO_LESSONS;
  return getLessonsFromRecommandations(recommended, filterAchieved(getVisibleLessons(state)));
}

/** What is still to be achieved before a locked lesson opens; nothing when one that it asks for is out of reach. */
export function getLessonsToUnlock(
  state: RootState,
  lesson: LessonRecord,
): readonly JoinedLesson[] | undefined {
  const visible = getVisibleLessons(state);
  const ids = getCompletionActivationLessonsIds(lesson);
  const found = ids.flatMap((id) => visible.find(({ _id }) => _id === id) ?? []);
  return found.length < ids.length
    ? undefined
    : found.filter(({ lessonActive }) => !isFinished(lessonActive));
}
