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
