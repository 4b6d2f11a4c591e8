import type { Animated } from 'react-native';

export interface SpinnerProps {
  readonly size?: number;
  readonly color?: string;
  /** Stands still while nobody can see it. */
  readonly isPaused?: boolean;
}

const STEPS = 8;

/** Follows a wave from 1 down to `low` and back, between two moments of a loop; 1 before and after. */
export function wave(loop: Animated.Value, from: number, to: number, low = 0) {
  const steps = Array.from({ length: STEPS + 1 }, (_, i) => i / STEPS);
  return loop.interpolate({
    inputRange: steps.map((step) => from + step * (to - from)),
    outputRange: steps.map((step) => 1 - (1 - low) * Math.sin(Math.PI * step) ** 2),
    extrapolate: 'clamp',
  });
}
