import {
  addPushTokenListener,
  getDevicePushTokenAsync,
  unregisterForNotificationsAsync,
} from 'expo-notifications';
import type { PushSubscription } from './types';

// Android's token. An iPhone would answer with Apple's here, to which the server can't deliver: see token.ios.ts.

export const readToken = async (): Promise<string | undefined> => (await getDevicePushTokenAsync()).data;

/** The next one that is read is new. */
export const deleteToken = unregisterForNotificationsAsync;

export const watchToken = (listener: (token: string) => void): PushSubscription =>
  addPushTokenListener(({ data }) => listener(data));
