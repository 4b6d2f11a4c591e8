import type { Observable } from 'rxjs';
import type { RequestType } from '../state/actions';
import type { StoredState } from '../state/restore';
import type { RootState, SliceKey } from '../state/rootState';
import type { Thunk } from '../state/store';

/** With whom work stays that the server does not have yet: with the user everywhere, or in one organisation only. */
export type Owner = 'user' | 'organisation';

/** What somebody would miss who logs out before it is sent. */
export interface Loss {
  readonly kind: 'lesson' | 'tip' | 'battle' | 'discussion' | 'suggestion' | 'revision' | 'profile';
  readonly id?: string;
  readonly title?: string;
}

/** What there is to say of a queue. */
interface QueueLine<S extends SliceKey, F extends keyof RootState[S], T, K extends RequestType> {
  /** The collection in which its records wait. */
  readonly slice: S;
  readonly field: F;
  /** Further fields of the slice, without which the records are worth nothing. */
  readonly alongWith?: readonly (keyof RootState[S])[];
  readonly keptFor: Owner;
  /** What of the collection exists on this device only, drafts included. Without it: everything. */
  readonly keep?: (collection: RootState[S][F], state: RootState) => RootState[S][F];

  /** What is ready to be sent, in its order. */
  readonly waiting: (state: RootState) => readonly T[];
  /** What a record is about; it stays so when the record changes. What waits under one key goes in its order or not. */
  readonly keyOf: (record: T) => string;
  readonly send: (record: T) => Thunk<Observable<unknown>>;
  /** What its maker is asked about before logging out; or, in words, why nobody would miss a record. */
  readonly loss: ((record: T, state: RootState) => Loss) | `nobody misses ${string}`;
  /** What its author has yet to finish, and would miss as well. */
  readonly drafts?: (state: RootState) => readonly Loss[];
  /** The requests whose success takes a record out of the queue. */
  readonly confirmedBy: readonly K[];
  /**
   * For changes that the app must not forget once the server has them, even if it is killed: it would go on with a run
   * that is put aside, or take back another mood than the server has. They wait for the disk.
   */
  readonly onceStored?: boolean;
}

/** A record on its way to the server. */
export interface Waiting<T = unknown> {
  readonly key: string;
  /** Its content tells it from a later state of it (`saysTheSame`). */
  readonly record: T;
  readonly send: Thunk<Observable<unknown>>;
}

export interface Queue<T = unknown, K extends RequestType = RequestType> {
  readonly keptFor: Owner;
  readonly confirmedBy: readonly K[];
  readonly onceStored: boolean;
  readonly waiting: (state: RootState) => readonly Waiting<T>[];
  /** What exists on this device only. */
  readonly work: (state: RootState) => StoredState;
  readonly losses: (state: RootState) => readonly Loss[];
}

export function queue<S extends SliceKey, F extends keyof RootState[S], T, const K extends RequestType>({
  slice,
  field,
  alongWith = [],
  keep = (collection) => collection,
  keptFor,
  waiting,
  keyOf,
  send,
  loss,
  drafts = () => [],
  confirmedBy,
  onceStored = false,
}: QueueLine<S, F, T, K>): Queue<T, K> {
  return {
    keptFor,
    confirmedBy,
    onceStored,
    waiting: (state) =>
      waiting(state).map((record) => ({
        key: keyOf(record),
        record,
        send: (dispatch) => dispatch(send(record)),
      })),
    work: (state) => ({
      [slice]: {
        ...Object.fromEntries(alongWith.map((name) => [name, state[slice][name]])),
        [field]: keep(state[slice][field], state),
      },
    }),
    losses: (state) => [
      ...drafts(state),
      ...(typeof loss === 'function' ? waiting(state).map((record) => loss(record, state)) : []),
    ],
  };
}
