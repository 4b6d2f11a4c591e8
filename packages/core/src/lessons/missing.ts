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

/** The same for the catalogue, which shows lessons by their categories. */
export const getMissingCatalogStatus = (state: RootState): LoadStatus =>
  hasCategories(state) ? getMissingLessonsStatus(state) : state.categories.status;
