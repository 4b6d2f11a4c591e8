import { memo } from '../../common/memo';
import type { Maybe } from '../ids';

export type SortDirection = 1 | -1;

type Cell = Maybe<string | number>;

/** An empty cell comes first. */
function compareCells(a: Cell, b: Cell): number {
  if (a === undefined || a === null || b === undefined || b === null) {
    return Number(a !== undefined && a !== null) - Number(b !== undefined && b !== null);
  }
  return a === b ? 0 : a > b ? 1 : -1;
}

/** By one column, as its cells stand: counts as numbers, texts character by character. Equal rows keep their order. */
export const sortRows = memo(
  <K extends string, Row extends { readonly [key in K]?: Cell }>(
    rows: readonly Row[],
    key?: Maybe<K>,
    direction?: SortDirection,
  ): readonly Row[] =>
    key ? [...rows].sort((a, b) => (direction ?? 1) * compareCells(a[key], b[key])) : rows,
);
