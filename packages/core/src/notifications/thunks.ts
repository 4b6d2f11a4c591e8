import { MaxRefresh } from '../requests/refresh';
import { type RequestThunk, requestThunk } from '../requests/request';
import { FETCH_USER_NOTIFICATIONS } from '../state/actionTypes';
import * as endpoints from './endpoints';

type NotificationsThunk = RequestThunk<typeof FETCH_USER_NOTIFICATIONS>;

export const fetchUserNotifications = (): NotificationsThunk =>
  requestThunk(endpoints.fetchUserNotifications(), FETCH_USER_NOTIFICATIONS);

const guard = MaxRefresh(30);

export const refreshUserNotifications = (): NotificationsThunk => (dispatch) =>
  guard(() => dispatch(fetchUserNotifications()));
