import { pollingOnComplete } from '@meridane/core/requests/refresh';
import { fetchNewTimelineActions } from '@meridane/core/timeline/thunks';
import { useEffect } from 'react';
import { AsyncSubject, type Observable } from 'rxjs';
import { useAppDispatch } from '../../components/state/hooks';

const INTERVAL = 15_000;

/** Sends at once and ends by itself: the feed takes in an answer that comes after the user has gone on. */
function detached<T>(request: Observable<T>): Observable<T> {
  const answer = new AsyncSubject<T>();
  request.subscribe(answer);
  return answer;
}

/** Looks for news at once and then again and again, for as long as `isOn` holds. */
export function useTimelinePoll(isOn: boolean): void {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!isOn) return;
    const poll = pollingOnComplete({
      observableFn: () => detached(dispatch(fetchNewTimelineActions())),
      interval: INTERVAL,
      keepPollingOnError: true,
    }).subscribe({ error: () => undefined });
    return () => poll.unsubscribe();
  }, [isOn, dispatch]);
}
