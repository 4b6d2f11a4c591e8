import type { ById } from '../state/status';

/** Records as a list, or by id as slices keep them. */
export type Collection<T> = readonly T[] | Readonly<Record<string, T>>;

const isList = <T>(collection: Collection<T>): collection is readonly T[] => Array.isArray(collection);

export function valuesOf<T>(collection: Collection<T> | null | undefined): readonly T[] {
  if (!collection) return [];
  return isList(collection) ? collection : Object.values(collection);
}

/** The record under an id, wherever the id comes from: every object answers to "constructor", but no record has that id. */
export const lookUp = <T>(
  records: Readonly<Record<string, T>> | null | undefined,
  id: string | null | undefined,
): T | undefined => (records && id && Object.hasOwn(records, id) ? records[id] : undefined);

/** Anew from each record, under the same keys. */
export function mapValues<T, R>(
  records: Readonly<Record<string, T>>,
  make: (record: T, key: string) => R,
): Readonly<Record<string, R>> {
  const made: Record<string, R> = {};
  for (const key of Object.keys(records)) made[key] = make(records[key], key);
  return made;
}

export function filterValues<T>(
  records: Readonly<Record<string, T>>,
  isKept: (record: T, key: string) => boolean,
): Readonly<Record<string, T>> {
  const kept: Record<string, T> = {};
  for (const key of Object.keys(records)) if (isKept(records[key], key)) kept[key] = records[key];
  return kept;
}

/** The records that pass, in a collection of the same kind: a list for a list, by id under the same keys. */
export function filterCollection<T, C extends Collection<T>>(
  collection: C & Collection<T>,
  isKept: (record: T) => boolean,
): C {
  const records: Collection<T> = collection;
  // Leaving records out changes neither the kind of a collection nor what it holds.
  return (isList(records) ? records.filter(isKept) : filterValues(records, isKept)) as C;
}

/** Whether two collections hold the identical records in the same order. */
export function haveSameEntries<T>(a: Collection<T>, b: Collection<T>): boolean {
  const [entries, others] = [Object.entries<T>(a), Object.entries<T>(b)];
  return (
    entries.length === others.length &&
    entries.every(([key, record], i) => key === others[i][0] && record === others[i][1])
  );
}

/** The records of a server's list that can be told apart. It may also hold a null, or something else. */
export const recordsWith = <T>(field: keyof T, records: readonly T[]): readonly T[] =>
  records.filter((record) => typeof record?.[field] === 'string');

/** Files a list under one of its fields; a record without it is left out. */
export function keyBy<T, K extends keyof T>(records: readonly T[], field: K): ById<T> {
  const byId: Record<string, T> = {};
  for (const record of recordsWith(field, records)) byId[String(record[field])] = record;
  return byId;
}

/** The collection without some of its records; the same object when none of them was there. */
export function without<T>(records: ById<T>, ids: readonly string[]): ById<T> {
  const there = ids.filter((id) => Object.hasOwn(records, id));
  if (there.length === 0) return records;
  const rest = { ...records };
  for (const id of there) delete rest[id];
  return rest;
}

/** Each record made anew, under the same keys; the same object when all come out as they were. */
export function changeValues<T>(records: ById<T>, make: (record: T) => T): ById<T> {
  return withEntries(records, mapValues(records, make));
}

/** The collection with some entries changed, or taken out where there is none now; the same object when all stand so. */
export function withEntries<T>(records: ById<T>, entries: Readonly<Record<string, T | undefined>>): ById<T> {
  const changed = Object.keys(entries).filter((id) => entries[id] !== records[id]);
  if (changed.length === 0) return records;
  const result = { ...records };
  for (const id of changed) {
    const entry = entries[id];
    if (entry === undefined) delete result[id];
    else result[id] = entry;
  }
  return result;
}
