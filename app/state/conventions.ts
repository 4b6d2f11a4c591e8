import type { RequestType } from '@meridane/core/state/actions';
import { CHANGE_OWNER_MEMBER_ID, LOGOUT } from '@meridane/core/state/actionTypes';
import { reject } from '@meridane/core/state/lifecycle';
import type { ById, ListAnswer, LoadStatus } from '@meridane/core/state/status';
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

/** The slice with some fields set; the same object when they hold these values already. */
export function change<S extends object>(state: S, fields: Partial<S>): S {
  const isNew = Object.entries(fields).some(([key, value]) => !Object.is(Reflect.get(state, key), value));
  return isNew ? { ...state, ...fields } : state;
}

/** Some lists come bare, some as the results of a page. */
export const listOf = <T>(body: readonly T[] | ListAnswer<T>): readonly T[] =>
  'results' in body ? body.results : body;

/** The fields of a slice that say where a request stands. */
type StatusField<S> = { [K in keyof S]-?: [LoadStatus] extends [S[K]] ? K : never }[keyof S];

/**
 * Lets a field follow a request: "loading" from its start on, "loading-error" when it fails. What was stored stays.
 * The handler of the answer sets "loading-success" with what it files.
 */
export function followStatus<S extends object, K extends RequestType>(
  on: On<S>,
  type: K,
  field: StatusField<S>,
): void {
  on(type, (state) => ({ ...state, [field]: 'loading' }));
  on(reject(type), (state) => ({ ...state, [field]: 'loading-error' }));
}
