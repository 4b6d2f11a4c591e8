import { GoogleSignin } from '@react-native-google-signin/google-signin';
import { Platform } from 'react-native';
import type { GoogleSettings } from './types';

/** The client that the iPhone's native project is made for. With any other one the sign-in would end the app. */
const IOS_CLIENT = process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT;

/** Whether the sign-in can begin. An iPhone's needs both clients. */
export const canSignIn = ({ webClientId, iosClientId }: GoogleSettings): boolean =>
  Platform.OS !== 'ios' || (!!webClientId && !!IOS_CLIENT && iosClientId === IOS_CLIENT);

export function configure({ scopes, ...settings }: GoogleSettings): void {
  GoogleSignin.configure({ ...settings, ...(scopes && { scopes: [...scopes] }) });
}

/** Fails on a phone that lacks the services which the sign-in needs. */
export async function checkServices(): Promise<void> {
  await GoogleSignin.hasPlayServices();
}

/** Lets the user pick an account. Gives what is known of the user, to be handed on as it is; null for a cancelled one. */
export async function signIn(): Promise<unknown> {
  // Else Android takes the account of the last sign-in, whoever holds the phone now.
  await GoogleSignin.signOut();
  const { data } = await GoogleSignin.signIn();
  return data;
}
