import type { ById } from '../state/status';

export type Plain = { readonly [key: string]: unknown };

export const isPlain = (value: unknown): value is Plain =>
  typeof value === 'object' &&
  value !== null &&
  (Object.getPrototypeOf(value) === Object.prototype || Object.getPrototypeOf(value) === null);

function mergeValue(kept: unknown, received: unknown): unknown {
  if (received === undefined || received === kept) return kept;
  if (Array.isArray(kept) && Array.isArray(received)) {
    const merged = received.map((value, i) => (i < kept.length ? mergeValue(kept[i], value) : value));
    const changed = merged.length > kept.length || merged.some((value, i) => value !== kept[i]);
    return changed ? merged.concat(kept.slice(received.length)) : kept;
  }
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

/**
 * Objects merge key by key, lists position by position; the received value wins, and what only the kept side has
 * stays. What comes out equal stays the same object.
 */
export function mergeDeep<T>(kept: T, received: T | Partial<T> | undefined): T {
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
 * The received value, made of the kept objects wherever they are equal: an answer that says what was known changes
 * nothing on the screen and costs nothing to store.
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
