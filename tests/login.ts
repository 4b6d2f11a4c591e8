import type { RequestPattern } from '@meridane/server/requests';
import type { LearningServer } from '@meridane/server/server';
import type { Page } from 'playwright-core';
import { expect } from 'vitest';

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
export const field = (page: Page, name: string) => page.getByRole('textbox', { name });
export const alert = (page: Page, text: string) => page.getByRole('alert').filter({ hasText: text });
/** The page's own, not the bar at the top of the app. */
export const spinner = (page: Page) =>
  page
    .getByRole('progressbar', { name: 'Loading' })
    .and(page.locator(':not([data-testid="loading.bar"] *)'))
    .filter({ visible: true });
export const expectPage = (page: Page, name: string) =>
  expect.poll(() => page.evaluate(() => meridane.getCurrentRoute()?.name)).toBe(name);

export async function enterAddress(page: Page, address: string): Promise<void> {
  await field(page, 'Email').fill(address);
  await button(page, 'Confirm').click();
}

/** The next requests of a kind, one unless told, wait for their answers until the function that is given is called. */
export function holdBack(server: LearningServer, pattern: RequestPattern, times = 1): () => void {
  let answer = () => {};
  const until = new Promise<void>((resolve) => {
    answer = resolve;
  });
  server.disturb(pattern, { kind: 'delay', until }, times);
  return answer;
}
