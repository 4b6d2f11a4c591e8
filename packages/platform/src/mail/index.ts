import { composeAsync } from 'expo-mail-composer';
import type { Mail } from './types';

export type { Mail };

/** Opens an empty mail in the phone's mail app; fails when the phone has none. */
export async function composeMail({ to, subject }: Mail): Promise<void> {
  await composeAsync({ recipients: [to], subject, body: '', isHtml: true });
}
