import type { LessonActivity } from '../progress/records';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';

const NO_ACTIVITIES: ById<LessonActivity> = {};

/** Views and ratings by lesson. */
export const getLessonsActivities = (state: Pick<RootState, 'lessonsActivity'>): ById<LessonActivity> =>
  state.lessonsActivity.lessonsActivity ?? NO_ACTIVITIES;

/** Null when there is nothing to look in or for, nothing when the lesson has no activity. */
export function getLessonActivity(
  activities: ById<LessonActivity> | null | undefined,
  lessonId: string | null | undefined,
): LessonActivity | null | undefined {
  if (!lessonId || !activities) return null;
  const activity = activities[lessonId];
  return activity || Object.keys(activities).length > 0 ? activity : null;
}
