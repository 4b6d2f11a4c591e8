import { isRequestError, whatFailed } from '@meridane/core/requests/refusals';
import type { Thunk } from '@meridane/core/state/store';
import { useState } from 'react';
import { type Observable, tap } from 'rxjs';
import { useHasFocus } from '../state/useHasFocus';
import { usePoll } from '../state/usePoll';
import { useRequestOnMount } from '../state/useRequest';
import { RETRY_INTERVAL } from './UnlessFailed';

/**
 * For a part of a page that is left out while it has nothing to show, and so can't offer another try: asks when it
 * mounts, and while the page is in view again and again until an answer comes. Tells whether it has failed, so that no
 * further try shows as loading.
 */
export function useRequestUntilAnswered(request: () => Thunk<Observable<unknown>>): boolean {
  const hasFocus = useHasFocus();
  const [hasFailed, setFailed] = useState(false);
  const ask = (): Thunk<Observable<unknown>> => (dispatch) =>
    dispatch(request()).pipe(
      tap({
        error: (error) => setFailed(isRequestError(error) && whatFailed(error) !== 'record'),
        complete: () => setFailed(false),
      }),
    );
  useRequestOnMount(ask);
  usePoll(ask, { interval: RETRY_INTERVAL, isOn: hasFailed && hasFocus, startsLate: true });
  return hasFailed;
}
