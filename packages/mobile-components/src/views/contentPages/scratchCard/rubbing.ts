/** A place on the square card, from 0 to 1 both ways. */
export interface Point {
  readonly x: number;
  readonly y: number;
}

/** Which cells of a coarse grid over the card have been rubbed: twice the same spot counts once. */
export type Cells = readonly boolean[];

const SIDE = 32;

export const UNRUBBED: Cells = Array.from({ length: SIDE * SIDE }, () => false);

/** After a round brush has moved in a straight line. */
export function rubbed(cells: Cells, from: Point, to: Point, radius: number): Cells {
  'worklet';
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const squaredLength = dx * dx + dy * dy || 1;
  return cells.map((isRubbed, index) => {
    if (isRubbed) return true;
    const x = ((index % SIDE) + 0.5) / SIDE - from.x;
    const y = (Math.floor(index / SIDE) + 0.5) / SIDE - from.y;
    const along = Math.min(1, Math.max(0, (x * dx + y * dy) / squaredLength));
    return Math.hypot(x - along * dx, y - along * dy) <= radius;
  });
}

export function rubbedPercent(cells: Cells): number {
  'worklet';
  return (100 * cells.filter((isRubbed) => isRubbed).length) / cells.length;
}
