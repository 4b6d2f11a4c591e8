import { useCallback, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

export type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** Whether a scroller stands at its top, and the steady handler for its scroll events that finds out. */
export function useIsAtTop(): readonly [boolean, (event: ScrollEvent) => void] {
  const [isAtTop, setIsAtTop] = useState(true);
  const onScroll = useCallback(
    ({ nativeEvent }: ScrollEvent) => setIsAtTop(nativeEvent.contentOffset.y < 1),
    [],
  );
  return [isAtTop, onScroll];
}
