import type { LoadStatus } from '@meridane/core/state/status';
import type { Thunk } from '@meridane/core/state/store';
import {
  canFetchMoreOldTimelineActions,
  getLastTimelineActionId,
  isLoadingOldTimelineActions,
} from '@meridane/core/timeline/selectors';
import { fetchOldTimelineActions } from '@meridane/core/timeline/thunks';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { debounceTime, filter, type Observable, Subject, tap } from 'rxjs';
import type { ScrollEvent } from '../../../components/lists/useIsAtTop';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { useRequest } from '../../../components/state/useRequest';

/** The end is near when no more than this part of the list's height is left. */
const NEAR = 0.8;
const PAUSE = 500;

/**
 * Infinite scrolling: what a list of so many entries needs to ask for older pages. The list reports its end only once
 * for each length, and a page may fail or hold nothing for the chosen group: so any further move near the end asks too,
 * and a list that is too short to be moved asks by itself.
 */
export function useOlderPages(count: number, isFocused: boolean) {
  const dispatch = useAppDispatch();
  const { send } = useRequest();
  const [signals] = useState(() => new Subject<void>());
  const list = useRef({ endedAt: 0, height: 0, contentHeight: 0 });

  const [status, setStatus] = useState<LoadStatus>('loading-success');
  const request = useSteadyHandler(
    (): Thunk<Observable<unknown>> => (dispatch) =>
      dispatch(fetchOldTimelineActions()).pipe(
        tap({ error: () => setStatus('loading-error'), complete: () => setStatus('loading-success') }),
      ),
  );

  const canAsk = useSteadyHandler(() =>
    dispatch((_, getState) => {
      const state = getState();
      return isFocused && canFetchMoreOldTimelineActions(state) && !isLoadingOldTimelineActions(state);
    }),
  );
  useEffect(() => {
    const asking = signals
      .pipe(filter(canAsk), debounceTime(PAUSE), filter(canAsk))
      .subscribe(() => send(request()));
    return () => asking.unsubscribe();
  }, [signals, canAsk, send, request]);

  const oldestId = useAppSelector(getLastTimelineActionId);
  useEffect(() => {
    const { endedAt, height, contentHeight } = list.current;
    if (isFocused && oldestId && count > 0 && endedAt === count && contentHeight <= height) signals.next();
  }, [oldestId, count, isFocused, signals]);

  const paging = {
    onEndReachedThreshold: NEAR,
    onEndReached: ({ distanceFromEnd }: { readonly distanceFromEnd: number }) => {
      list.current.endedAt = count;
      if (distanceFromEnd >= 0) signals.next();
    },
    onScroll: ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }: ScrollEvent) => {
      const left = contentSize.height - layoutMeasurement.height - contentOffset.y;
      if (list.current.endedAt === count && left <= NEAR * layoutMeasurement.height) signals.next();
    },
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      list.current.height = nativeEvent.layout.height;
    },
    onContentSizeChange: (_width: number, height: number) => {
      list.current.contentHeight = height;
    },
  };
  return { paging, older: { status, request } };
}
