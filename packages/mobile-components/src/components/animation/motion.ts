import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** The values of a property, and the moments of a loop, from 0 to 1, at which it has them. Before and after it rests. */
export interface Course {
  readonly at: readonly number[];
  readonly values: readonly number[];
}

/** How a view moves in the course of a loop. Angles are in degrees; a view moves first, then turns, then stretches. */
export interface Motion {
  readonly opacity?: Course;
  readonly translateX?: Course;
  readonly rotate?: Course;
  readonly scale?: Course;
  readonly scaleX?: Course;
}

/** Phones and browsers each have a loop of their own. */
export interface LoopingViewProps<Loop> {
  readonly loop: Loop;
  readonly motion: Motion;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}
