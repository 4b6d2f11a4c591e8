/*
 * Keeps a browser from treating the end of a drag as a click, or its moves as scrolling. A shared
 * flag, raised by the gesture, decides whether the listeners on the area step in.
 */
import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';

export function useDragGuard(
  area: RefObject<View | null>,
  hasDragged: SharedValue<boolean>,
  { yieldsToScrolling = false } = {},
): void {
  useEffect(() => {
    const element: unknown = area.current;
    if (!(element instanceof HTMLElement)) return;
    const listening = new AbortController();
    // `preventDefault` has no effect in a passive listener, and capturing reaches the event before
    // the children do.
    const options = { capture: true, passive: false, signal: listening.signal };
    const holdBack = (event: UIEvent) => {
      if (!hasDragged.get()) return;
      if (event.cancelable) event.preventDefault();
      if (event.type === 'click') event.stopPropagation();
    };
    // The flag outlives the drag so that the click after it is still caught. The next pointer or
    // key press clears it; without `keydown`, a click made by Enter after a drag would be
    // swallowed.
    const forget = () => hasDragged.set(false);
    element.addEventListener('pointerdown', forget, options);
    element.addEventListener('keydown', forget, options);
    // A mouse clicks what it was let go on; a finger would be taken away for scrolling.
    element.addEventListener('click', holdBack, options);
    if (!yieldsToScrolling) element.addEventListener('touchmove', holdBack, options);
    // One abort removes all the listeners added above.
    return () => listening.abort();
  }, [area, hasDragged, yieldsToScrolling]);
}
