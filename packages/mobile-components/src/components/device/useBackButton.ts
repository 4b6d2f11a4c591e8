import { onBackButton } from '@meridane/platform/backButton';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useLayoutEffect } from 'react';
import { useIsReachable } from '../layout/reach';
import { useHasFocus } from '../state/useHasFocus';

/**
 * While there is a handler and its page is in view, the phone's back button does this and nothing else. Of several,
 * the one that came last counts. The buttons that lead out of a page (`CloseButton`, `HeaderBackButton`,
 * `ConfirmCloseButton`) see to it by themselves.
 */
export function useBackButton(onPress: (() => void) | undefined): void {
  const hasFocus = useHasFocus();
  const isReachable = useIsReachable();
  const pressed = useSteadyHandler(hasFocus && isReachable ? onPress : undefined);
  // Before the page shows: whoever sees it can press.
  useLayoutEffect(() => {
    if (!pressed) return;
    return onBackButton(() => {
      pressed();
      return true;
    });
  }, [pressed]);
}
