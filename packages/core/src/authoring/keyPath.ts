import { isObject } from '../common/unknown';

/** Keys and positions that lead from a record to something inside it. */
export type KeyPath = readonly (string | number)[];

/** Only what the records themselves hold: a key such as "constructor" leads nowhere. */
const step = (value: unknown, key: string | number): unknown =>
  isObject(value) && Object.hasOwn(value, key) ? Reflect.get(value, key) : undefined;

export const valueAt = (record: unknown, path: KeyPath): unknown => path.reduce(step, record);

/** Changes the record in place; what is missing on the way is created. */
export function setAt(record: object, [key, ...rest]: KeyPath, value: unknown): void {
  if (key === undefined || key === '__proto__') return;
  if (rest.length === 0) {
    Reflect.set(record, key, value);
    return;
  }
  if (!isObject(step(record, key))) Reflect.set(record, key, typeof rest[0] === 'number' ? [] : {});
  const inner = step(record, key);
  if (isObject(inner)) setAt(inner, rest, value);
}

export interface Leaf {
  readonly path: KeyPath;
  readonly value: unknown;
}

/** The values at the ends of a nested record, and those under the keys that are taken whole. */
export function leavesOf(
  value: unknown,
  isWhole: (key: string | number) => boolean,
  path: KeyPath = [],
): readonly Leaf[] {
  const last = path.at(-1);
  const isEnd = !isObject(value) || Object.keys(value).length === 0 || (last !== undefined && isWhole(last));
  if (isEnd) return [{ path, value }];
  const entries: readonly (readonly [string | number, unknown])[] = Array.isArray(value)
    ? value.map((entry, i) => [i, entry])
    : Object.entries(value);
  return entries.flatMap(([key, entry]) => leavesOf(entry, isWhole, [...path, key]));
}
