import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import { readToken, watchToken } from './token';
import type { LocalNotification, PushChannel, PushNotification, PushSubscription } from './types';

export async function requestPermission(): Promise<void> {
  await Notifications.requestPermissionsAsync();
}

/** Nothing in an edition without a push account, or while the service is out of reach. */
export const getToken = (): Promise<string | undefined> => readToken().catch(() => undefined);

export const onTokenRefresh = watchToken;

/** Only Android has channels. */
export async function createChannel({ id, name, description }: PushChannel): Promise<void> {
  if (Platform.OS !== 'android') return;
  const importance = Notifications.AndroidImportance.HIGH;
  await Notifications.setNotificationChannelAsync(id, { name, description, importance });
}

/** The icons are those of the native project: Android's library takes none for a single notification. */
export async function presentLocalNotification(local: LocalNotification): Promise<void> {
  const { title, body, extra, priority, channel } = local;
  if (!title && !body) return;
  await Notifications.scheduleNotificationAsync({
    content: { title, body, priority, data: { extra } },
    trigger: { channelId: channel },
  });
}

function fieldsOf({ request: { content, trigger } }: Notifications.Notification): PushNotification {
  const remote = trigger && 'type' in trigger && trigger.type === 'push' ? trigger : undefined;
  return {
    title: content.title ?? undefined,
    body: content.body ?? undefined,
    // An iPhone has it in the first place, Android in the second.
    extra: remote?.payload?.extra ?? content.data?.extra,
    local_notification: !remote,
  };
}

let lastOpened: string | undefined;

/** The phone keeps the last opening until it is cleared, and may tell the one that started the app twice. */
function takeOpened({ notification }: Notifications.NotificationResponse): PushNotification | undefined {
  Notifications.clearLastNotificationResponse();
  const identity = `${notification.request.identifier} ${notification.date}`;
  if (identity === lastOpened) return undefined;
  lastOpened = identity;
  return { ...fieldsOf(notification), opened_from_tray: true };
}

/** The notification that was opened before anybody listened, as the one that starts the app is. Given once. */
export async function getInitialNotification(): Promise<PushNotification | undefined> {
  const response = Notifications.getLastNotificationResponse();
  return response ? takeOpened(response) : undefined;
}

/** While the app is open, only what it presents itself is shown. */
async function handleNotification(
  notification: Notifications.Notification,
): Promise<Notifications.NotificationBehavior> {
  const shows = !!fieldsOf(notification).local_notification;
  // Without its sound Android shows no banner.
  return { shouldShowBanner: shows, shouldShowList: shows, shouldPlaySound: shows, shouldSetBadge: false };
}

/** Tells of notifications that arrive while the app is open, and of those that are opened. */
export function onNotification(listener: (notification: PushNotification) => void): PushSubscription {
  Notifications.setNotificationHandler({ handleNotification });
  const arrivals = Notifications.addNotificationReceivedListener((arrived) => listener(fieldsOf(arrived)));
  const openings = Notifications.addNotificationResponseReceivedListener((response) => {
    const opened = takeOpened(response);
    if (opened) listener(opened);
  });
  return {
    remove() {
      arrivals.remove();
      openings.remove();
    },
  };
}
