/*
 * Pairs the notification endpoints with the action types of their requests. Reading, creating,
 * sending and deleting go through requestThunk, a change goes through saveThunk, and the progress
 * of a sending is a local action without a request.
 */
import { requestThunk } from '../../requests/request';
import {
  CREATE_NOTIFICATION,
  DELETE_NOTIFICATION,
  FETCH_ALL_NOTIFICATIONS,
  FETCH_NOTIFICATION_HISTORY,
  FETCH_NOTIFICATION_TARGET_USERS,
  SEND_NOTIFICATION,
  UPDATE_NOTIFICATION,
  UPDATE_NOTIFICATION_SEND_COMPLETION,
} from '../../state/actionTypes';
import type { Thunk } from '../../state/store';
import type { Draft } from '../ids';
import { refreshOf } from '../refresh';
import { saveThunk } from '../saves';
import type { MemberNotification } from './endpoints';
import * as endpoints from './endpoints';

export const fetchNotifications = () =>
  requestThunk(endpoints.fetchAllNotifications(), FETCH_ALL_NOTIFICATIONS);
export const refreshNotifications = refreshOf(fetchNotifications, 30);

/**
 * The notification goes along as originalData, so that the resolved action tells whose history has
 * come.
 */
export const fetchUserNotificationHistory = (notification: MemberNotification) =>
  requestThunk(endpoints.fetchNotificationHistory(notification), FETCH_NOTIFICATION_HISTORY, {
    notification,
  });

/**
 * Here the notification itself is the third argument, not wrapped as { notification } like in the
 * history thunk, so code that reads it finds _id at the top level.
 */
export const fetchNotificationTargetUsers = (notification: MemberNotification) =>
  requestThunk(
    endpoints.fetchNotificationTargetUsers(notification),
    FETCH_NOTIFICATION_TARGET_USERS,
    notification,
  );

export const saveNotification = (ignored: unknown, notification: Draft<MemberNotification>) =>
  requestThunk(endpoints.createNotification(ignored, notification), CREATE_NOTIFICATION);

/**
 * saveThunk takes the record and the function that makes its endpoint, where requestThunk takes a
 * finished endpoint.
 */
export const updateUserNotification = (record: MemberNotification) =>
  saveThunk({ record, endpointOf: endpoints.updateNotification }, UPDATE_NOTIFICATION);

/**
 * Takes the bare id, and the resolved action carries { notificationId } rather than a record.
 */
export const deleteUserNotification = (notificationId: string) =>
  requestThunk(endpoints.deleteNotification(notificationId), DELETE_NOTIFICATION, { notificationId });

export const sendUserNotification = (notification: MemberNotification) =>
  requestThunk(endpoints.sendNotification(notification), SEND_NOTIFICATION, { notification });

/** The server does not tell how far the sending has come: the caller does. */
export const updateSendNotificationCompletion =
  (completion: number, notificationId: string): Thunk =>
  (dispatch) => {
    dispatch({ type: UPDATE_NOTIFICATION_SEND_COMPLETION, completion, notificationId });
  };
