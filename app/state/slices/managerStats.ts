/*
 * Keeps the answers of three fetches, each with a status field of its own, so that one can be
 * loading while another has its data. Each answer and its success are written in the same step, so
 * the status doesn't report success before the data is there. The two lists are stored by
 * _groupId.
 */
import { keyBy } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import {
  FETCH_MANAGED_USER_STATS,
  FETCH_MANAGED_USERS,
  FETCH_MANAGED_USERS_GLOBAL_STATS,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialManagerStats } from '@meridane/core/state/slices/managerStats';
import { followStatus, resetWithUser, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const managerStats = sliceReducer(initialManagerStats, (on) => {
  followStatus(on, FETCH_MANAGED_USERS_GLOBAL_STATS, 'status');
  on(resolve(FETCH_MANAGED_USERS_GLOBAL_STATS), (state, { payload }) => ({
    ...state,
    globalStats: replaceWith(state.globalStats, keyBy(payload, '_groupId')),
    status: 'loading-success',
  }));
  followStatus(on, FETCH_MANAGED_USERS, 'managedUserListStatus');
  on(resolve(FETCH_MANAGED_USERS), (state, { payload }) => ({
    ...state,
    managedUsers: replaceWith(state.managedUsers, keyBy(payload, '_groupId')),
    managedUserListStatus: 'loading-success',
  }));
  followStatus(on, FETCH_MANAGED_USER_STATS, 'managedUserStatsStatus');
  // There is one slot, not a record by user: the next answer takes the place of this one.
  on(resolve(FETCH_MANAGED_USER_STATS), (state, { payload }) => ({
    ...state,
    managedUserStats: payload,
    managedUserStatsStatus: 'loading-success',
  }));
  restoreSlice(on, 'managerStats', initialManagerStats);
  resetWithUser(on, initialManagerStats);
});
