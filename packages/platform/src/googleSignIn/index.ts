import { GoogleSignin } from '@react-native-google-signin/google-signin';
import { Platform } from 'react-native';
import type { GoogleSettings } from './types';

/** The client that the iPhone's native project is made for. With any other one the sign-in would end the app. */
const IOS_CLIENT = process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT;

export function configure({ scopes, ...settings }: GoogleSettings): void {
  if (Platform.OS === 'ios' && (!IOS_CLIENT || settings.iosClientId !== IOS_CLIENT)) {
    throw new Error('This app was not built for the Google client of its organisation');
  }
  GoogleSignin.configure({ ...settings, ...(scopes && { scopes: [...scopes] }) });
}

/** Fails on a phone that lacks the services which the sign-in needs. */
export async function checkServices(): Promise<void> {
  await GoogleSignin.hasPlayServices();
}

/** Lets the user pick an account. Gives what is known of the user, to be handed on as it is; null for a cancelled one. */
export async function signIn(): Promise<unknown> {
  const { data } = await GoogleSignin.signIn();
  return data;
}
