import { pollingOnComplete } from '@meridane/core/requests/refresh';
import type { Thunk } from '@meridane/core/state/store';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect } from 'react';
import { concat, EMPTY, ignoreElements, type Observable, ReplaySubject, tap, timer } from 'rxjs';
import { useAppDispatch } from './hooks';
import { reportOwnFault } from './useRequest';

interface Poll<T> {
  /** The pause between an answer and the next request, in milliseconds. */
  readonly interval: number;
  readonly isOn?: boolean;
  /** The first request, too, comes only after a pause. */
  readonly startsLate?: boolean;
  /** Without it, a failure counts as an answer. */
  readonly endsOnFailure?: boolean;
  readonly onAnswer?: (answer: T) => void;
}

/** Sends at once and ends by itself: the slice takes in an answer that comes after the user has gone on. */
function detached<T>(request: Observable<T>): Observable<T> {
  const answers = new ReplaySubject<T>();
  request.pipe(tap({ error: reportOwnFault })).subscribe(answers);
  return answers;
}

/** Polling: asks at once and then again and again, while the component is mounted and `isOn` holds. */
export function usePoll<T>(
  request: () => Thunk<Observable<T>>,
  { interval, isOn = true, startsLate = false, endsOnFailure = false, onAnswer }: Poll<T>,
): void {
  const dispatch = useAppDispatch();
  const ask = useSteadyHandler(() => detached(dispatch(request())));
  const hear = useSteadyHandler((answer: T) => onAnswer?.(answer));
  useEffect(() => {
    if (!isOn) return;
    const pause = startsLate ? timer(interval).pipe(ignoreElements()) : EMPTY;
    const requests = pollingOnComplete({
      observableFn: () => ask().pipe(tap(hear)),
      interval,
      keepPollingOnError: !endsOnFailure,
    });
    const poll = concat(pause, requests).subscribe({ error: () => undefined });
    return () => poll.unsubscribe();
  }, [isOn, interval, startsLate, endsOnFailure, ask, hear]);
}
