import { hasCategories } from '../categories/selectors';
import type { RootState } from '../state/rootState';
import type { LoadStatus } from '../state/status';
import { getVisibleLessons } from './selectors';

/** Where the request for the learner's lessons stands while there is none to show. */
export function getMissingLessonsStatus(state: RootState): LoadStatus {
  const status = state.loadingStatus.lessons;
  const isAnswered = status === null || status === 'loading-success';
  return isAnswered || getVisibleLessons(state).length > 0 ? null : status;
}

/** Where the requests for what the learner has done stand while nothing is known of it. */
export function getMissingHistoryStatus(state: RootState): LoadStatus {
  const { lessonsActive, lessonsActiveTemp, status } = state.lessonsActive;
  const isKnown = [lessonsActive, lessonsActiveTemp].some((records) => Object.keys(records).length > 0);
  return getMissingLessonsStatus(state) ?? (isKnown ? null : status);
}

/** As for the lessons, for the catalogue, which shows lessons by their categories. */
export const getMissingCatalogStatus = (state: RootState): LoadStatus =>
  hasCategories(state) ? getMissingLessonsStatus(state) : state.categories.status;
