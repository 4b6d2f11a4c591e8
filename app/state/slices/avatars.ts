import { FETCH_AVATARS } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialAvatars } from '@meridane/core/state/slices/avatars';
import { followStatus, keyBy, latest, mergeRecords, resetWithOrganisation } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const avatars = sliceReducer(initialAvatars, (on) => {
  followStatus(on, FETCH_AVATARS, 'status');
  on(resolve(FETCH_AVATARS), (state, { payload }) => ({
    ...state,
    avatars: mergeRecords(state.avatars, keyBy(payload.results, '_id')),
    since: latest(state.since, payload.results, 'lastUpdate'),
    status: 'loading-success',
  }));
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.avatars ? { ...initialAvatars, ...payload.avatars } : state,
  );
  resetWithOrganisation(on, initialAvatars);
});
