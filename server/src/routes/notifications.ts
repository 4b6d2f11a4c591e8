/*
 * Returns to an account the stored notifications that carry its id.
 */
import { route } from '../route';

export const notificationRoutes = [
  route('GET', { path: '{user}/notification-history' }, ({ state, account }) =>
    state.content.notifications.filter(({ _userId }) => _userId === account._id),
  ),
];
