import { FETCH_USER_NOTIFICATIONS } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialUserNotifications } from '@meridane/core/state/slices/userNotifications';
import { followStatus, keyBy, latest, mergeRecords, resetWithUser } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const userNotifications = sliceReducer(initialUserNotifications, (on) => {
  followStatus(on, FETCH_USER_NOTIFICATIONS, 'status');
  on(resolve(FETCH_USER_NOTIFICATIONS), (state, { payload }) => ({
    ...state,
    userNotifications: mergeRecords(state.userNotifications, keyBy(payload, '_id')),
    since: latest(state.since, payload, 'lastUpdate'),
    status: 'loading-success',
  }));
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.userNotifications ? { ...initialUserNotifications, ...payload.userNotifications } : state,
  );
  resetWithUser(on, initialUserNotifications);
});
