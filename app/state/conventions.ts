import { CHANGE_OWNER_MEMBER_ID, LOGOUT } from '@meridane/core/state/actionTypes';
import type { ById } from '@meridane/core/state/status';
import type { On } from './sliceReducer';

/** What belongs to one organisation goes when the user leaves or changes it. */
export const resetWithOrganisation = <S>(on: On<S>, initial: S): void =>
  on([LOGOUT, CHANGE_OWNER_MEMBER_ID], () => initial);

/** What belongs to the user goes at the logout. */
export const resetWithUser = <S>(on: On<S>, initial: S): void => on(LOGOUT, () => initial);

/** Files a list under one of its fields; a record without it is left out. */
export function keyBy<T, K extends keyof T>(records: readonly T[], field: K): ById<T> {
  const byId: Record<string, T> = {};
  for (const record of records) {
    const key = record[field];
    if (typeof key === 'string') byId[key] = record;
  }
  return byId;
}

/** The greatest date seen: ISO texts compare as texts. */
export function latest<K extends string>(
  since: string | null,
  records: readonly { readonly [key in K]?: string }[],
  field: K,
): string | null {
  let greatest = since;
  for (const record of records) {
    const date = record[field];
    if (date && (greatest === null || date > greatest)) greatest = date;
  }
  return greatest;
}

/** The collection without some of its records; the same object when none of them was there. */
export function without<T>(records: ById<T>, ids: readonly string[]): ById<T> {
  const there = ids.filter((id) => Object.hasOwn(records, id));
  if (there.length === 0) return records;
  const rest = { ...records };
  for (const id of there) delete rest[id];
  return rest;
}

type Plain = { readonly [key: string]: unknown };

const isPlain = (value: unknown): value is Plain =>
  typeof value === 'object' &&
  value !== null &&
  (Object.getPrototypeOf(value) === Object.prototype || Object.getPrototypeOf(value) === null);

function mergeValue(kept: unknown, received: unknown): unknown {
  if (received === undefined) return kept;
  if (Array.isArray(kept) && Array.isArray(received)) {
    const merged = received.map((value, i) => (i < kept.length ? mergeValue(kept[i], value) : value));
    return merged.concat(kept.slice(received.length));
  }
  if (isPlain(kept) && isPlain(received)) {
    const merged: Record<string, unknown> = { ...kept };
    for (const key of Object.keys(received)) {
      if (key !== '__proto__') merged[key] = mergeValue(kept[key], received[key]);
    }
    return merged;
  }
  return received;
}

/**
 * Objects merge key by key, lists position by position; the received value wins, and what only the kept side has
 * stays.
 */
export function mergeDeep<T>(kept: T, received: T | Partial<T> | undefined): T {
  // Merging keeps the shape: each value comes from one of two sides of the same type.
  return mergeValue(kept, received) as T;
}

/** Merges records into a collection, each deeply over the one of the same key. */
export function mergeRecords<T>(kept: ById<T>, received: ById<T>): ById<T> {
  const merged = { ...kept };
  for (const [id, record] of Object.entries(received)) {
    const known = kept[id];
    merged[id] = known === undefined ? record : mergeDeep(known, record);
  }
  return merged;
}
