import { saveFcmToken } from '@meridane/core/notifications/thunks';
import type { Dispatch } from '@meridane/core/state/store';
import { reportException } from '@meridane/platform/crashReporting';
import { isAndroid } from '@meridane/platform/device';
import * as push from '@meridane/platform/push';
import type { LocalNotification, PushChannel, PushNotification } from '@meridane/platform/push/types';
import { reportOwnFault } from '../../../components/state/useRequest';

/** app.json names it too, for the pushes that arrive while the app is closed. */
const CHANNEL: PushChannel = {
  id: 'kavrimo_channel',
  name: 'Kavrimo',
  description: 'Kavrimo',
  priority: 'high',
};

const localCopyOf = (received: PushNotification): LocalNotification => ({
  ...(received.aps ?? received.fcm ?? received),
  channel: CHANNEL.id,
  icon: 'ic_launcher',
  large_icon: 'ic_launcher',
  priority: CHANNEL.priority,
  show_in_foreground: true,
  extra: received.extra,
});

/** Lets pushes come to the device, until the returned function is called. */
export function registerDevice(dispatch: Dispatch): () => void {
  let isRegistering = true;
  const sendToken = (token: string | undefined) => {
    if (token && isRegistering) dispatch(saveFcmToken(token)).subscribe({ error: reportOwnFault });
  };
  push.getToken().then(sendToken);
  const subscription = push.onTokenRefresh(sendToken);
  return () => {
    isRegistering = false;
    subscription.remove();
  };
}

/** Asks for leave to show pushes and tells of each one that the user opens, until the returned function is called. */
export function listenToPushes(onOpen: (opened: PushNotification) => void): () => void {
  let isListening = true;
  const onNotification = (notification: PushNotification) => {
    if (notification.opened_from_tray) onOpen(notification);
    else if (!notification.local_notification && isAndroid()) {
      push.presentLocalNotification(localCopyOf(notification)).catch(reportException);
    }
  };

  push.requestPermission().catch(reportException);
  push.createChannel(CHANNEL).catch(reportException);
  push.getInitialNotification().then((opened) => opened && isListening && onOpen(opened), reportException);
  const subscription = push.onNotification(onNotification);
  return () => {
    isListening = false;
    subscription.remove();
  };
}
