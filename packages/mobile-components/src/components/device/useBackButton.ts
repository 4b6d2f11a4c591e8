import { onBackButton } from '@meridane/platform/backButton';
import { useEffect } from 'react';
import { useSteadyHandler } from '../state/useSteadyHandler';

/** While there is a handler, the phone's back button does this and nothing else. A covered page gives none. */
export function useBackButton(onPress: (() => void) | undefined): void {
  const pressed = useSteadyHandler(onPress);
  useEffect(() => {
    if (!pressed) return;
    return onBackButton(() => {
      pressed();
      return true;
    });
  }, [pressed]);
}
