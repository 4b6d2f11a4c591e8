import type { GoogleSettings } from './types';

export const canSignIn = (_settings: GoogleSettings): boolean => true;

export function configure(_settings: GoogleSettings): void {}

export async function checkServices(): Promise<void> {}

/** See the phone's module. The address of the account is typed, for servers that take it on trust. */
export async function signIn(): Promise<unknown> {
  const email = prompt('Google account');
  return email ? { idToken: null, user: { email } } : null;
}
