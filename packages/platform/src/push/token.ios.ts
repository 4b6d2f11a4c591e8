import { TurboModuleRegistry } from 'react-native';
import type { PushSubscription } from './types';

type Firebase = typeof import('@react-native-firebase/messaging');

/** It is linked only in an edition that has a push account, and would throw when it is loaded in another. */
const loadFirebase = (): Firebase | undefined =>
  TurboModuleRegistry.get('NativeRNFBTurboMessaging')
    ? require('@react-native-firebase/messaging')
    : undefined;

export async function readToken(): Promise<string | undefined> {
  const firebase = loadFirebase();
  return firebase?.getToken(firebase.getMessaging());
}

/** The next one that is read is new. */
export async function deleteToken(): Promise<void> {
  const firebase = loadFirebase();
  await firebase?.deleteToken(firebase.getMessaging());
}

export function watchToken(listener: (token: string) => void): PushSubscription {
  const firebase = loadFirebase();
  const stop = firebase?.onTokenRefresh(firebase.getMessaging(), listener);
  return { remove: () => stop?.() };
}
