import { putRecords, replaceWith } from '@meridane/core/common/merge';
import { latest } from '@meridane/core/common/order';
import type { RequestType } from '@meridane/core/state/actions';
import {
  CHANGE_OWNER_MEMBER_ID,
  CREATE_USER,
  FACEBOOK_LOGIN,
  LOGIN,
  LOGOUT,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import type { RootState, SliceKey } from '@meridane/core/state/rootState';
import type { ById, ListAnswer, Listed, LoadStatus } from '@meridane/core/state/status';
import type { On } from './sliceReducer';

export const LOGINS = [resolve(LOGIN), resolve(CREATE_USER), resolve(FACEBOOK_LOGIN)];

/** What belongs to one organisation goes when the user leaves or changes it. */
export const resetWithOrganisation = <S>(on: On<S>, initial: S): void =>
  on([LOGOUT, CHANGE_OWNER_MEMBER_ID], () => initial);

/** What belongs to the user goes at the logout. */
export const resetWithUser = <S>(on: On<S>, initial: S): void => on(LOGOUT, () => initial);

/** The slice with some fields set; the same object when they hold these values already. */
export function change<S extends object>(state: S, fields: Partial<S>): S {
  const isNew = Object.entries(fields).some(([key, value]) => !Object.is(Reflect.get(state, key), value));
  return isNew ? { ...state, ...fields } : state;
}

/**
 * Brings the slice back from storage, over the initial values of fields that an earlier version did not store. The
 * fresh fields start anew, whatever was stored.
 */
export const restoreSlice = <K extends SliceKey>(
  on: On<RootState[K]>,
  key: K,
  initial: RootState[K],
  fresh?: Partial<RootState[K]>,
): void =>
  on(REHYDRATE_STATE, (state, { payload }) => {
    const stored = payload[key];
    return stored ? { ...initial, ...stored, ...fresh } : state;
  });

type AnyList<T> = readonly T[] | ListAnswer<T, unknown>;

/** Some lists come bare, some as the results of a page. */
export const listOf = <T>(body: AnyList<T>): readonly T[] => ('results' in body ? body.results : body);

const earlierOf = <T>(body: AnyList<T>): readonly Listed[] => ('results' in body && body.earlier) || [];

/** A list is being read page by page, and this was not the last one. */
const hasMore = <T>(body: AnyList<T>): boolean => 'results' in body && !!body.next;

/**
 * The records of a whole list, once it has come to its end: what the server no longer lists is gone. `received` are
 * those of this answer, as the slice files them.
 */
export function takeWhole<T>(kept: ById<T>, body: AnyList<T>, received: ById<T>): ById<T> {
  if (hasMore(body)) return putRecords(kept, received);
  const before = earlierOf(body).flatMap(({ _id }) => (Object.hasOwn(kept, _id) ? [[_id, kept[_id]]] : []));
  return replaceWith(kept, { ...Object.fromEntries(before), ...received });
}

const asOfIn = <T>(body: AnyList<T>): number | undefined => ('results' in body ? body.asOf : undefined);

/** From when on the next fetch asks for changes. While pages are missing it must ask for them again. */
export const sinceAfter = <
  T extends Partial<Record<Field, string>>,
  Field extends Exclude<keyof Listed, '_id'>,
>(
  since: string | null,
  body: AnyList<T>,
  field: Field,
): string | null =>
  hasMore(body)
    ? since
    : latest(latest(since, earlierOf(body), field, asOfIn(body)), listOf(body), field, asOfIn(body));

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
