import { onBackButton } from '@meridane/platform/backButton';
import { useEffect } from 'react';
import { useHasFocus } from '../state/useHasFocus';
import { useSteadyHandler } from '../state/useSteadyHandler';

/**
 * While there is a handler and its page is in view, the phone's back button does this and nothing else. Of several,
 * the one that came last counts.
 */
export function useBackButton(onPress: (() => void) | undefined): void {
  const hasFocus = useHasFocus();
  const pressed = useSteadyHandler(hasFocus ? onPress : undefined);
  useEffect(() => {
    if (!pressed) return;
    return onBackButton(() => {
      pressed();
      return true;
    });
  }, [pressed]);
}
