import { isPlain, type Plain } from '@meridane/core/common/merge';

/** Where a value stands in the stored state: slice, field, record. */
export type Path = readonly string[];

/** A value that is new in its place; undefined when the place is empty now. */
export type Change = readonly [path: Path, value?: unknown];

/** Records are compared by identity and written whole. */
const RECORD_DEPTH = 3;

export const isDivided = (path: Path, value: unknown): value is Plain =>
  path.length < RECORD_DEPTH && isPlain(value);

/**
 * Whether setting and removing single entries leads from one collection to the other in its order, which counts in
 * queues and lists.
 */
function growsInto(before: Plain, after: Plain): boolean {
  const now = Object.keys(after);
  const left = Object.keys(before).filter((key) => Object.hasOwn(after, key));
  return left.length > 0 && left.every((key, i) => key === now[i]);
}

/**
 * What leads from one state to another, in pieces no greater than a record. Costs a look at each entry of the
 * collections that changed.
 */
export function* findChanges(before: Plain, after: Plain, path: Path = []): Generator<Change> {
  for (const key of Object.keys(after)) {
    const known = before[key];
    const value = after[key];
    if (known === value) continue;
    const place = [...path, key];
    if (!isDivided(place, value)) {
      yield [place, value];
    } else if (isDivided(place, known) && growsInto(known, value)) {
      yield* findChanges(known, value, place);
    } else {
      yield [place, {}];
      yield* findChanges({}, value, place);
    }
  }
  for (const key of Object.keys(before)) {
    if (!Object.hasOwn(after, key)) yield [[...path, key]];
  }
}

/** Puts a change into a state that nobody else holds yet. */
export function applyChange(state: Record<string, unknown>, [path, value]: Change): void {
  if (path.includes('__proto__')) return;
  let place: Record<string, unknown> = state;
  for (const key of path.slice(0, -1)) {
    const inner = place[key];
    if (!isPlain(inner)) return;
    place = inner;
  }
  const key = path[path.length - 1];
  if (value === undefined) delete place[key];
  else place[key] = value;
}
