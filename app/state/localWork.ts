import { mapValues } from '@meridane/core/common/collection';
import { mergeDeep } from '@meridane/core/common/merge';
import type { ActionOf } from '@meridane/core/state/actions';
import { REHYDRATE_STATE, type StoredState } from '@meridane/core/state/restore';
import type { RootState } from '@meridane/core/state/rootState';
import type { ById } from '@meridane/core/state/status';
import type { Owner } from '@meridane/core/sync/queue';
import { ALL_QUEUES } from '@meridane/core/sync/queues';

// What a user has made and the server may not have yet: some collections of some slices

export const workOf = (owner: Owner, state: RootState): StoredState =>
  ALL_QUEUES.filter(({ keptFor }) => keptFor === owner).reduce<StoredState>(
    // Two queues can lie in one collection.
    (all, { work }) => mergeDeep(all, work(state)),
    {},
  );

/** Two kinds of work can lie in one slice. */
export const joined = (one: StoredState, other: StoredState): StoredState => ({
  ...one,
  ...mapValues<object, object>({ ...other }, (collections, slice) => ({
    ...Reflect.get(one, slice),
    ...collections,
  })),
});

type Records = ById<unknown>;

/** Makes each collection of the work anew, from the kept one and the one that the state holds. */
export const combine = (
  work: StoredState,
  state: RootState,
  make: (kept: Records, current: Records) => Records,
): StoredState =>
  mapValues<object, object>({ ...work }, (collections, slice) =>
    mapValues<Records, Records>({ ...collections }, (kept, name) =>
      make(kept, Reflect.get(Reflect.get(state, slice), name)),
    ),
  );

/** Tells the slices which work they hold from now on. */
export const restoring = (state: RootState, work: StoredState): ActionOf<typeof REHYDRATE_STATE> => ({
  type: REHYDRATE_STATE,
  payload: mapValues<object, object>({ ...work }, (collections, slice) => ({
    ...Reflect.get(state, slice),
    ...collections,
  })),
});

export const isEmpty = (work: StoredState): boolean =>
  Object.values(work).every((slice) =>
    Object.values(slice).every((records) => Object.keys(records).length === 0),
  );
