/*
 * Describes the HTTP calls for the member's notifications, all below member/me/notifications.
 * Nothing is sent here: the notification thunks pass these descriptions on to requestThunk or
 * saveThunk.
 */
import { path } from '../../requests/endpoint';
import { memberEndpoint } from '../endpoint';
import type { Draft, Identified, Opaque } from '../ids';

/** What the member writes to learners. */
export type MemberNotification = Opaque;

export const fetchAllNotifications = () =>
  memberEndpoint<readonly MemberNotification[]>('GET', path`member/me/notifications`);
export const getNotifications = fetchAllNotifications;

/**
 * Only _id is read, so a whole notification can be passed, as the thunks do.
 */
export const fetchNotificationHistory = ({ _id }: Identified) =>
  memberEndpoint('GET', path`member/me/notifications/${_id}/history`);

export const fetchNotificationTargetUsers = ({ _id }: Identified) =>
  memberEndpoint('GET', path`member/me/notifications/${_id}/target-users`);

/**
 * The first argument is not used, but it holds its place: the notification must come second.
 */
export const createNotification = (_ignored: unknown, notification: Draft<MemberNotification>) =>
  memberEndpoint<MemberNotification>('POST', path`member/me/notifications`, { json: notification });

/**
 * The _id goes into the path, and the whole record, _id included, is the body.
 */
export const updateNotification = (notification: MemberNotification) =>
  memberEndpoint<MemberNotification>('PUT', path`member/me/notifications/${notification._id}/`, {
    json: notification,
  });

export const deleteNotification = (notificationId: string) =>
  memberEndpoint('DELETE', path`member/me/notifications/${notificationId}/`);

export const sendNotification = ({ _id }: Identified) =>
  memberEndpoint('PUT', path`member/me/notifications/${_id}/send`);
