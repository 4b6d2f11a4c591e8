import { mapValues } from '@meridane/core/common/collection';
import { mergeDeep } from '@meridane/core/common/merge';
import type { ActionOf } from '@meridane/core/state/actions';
import { REHYDRATE_STATE, type StoredState } from '@meridane/core/state/restore';
import type { RootState } from '@meridane/core/state/rootState';
import type { ById } from '@meridane/core/state/status';
import { ALL_QUEUES } from '@meridane/core/sync/queues';
import { getOrganisationsOfWork } from '@meridane/core/sync/sending';

// What a user has made and the server may not have yet: some collections of some slices

export const workOf = (state: RootState, queues = ALL_QUEUES): StoredState =>
  queues.reduce<StoredState>(
    // Two queues can lie in one collection.
    (all, { work }) => mergeDeep(all, work(state)),
    { appContext: { organisationsOfWork: getOrganisationsOfWork(state) } },
  );

type Records = ById<unknown>;

/** What was kept comes before what has come since. */
export const combine = (work: StoredState, state: RootState): StoredState =>
  mapValues<object, object>({ ...work }, (collections, slice) =>
    mapValues<Records, Records>({ ...collections }, (kept, name) => ({
      ...kept,
      ...Reflect.get(Reflect.get(state, slice), name),
    })),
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
