import type { Course } from '../animation/motion';

export interface SpinnerProps {
  readonly size?: number;
  readonly color?: string;
  /** Stands still while nobody can see it. */
  readonly isPaused?: boolean;
}

const STEPS = 8;

/** A wave from 1 down to `low` and back, between two moments of a loop; 1 before and after. */
export function wave(from: number, to: number, low = 0): Course {
  const steps = Array.from({ length: STEPS + 1 }, (_, i) => i / STEPS);
  return {
    at: steps.map((step) => from + step * (to - from)),
    values: steps.map((step) => 1 - (1 - low) * Math.sin(Math.PI * step) ** 2),
  };
}

/** Grows while the other shrinks. */
export const inverse = ({ at, values }: Course): Course => ({ at, values: values.map((value) => 1 - value) });
