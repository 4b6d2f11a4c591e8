import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { pressTwice } from './finger';
import { openApp } from './openApp';

const widthOf = (page: Page, name: string) =>
  page.getByAltText(name).evaluate((image) => (image instanceof HTMLImageElement ? image.naturalWidth : 0));

test('a button with a quiet period acts once for a double press', async () => {
  const { page } = await openApp({ path: '/gallery/buttons' });
  await pressTwice(page.getByRole('button', { name: 'Pressed: 0' }));
  expect(await page.getByRole('button', { name: /^Pressed/ }).textContent()).toBe('Pressed: 1');
});

test('pictures show their downloaded copy without network, and the remote one when the copy is broken', async () => {
  const { page, goOffline, restart } = await openApp({ path: '/gallery/pictures' });
  await expect.poll(() => widthOf(page, 'Downloaded')).toBeGreaterThan(0);
  await expect.poll(() => widthOf(page, 'Broken copy')).toBeGreaterThan(0);
  await goOffline();
  await restart();
  await expect.poll(() => widthOf(page, 'Downloaded')).toBeGreaterThan(0);
});

test('a picture that could not be loaded starts afresh with another address', async () => {
  const { page } = await openApp({ path: '/gallery/pictures' });
  const picture = page.getByAltText('Another address');
  await picture.waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Change the address' }).click();
  await expect.poll(() => widthOf(page, 'Another address')).toBeGreaterThan(0);
});
