import { isIos } from '@meridane/platform/device';
import { onKeyboardChange } from '@meridane/platform/keyboard';
import { useEffect, useState } from 'react';
import { LayoutAnimation } from 'react-native';

/** How much of the screen the keyboard covers, 0 while it is away. What depends on it moves along. */
export function useKeyboardHeight(): number {
  const [height, setHeight] = useState(0);
  useEffect(
    () =>
      onKeyboardChange((next) => {
        LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
        setHeight(next);
      }),
    [],
  );
  return height;
}

/**
 * What keyboard and phone cover of a view that reaches down to the screen's edge. iOS measures the keyboard from there,
 * Android from the top of its navigation bar.
 */
export const coveredHeight = (keyboard: number, bottomInset: number): number =>
  isIos() ? Math.max(keyboard, bottomInset) : keyboard + bottomInset;
