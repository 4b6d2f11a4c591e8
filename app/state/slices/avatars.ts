import { keyBy } from '@meridane/core/common/collection';
import { mergeRecords } from '@meridane/core/common/merge';
import { latest } from '@meridane/core/common/order';
import { FETCH_AVATARS } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialAvatars } from '@meridane/core/state/slices/avatars';
import { followStatus, resetWithOrganisation, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const avatars = sliceReducer(initialAvatars, (on) => {
  followStatus(on, FETCH_AVATARS, 'status');
  on(resolve(FETCH_AVATARS), (state, { payload }) => ({
    ...state,
    avatars: mergeRecords(state.avatars, keyBy(payload.results, '_id')),
    since: latest(state.since, payload.results, 'lastUpdate'),
    status: 'loading-success',
  }));
  restoreSlice(on, 'avatars', initialAvatars);
  resetWithOrganisation(on, initialAvatars);
});
