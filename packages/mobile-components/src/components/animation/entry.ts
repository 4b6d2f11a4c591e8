import type { Animated } from 'react-native';
import { useReducedMotion } from './useReducedMotion';

/** Where content is while it is hidden: it comes from there, or goes there. */
export interface Hidden {
  readonly fades?: boolean;
  readonly x?: number;
  readonly y?: number;
}

/** Style of an `Animated.View` on its way into its place, which it has reached when `shown` is 1. */
export function useEntry(shown: Animated.Value, { fades = false, x = 0, y = 0 }: Hidden) {
  const isCalm = useReducedMotion();
  const between = (hidden: number) =>
    shown.interpolate({ inputRange: [0, 1], outputRange: [isCalm ? 0 : hidden, 0] });
  return {
    // Also where it stays 1: what comes back in the middle of fading would stay faint.
    opacity: shown.interpolate({ inputRange: [0, 1], outputRange: [fades || isCalm ? 0 : 1, 1] }),
    transform: [{ translateX: between(x) }, { translateY: between(y) }],
  };
}
