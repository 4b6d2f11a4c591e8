import { endpoint, path } from '../requests/endpoint';
import type { NotificationRecord } from './records';

export const fetchUserNotifications = () =>
  endpoint<readonly NotificationRecord[]>('GET', path`{user}/notification-history`);
