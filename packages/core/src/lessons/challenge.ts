import type { RootState } from '../state/rootState';
import type { JoinedLesson } from './joinedLesson';
import { filterAchieved, filterAllowedForObjective } from './lists/filters';
import { sortLessonsByRank } from './lists/order';
import { lessonDataSelector } from './selectors';

/** What a challenge against the clock can still offer, in the order in which it does. */
export const getRemainingLessons = (state: RootState): readonly JoinedLesson[] =>
  sortLessonsByRank(filterAllowedForObjective(filterAchieved(lessonDataSelector(state).lessonsAvailable)));
