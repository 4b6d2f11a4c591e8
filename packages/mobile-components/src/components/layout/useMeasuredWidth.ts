import { useCallback, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** The width that a view has got, 0 until it is known. The second value is the view's `onLayout`. */
export function useMeasuredWidth(): readonly [number, (event: LayoutChangeEvent) => void] {
  const [width, setWidth] = useState(0);
  const measure = useCallback(({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width), []);
  return [width, measure];
}
