import { GoogleSignin } from '@react-native-google-signin/google-signin';
import type { GoogleSettings } from './types';

export function configure({ scopes, ...settings }: GoogleSettings): void {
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
