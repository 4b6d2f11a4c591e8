import { reportException } from '@meridane/platform/crashReporting';

const ATTEMPTS = 3;
const PAUSE = 100;

/** What is there could not be read: that is not the same as nothing being there. */
export const UNREAD = Symbol('unread');

/** Retries a read: storage fails now and then, for a moment. */
export async function readAgain<T>(read: () => Promise<T>): Promise<T | typeof UNREAD> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await read();
    } catch (error) {
      if (attempt === ATTEMPTS) {
        reportException(error);
        return UNREAD;
      }
    }
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
  }
}
