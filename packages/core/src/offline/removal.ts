import { remove } from '@meridane/platform/files';
import { catchError, defer, finalize, type Observable, of, shareReplay } from 'rxjs';
import { CLEAN_ALL_OFFLINE_DATA, REMOVE_OFFLINE_FILES } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { getLocalPathFromState, offlineFolder } from './localPaths';

/** Removals on their way: many views of one broken file ask at the same time. */
const running = new Map<string, Observable<null>>();

/**
 * Deletes the downloaded copy of an address, which is then downloaded anew. With `brokenPath` only that very copy
 * goes: a better one may have come since it failed.
 */
export const removeOfflineFile =
  (url: string, brokenPath?: string): Thunk<Observable<null>> =>
  (dispatch, getState) =>
    defer(() => {
      const known = running.get(url);
      if (known) return known;
      const path = getLocalPathFromState(getState(), url);
      if (!path || (brokenPath && brokenPath !== path)) return of(null);
      const removal = defer(async () => {
        await remove(path.replace(/^file:\/\//, ''));
        dispatch({ type: REMOVE_OFFLINE_FILES, payload: [url] });
        return null;
      }).pipe(
        finalize(() => running.delete(url)),
        shareReplay(1),
      );
      running.set(url, removal);
      return removal;
    });

/** Deletes all downloaded files. Those that can't be deleted stay known. */
export const destroyAllOfflineFiles = (): Thunk<Observable<null>> => (dispatch) =>
  defer(async () => {
    await remove(offlineFolder());
    dispatch({ type: CLEAN_ALL_OFFLINE_DATA });
    return null;
  }).pipe(catchError(() => of(null)));
