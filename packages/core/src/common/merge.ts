import type { ById } from '../state/status';
import { recordsWith } from './collection';

export type Plain = { readonly [key: string]: unknown };

export const isPlain = (value: unknown): value is Plain =>
  typeof value === 'object' &&
  value !== null &&
  (Object.getPrototypeOf(value) === Object.prototype || Object.getPrototypeOf(value) === null);

/** The fields that tell what an entry of a list is about, the most telling first. */
const NAMES = ['_id', 'cid', 'clientId', '_questionId', '_chapterId', '_userId', '_trackId'];

function nameOf(entry: unknown): string | undefined {
  if (!isPlain(entry)) return undefined;
  const field = NAMES.find((name) => typeof entry[name] === 'string');
  return field && `${field} ${entry[field]}`;
}

/** The received list, each entry over the kept one that is about the same. */
function mergeList(kept: readonly unknown[], received: readonly unknown[]): readonly unknown[] {
  const known = new Map(kept.map((entry) => [nameOf(entry), entry]));
  const merged = received.map((entry, i) => {
    const name = nameOf(entry);
    if (name !== undefined) return mergeValue(known.get(name), entry);
    // Only where none came or went does the place tell, as with the one film of a tip.
    return received.length === kept.length ? mergeValue(kept[i], entry) : reuse(kept[i], entry);
  });
  return merged.length === kept.length && merged.every((entry, i) => entry === kept[i]) ? kept : merged;
}

function mergeValue(kept: unknown, received: unknown): unknown {
  if (received === undefined || received === kept) return kept;
  if (Array.isArray(kept) && Array.isArray(received)) return mergeList(kept, received);
  if (isPlain(kept) && isPlain(received)) {
    let merged: Record<string, unknown> | undefined;
    for (const key of Object.keys(received)) {
      if (key === '__proto__') continue;
      const value = mergeValue(kept[key], received[key]);
      if (value === kept[key]) continue;
      merged ??= { ...kept };
      merged[key] = value;
    }
    return merged ?? kept;
  }
  return received;
}

/** Some fields of some entries. */
type PartsOf<T> = { readonly [K in keyof T]?: Partial<T[K]> };

/**
 * Objects merge key by key: the received value wins, and what only the kept side has stays. A received list counts as
 * it is; its entries merge with those of the same name, wherever they stood. What comes out equal stays the same object.
 */
export function mergeDeep<T>(kept: T, received: T | Partial<T> | PartsOf<T> | undefined): T {
  // Merging keeps the shape: each value comes from one of two sides of the same type.
  return mergeValue(kept, received) as T;
}

/** Merges records into a collection, each deeply over the one of the same key. */
export const mergeRecords = <T>(kept: ById<T>, received: ById<T>): ById<T> => mergeDeep(kept, received);

function reuse(kept: unknown, received: unknown): unknown {
  if (kept === received) return kept;
  if (Array.isArray(kept) && Array.isArray(received)) {
    const list = received.map((value, i) => reuse(kept[i], value));
    return list.length === kept.length && list.every((value, i) => value === kept[i]) ? kept : list;
  }
  if (isPlain(kept) && isPlain(received)) {
    const keys = Object.keys(received);
    const before = Object.keys(kept);
    let same = keys.length === before.length;
    const record: Record<string, unknown> = {};
    keys.forEach((key, i) => {
      if (key !== '__proto__') record[key] = reuse(kept[key], received[key]);
      // The order of the records counts, too.
      if (key !== before[i] || record[key] !== kept[key]) same = false;
    });
    return same ? kept : record;
  }
  return received;
}

/**
 * Structural sharing: the received value, made of the kept objects wherever they are equal. An answer that says what was
 * known changes nothing on the screen and costs nothing to store.
 */
export const replaceWith = <T>(kept: T, received: T): T => reuse(kept, received) as T;

/** Whether two values hold the same, whatever objects they are made of. */
export const saysTheSame = <T>(one: T, other: T): boolean => reuse(one, other) === one;

/** Puts records into a collection, each in place of the one of the same key; the others stay. */
export function putRecords<T>(kept: ById<T>, received: ById<T>): ById<T> {
  let records: Record<string, T> | undefined;
  for (const [id, record] of Object.entries(received)) {
    const value = replaceWith(kept[id], record);
    if (value === kept[id]) continue;
    records ??= { ...kept };
    records[id] = value;
  }
  return records ?? kept;
}

const isKnown = (value: unknown): boolean => value !== null && value !== undefined;

/** One record over another; what it leaves open stays as it was. */
export const overlay = <T extends object>(under: T, over: T): T => ({
  ...under,
  ...Object.fromEntries(Object.entries(over).filter(([, value]) => isKnown(value))),
});

/**
 * What two copies of one list hold together, entry by entry: the field names what an entry is about. Two that are about
 * the same become one, in the place of the first.
 */
export function joinLists<T, K extends keyof T>(
  field: K,
  one: readonly T[] | null | undefined,
  other: readonly T[] | null | undefined,
  join: (one: T, other: T) => T,
): readonly T[] {
  const joined = new Map<T[K], T>();
  for (const entry of recordsWith(field, [...(one ?? []), ...(other ?? [])])) {
    const known = joined.get(entry[field]);
    joined.set(entry[field], known === undefined ? entry : join(known, entry));
  }
  return [...joined.values()];
}
