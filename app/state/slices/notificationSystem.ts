import { ADD_NOTIFICATION, REMOVE_NOTIFICATION } from '@meridane/core/state/appActionTypes';
import { initialNotificationSystem } from '@meridane/core/state/slices/notificationSystem';
import { LOGINS } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const notificationSystem = sliceReducer(initialNotificationSystem, (on) => {
  on(ADD_NOTIFICATION, ({ notifications }, { notification }) => ({
    notifications: [...notifications, notification],
  }));
  on(REMOVE_NOTIFICATION, (state, { index }) =>
    index in state.notifications
      ? { notifications: state.notifications.filter((_, position) => position !== index) }
      : state,
  );
  // Not at the logout: it may send work that is refused, which its author reads on the login page.
  on(LOGINS, () => initialNotificationSystem);
});
