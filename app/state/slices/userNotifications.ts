/*
 * Keeps a user's notifications by `_id`, with `since` following their `lastUpdate`. They belong to
 * the user, so the slice is reset with the user and not with the organisation.
 */
import { keyBy } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import { latest } from '@meridane/core/common/order';
import { FETCH_USER_NOTIFICATIONS } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialUserNotifications } from '@meridane/core/state/slices/userNotifications';
import { followStatus, resetWithUser, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const userNotifications = sliceReducer(initialUserNotifications, (on) => {
  followStatus(on, FETCH_USER_NOTIFICATIONS, 'status');
  // `since` is worked out from the value held so far as well as from the answer, so it does not
  // depend on this answer alone.
  on(resolve(FETCH_USER_NOTIFICATIONS), (state, { payload }) => ({
    ...state,
    userNotifications: replaceWith(state.userNotifications, keyBy(payload, '_id')),
    since: latest(state.since, payload, 'lastUpdate'),
    status: 'loading-success',
  }));
  restoreSlice(on, 'userNotifications', initialUserNotifications);
  resetWithUser(on, initialUserNotifications);
});
