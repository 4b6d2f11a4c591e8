/*
 * Keeps the avatars by `_id` and a `since` mark for their fetches. An answer is merged into the
 * avatars held, so one that it does not mention stays. The mark is worked out from its old value
 * and the `lastUpdate` of what arrived.
 */
import { keyBy } from '@meridane/core/common/collection';
import { mergeRecords } from '@meridane/core/common/merge';
import { FETCH_AVATARS } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialAvatars } from '@meridane/core/state/slices/avatars';
import { followStatus, resetWithOrganisation, restoreSlice, sinceAfter } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const avatars = sliceReducer(initialAvatars, (on) => {
  followStatus(on, FETCH_AVATARS, 'status');
  on(resolve(FETCH_AVATARS), (state, { payload }) => ({
    ...state,
    avatars: mergeRecords(state.avatars, keyBy(payload.results, '_id')),
    since: sinceAfter(state.since, payload, 'lastUpdate'),
    status: 'loading-success',
  }));
  restoreSlice(on, 'avatars', initialAvatars);
  resetWithOrganisation(on, initialAvatars);
});
