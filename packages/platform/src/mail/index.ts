import { composeAsync } from 'expo-mail-composer';
import { Linking } from 'react-native';
import type { Mail } from './types';

export type { Mail };

/** Opens an empty mail in the phone's mail app; fails when the phone has none. */
export async function composeMail({ to, subject }: Mail): Promise<void> {
  try {
    await composeAsync({ recipients: [to], subject, body: '', isHtml: true });
  } catch {
    // An iPhone only writes within the app for those who use its own mail app.
    await Linking.openURL(`mailto:${encodeURIComponent(to)}?subject=${encodeURIComponent(subject)}`);
  }
}
