/*
 * Holds the user's notifications by identifier, with their load status and a `since` that is null
 * at the start.
 */
import type { NotificationRecord } from '../../notifications/records';
import type { ById, LoadStatus } from '../status';

export interface UserNotificationsState {
  readonly userNotifications: ById<NotificationRecord>;
  readonly status: LoadStatus;
  readonly since: string | null;
}

export const initialUserNotifications: UserNotificationsState = {
  userNotifications: {},
  status: null,
  since: null,
};
