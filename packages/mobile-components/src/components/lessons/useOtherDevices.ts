import { refreshActiveLessons } from '@meridane/core/progress/thunks';
import { onAppStateChange } from '@meridane/platform/appState';
import { useEffect } from 'react';
import { useAppDispatch } from '../state/hooks';
import { useHasFocus } from '../state/useHasFocus';
import { reportOwnFault } from '../state/useRequest';

/**
 * Asks for what the learner has done on other devices whenever the page comes into view, so that a run goes on where
 * it was left. Nothing waits for the answer.
 */
export function useOtherDevices(): void {
  const dispatch = useAppDispatch();
  const hasFocus = useHasFocus();
  useEffect(() => {
    if (!hasFocus) return;
    const ask = () => dispatch(refreshActiveLessons()).subscribe({ error: reportOwnFault });
    ask();
    return onAppStateChange((state) => {
      if (state === 'active') ask();
    });
  }, [dispatch, hasFocus]);
}
