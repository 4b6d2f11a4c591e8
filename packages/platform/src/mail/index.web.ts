import type { Mail } from './types';

export type { Mail };

/** See the phone's module; a page can't tell whether the device has a mail program. */
export async function composeMail({ to, subject }: Mail): Promise<void> {
  location.assign(`mailto:${encodeURIComponent(to)}?subject=${encodeURIComponent(subject)}`);
}
