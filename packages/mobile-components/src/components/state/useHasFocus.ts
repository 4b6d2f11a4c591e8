import { NavigationContext } from '@react-navigation/native';
import { createContext, use, useCallback, useSyncExternalStore } from 'react';

/** False inside what lies over the pages and is out of sight for now. */
export const InViewContext = createContext(true);

/** Whether the page around is the one in view. What stands outside the navigators, as a modal does, always is. */
export function useHasFocus(): boolean {
  const navigation = use(NavigationContext);
  const subscribe = useCallback(
    (changed: () => void) => {
      const stops = [navigation?.addListener('focus', changed), navigation?.addListener('blur', changed)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [navigation],
  );
  const isInView = use(InViewContext);
  return useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true) && isInView;
}
