import { reportException } from '@meridane/platform/crashReporting';
import { catchError, concatMap, defer, EMPTY, ignoreElements, type Observable, tap } from 'rxjs';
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

/**
 * Loads the downloaded copy of an address; without one, or where it can't be read, the address itself. `brokeOff` names what
 * has failed while it played: a copy that did so twice has its turn after the address.
 */
export const loadCopyFirst =
  <T>(
    url: string,
    load: (address: string) => Observable<T>,
    brokeOff: readonly string[] = [],
  ): Thunk<Observable<T>> =>
  (dispatch, getState) =>
    defer(() => dispatch(filesKnown())).pipe(
      concatMap(() => {
        const copy = getLocalPathFromState(getState(), url);
        if (!copy) return load(url);
        const fromCopy = defer(() => load(copy));
        // Only what the address brings tells that the copy was at fault, and not the phone or its network.
        const fromAddress = defer(() => load(url)).pipe(
          tap(() => dispatch(dropBrokenCopy(url, copy)).subscribe()),
        );
        const isDoubted = brokeOff.filter((address) => address === copy).length > 1;
        const [first, second] = isDoubted ? [fromAddress, fromCopy] : [fromCopy, fromAddress];
        return first.pipe(
          catchError((error) => {
            reportException(error);
            return second;
          }),
        );
      }),
    );
