/** The face has so many moods, each in an equal stage of its drawing. */
export const MOODS = 5;

/** Keeps a stage clear of its neighbours. */
const EDGE = 0.01;

/** Where the face plays for a position. The last choice always has the best mood; more than five share the worst. */
export function satisfactionStage(position: number, count: number) {
  const stage = Math.min(MOODS - 1, Math.max(0, position + MOODS - count));
  return { start: stage / MOODS + EDGE, end: (stage + 1) / MOODS - EDGE };
}

/** Where the needle goes for a position; it never lies quite flat once it has moved. */
export function evaluationTarget(position: number, count: number): number {
  if (count < 2) return 0;
  if (position === 0) return 0.04;
  return position === count - 1 ? 0.96 : position / (count - 1);
}
