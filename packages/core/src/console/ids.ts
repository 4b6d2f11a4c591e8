import { type Collection, valuesOf } from '../common/collection';

export type Maybe<T> = T | null | undefined;

export interface Identified {
  readonly _id: string;
}

/** A record that the server may not have stored yet. */
export type Draft<T extends Identified> = Omit<T, '_id'> & { readonly _id?: string };

export const isStored = <T extends { readonly _id?: string }>(record: T): record is T & Identified =>
  !!record._id;

/** Two missing ids are never the same: a lesson without an owner is not everybody's. */
export const isSameId = (one: Maybe<string>, other: Maybe<string>): boolean => !!one && one === other;

export const idsOf = (records: Maybe<Collection<Identified>>): ReadonlySet<string> =>
  new Set(valuesOf(records).map(({ _id }) => _id));

export const holdsOneOf = (ids: Maybe<readonly string[]>, wanted: ReadonlySet<string>): boolean =>
  !!ids?.some((id) => wanted.has(id));

/** A record whose other fields are the server's and the caller's affair: they are passed on unread. */
export interface Opaque extends Identified {
  readonly [field: string]: unknown;
}
