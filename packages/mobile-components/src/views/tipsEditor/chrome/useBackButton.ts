import { onBackButton } from '@meridane/platform/backButton';
import { useEffect } from 'react';
import { useHasFocus } from '../../../components/state/useHasFocus';
import { useSteadyHandler } from '../../../components/state/useSteadyHandler';

/** While the page is in view, the phone's back button does this and nothing else. */
export function useBackButton(onPress: () => void): void {
  const hasFocus = useHasFocus();
  const pressed = useSteadyHandler(() => {
    onPress();
    return true;
  });
  useEffect(() => (hasFocus ? onBackButton(pressed) : undefined), [hasFocus, pressed]);
}
