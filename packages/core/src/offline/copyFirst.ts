import { reportException } from '@meridane/platform/crashReporting';
import { catchError, concat, concatMap, defer, EMPTY, ignoreElements, type Observable } from 'rxjs';
import type { Thunk } from '../state/store';
import { filesKnown, getLocalPathFromState } from './localPaths';
import { removeOfflineFile } from './removal';

/** Deletes the copy of `url` if that is what failed under `failedAddress`. Completes whatever comes of it. */
export const dropBrokenCopy =
  (url: string, failedAddress: string): Thunk<Observable<never>> =>
  (dispatch) =>
    // A screen may have been told of its copy before the long list is there.
    defer(() => dispatch(filesKnown())).pipe(
      concatMap(() => dispatch(removeOfflineFile(url, failedAddress))),
      ignoreElements(),
      catchError(() => EMPTY),
    );

/** Loads the downloaded copy of an address. Without one, or once a damaged one is deleted, the address itself. */
export const loadCopyFirst =
  <T>(url: string, load: (address: string) => Observable<T>): Thunk<Observable<T>> =>
  (dispatch, getState) =>
    defer(() => dispatch(filesKnown())).pipe(
      concatMap(() => {
        const copy = getLocalPathFromState(getState(), url);
        if (!copy) return load(url);
        return load(copy).pipe(
          catchError((error) => {
            reportException(error);
            return concat(
              dispatch(dropBrokenCopy(url, copy)),
              defer(() => load(url)),
            );
          }),
        );
      }),
    );
