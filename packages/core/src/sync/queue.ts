import type { Observable } from 'rxjs';
import { filterValues } from '../common/collection';
import { isPlain } from '../common/merge';
import type { RequestType } from '../state/actions';
import { REHYDRATE_STATE, type StoredState } from '../state/restore';
import type { RootState, SliceKey } from '../state/rootState';
import type { Thunk } from '../state/store';

/** With whom the rest of a queue's slice stays. What waits to be sent always stays with the user. */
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
  /**
   * The collection without a record that its organisation refuses for good, because the author has left it; by default,
   * without what lies under its key. Null for what the author has made for all organisations.
   */
  readonly drop?: ((collection: RootState[S][F], record: T) => RootState[S][F]) | null;
}

/** A record on its way to the server. */
export interface Waiting<T = unknown> {
  /** It tells records of different queues apart, too. */
  readonly key: string;
  /** Its content tells it from a later state of it (`saysTheSame`). */
  readonly record: T;
  readonly send: Thunk<Observable<unknown>>;
  /** Takes it out of its queue unsent; tells whether its author would miss it. */
  readonly drop?: Thunk<boolean>;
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

/** The collection without the record, and without all that lies under its key. */
const leaveOut = (collection: unknown, record: unknown, key: string): unknown =>
  isPlain(collection) ? filterValues(collection, (value, id) => value !== record && id !== key) : collection;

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
  drop,
}: QueueLine<S, F, T, K>): Queue<T, K> {
  return {
    keptFor,
    confirmedBy,
    onceStored,
    waiting: (state) =>
      waiting(state).map((record) => ({
        key: `${slice}/${String(field)} ${keyOf(record)}`,
        record,
        send: (dispatch) => dispatch(send(record)),
        drop:
          drop === null
            ? undefined
            : (dispatch, getState) => {
                const known = getState()[slice];
                const rest = (drop ?? leaveOut)(known[field], record, keyOf(record));
                dispatch({ type: REHYDRATE_STATE, payload: { [slice]: { ...known, [field]: rest } } });
                return typeof loss === 'function';
              },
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
