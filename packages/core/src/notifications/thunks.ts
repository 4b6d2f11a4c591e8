import { mergeMap } from 'rxjs';
import { fetchUserDiscussions } from '../discussions/thunks';
import { type RequestThunk, requestThunk } from '../requests/request';
import { updateFcmToken } from '../session/endpoints';
import { FETCH_USER_NOTIFICATIONS, SAVE_FCM_TOKEN } from '../state/actionTypes';
import * as endpoints from './endpoints';

type NotificationsThunk = RequestThunk<typeof FETCH_USER_NOTIFICATIONS>;

export const fetchUserNotifications = (): NotificationsThunk =>
  requestThunk(endpoints.fetchUserNotifications(), FETCH_USER_NOTIFICATIONS);

export const refreshUserNotifications = fetchUserNotifications;

/** The user's discussions, and once they have come the notifications. */
export const refreshInbox = (): NotificationsThunk => (dispatch) =>
  dispatch(fetchUserDiscussions()).pipe(mergeMap(() => dispatch(refreshUserNotifications())));

/** Lets the server send push messages to this device. */
export const saveFcmToken = (token: string): RequestThunk<typeof SAVE_FCM_TOKEN> =>
  requestThunk(updateFcmToken(token), SAVE_FCM_TOKEN, { token });
