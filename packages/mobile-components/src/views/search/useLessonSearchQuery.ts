import { isCatalogModuleEnabled } from '@meridane/core/design/switches';
import {
  fetchAllPrivateLessonsSinceLastUpdate,
  fetchCatalogSinceLastUpdate,
} from '@meridane/core/lessons/thunks';
import type { Thunk } from '@meridane/core/state/store';
import { catchError, concat, defer, EMPTY, ignoreElements, merge, type Observable, throwError } from 'rxjs';
import { useAppDispatch } from '../../components/state/hooks';
import { reportOwnFault } from '../../components/state/useRequest';
import type { SearchQueryOptions } from '../../components/state/useSearchQuery';
import { useSearchQuery } from '../../components/state/useSearchQuery';

/** Fails only when both requests have ended: a retry must not start beside the one that is still running. */
const refreshLessons = (): Thunk<Observable<never>> => (dispatch, getState) => {
  const requests: Observable<unknown>[] = [dispatch(fetchAllPrivateLessonsSinceLastUpdate())];
  if (isCatalogModuleEnabled(getState())) requests.push(dispatch(fetchCatalogSinceLastUpdate()));
  const failures: unknown[] = [];
  const keep = (failure: unknown) => {
    reportOwnFault(failure);
    failures.push(failure);
    return EMPTY;
  };
  return concat(
    merge(...requests.map((request) => request.pipe(ignoreElements(), catchError(keep)))),
    defer(() => (failures.length > 0 ? throwError(() => failures[0]) : EMPTY)),
  );
};

/** Matching is done on the device. This fetches what was published meanwhile; the text itself is never sent. */
export function useLessonSearchQuery(options: Omit<SearchQueryOptions<never>, 'query'>): void {
  const dispatch = useAppDispatch();
  useSearchQuery({ ...options, query: () => dispatch(refreshLessons()) });
}
