import { clearLastNotificationResponse, dismissAllNotificationsAsync } from 'expo-notifications';
import { deleteToken } from './token';

/**
 * Takes away the pushes that the phone still shows, and the token to which more would come. Fails while the push service
 * is out of reach.
 */
export async function forgetUser(): Promise<void> {
  clearLastNotificationResponse();
  await dismissAllNotificationsAsync();
  await deleteToken();
}
