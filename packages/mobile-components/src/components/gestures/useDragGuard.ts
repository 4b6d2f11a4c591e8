import type { RefObject } from 'react';
import type { View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';

/**
 * Keeps a drag from also pressing or scrolling what it began on. The gesture sets `hasDragged` when it takes over.
 * Phones see to that themselves.
 */
export function useDragGuard(
  _area: RefObject<View | null>,
  _hasDragged: SharedValue<boolean>,
  _options?: { readonly yieldsToScrolling?: boolean },
): void {}
