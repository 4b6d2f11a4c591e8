import { hasCategories } from '../categories/selectors';
import { isFinished } from '../progress/traits';
import type { RootState } from '../state/rootState';
import type { LoadStatus } from '../state/status';
import { hasFetchCatalogLessons, isLoadingLessonsCatalog, isLoadingMainLessons } from './loading';
import { getAllOngoingLessons, getVisibleLessons } from './selectors';

/** An answer with many lessons takes a while to store, and until then shows none of them. */
function unanswered(state: RootState): LoadStatus {
  const { lessons } = state.loadingStatus;
  if (lessons !== 'loading-success') return lessons;
  return isLoadingMainLessons(state) ? 'loading' : null;
}

/** Where the request for the learner's lessons stands while there is none to show. */
export const getMissingLessonsStatus = (state: RootState): LoadStatus =>
  getVisibleLessons(state).length > 0 ? null : unanswered(state);

/** Where the requests for what the learner has done stand while nothing is known of it. */
export function getMissingHistoryStatus(state: RootState): LoadStatus {
  const { lessonsActive, lessonsActiveTemp, status } = state.lessonsActive;
  const isKnown = [lessonsActive, lessonsActiveTemp].some((records) => Object.keys(records).length > 0);
  // What was done counts with its lesson, and the first list of these comes in portions.
  const isComplete = !!state.lessonsPrivate.since || unanswered(state) !== 'loading';
  return isComplete ? (getMissingLessonsStatus(state) ?? (isKnown ? null : status)) : 'loading';
}

/** As for the lessons, for the catalogue, which shows lessons by their categories. */
export const getMissingCatalogStatus = (state: RootState): LoadStatus =>
  hasCategories(state) ? getMissingLessonsStatus(state) : state.categories.status;

/** Where the request for the learner's own lessons stands until all have come once: before that, none is known to be gone. */
export const getMissingOwnLessonsStatus = (state: RootState): LoadStatus =>
  state.lessonsPrivate.since ? null : unanswered(state);

/** As above, where the catalogue may hold what the learner's own lessons lack. */
export const getMissingAnyLessonsStatus = (state: RootState): LoadStatus =>
  isLoadingLessonsCatalog(state) && !hasFetchCatalogLessons(state)
    ? 'loading'
    : getMissingOwnLessonsStatus(state);

/** Where the requests stand until it is known once which lessons the learner has, and how far each of them is. */
export const getMissingProgressStatus = (state: RootState): LoadStatus =>
  getMissingOwnLessonsStatus(state) ?? getMissingHistoryStatus(state);

/** Whether all that the learner has done is known, and nothing of it is still in progress. */
function hasNothingInProgress({ lessonsActive: { lessonsActive, since, status } }: RootState): boolean {
  const runs = Object.values(lessonsActive);
  return status === 'loading-success' && (!!since || runs.length === 0) && runs.every(isFinished);
}

/** As above for the home, which begins with the lessons in progress, or else with those to take next. */
export function getMissingHomeStatus(state: RootState): LoadStatus {
  const missing = getMissingProgressStatus(state);
  if (missing !== 'loading') return missing;
  if (getAllOngoingLessons(state).length > 0) return null;
  return hasNothingInProgress(state) ? getMissingLessonsStatus(state) : missing;
}

export const isProgressAwaited = (state: RootState): boolean => getMissingProgressStatus(state) === 'loading';
