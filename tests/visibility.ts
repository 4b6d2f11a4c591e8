import type { Page } from 'playwright-core';

/** Sends the app to the background, or brings it back. */
export const setVisibility = (page: Page, value: DocumentVisibilityState) =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, value);

const putClockForward = (page: Page, seconds: number) =>
  page.evaluate((time) => {
    const { now } = Date;
    Date.now = () => now() + time;
  }, 1000 * seconds);

/** The app is away for so long, and its timers rest meanwhile. */
export async function comeBackAfter(page: Page, seconds: number) {
  await setVisibility(page, 'hidden');
  await putClockForward(page, seconds);
  await setVisibility(page, 'visible');
}
