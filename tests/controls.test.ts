/*
 * Checks buttons and pictures in the app's gallery: that a double press counts once, and where a
 * picture comes from when the network or its copy fails. A picture counts as shown when its
 * natural width is above zero, as the browser gives that only to one it could decode. Failed
 * pictures are taken off the page, so `detached` stands for a failure.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { pressTwice } from './finger';
import { openApp } from './openApp';

/**
 * Gives 0 when something other than an image bears the text, so the poll goes on and doesn't
 * throw.
 */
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
  // The restart empties the screen, so the picture has to come from the copy on the device.
  await goOffline();
  await restart();
  await expect.poll(() => widthOf(page, 'Downloaded')).toBeGreaterThan(0);
});

test('pictures that could not be loaded come once the network is back', async () => {
  const { page, server, goOffline, goOnline } = await openApp({ path: '/gallery/buttons' });
  await goOffline();
  await page.goto(`${server.url}/gallery/pictures`);
  await page.getByRole('button', { name: 'Change the address' }).waitFor();
  // The failure has to be seen before the network returns; otherwise a picture that was merely
  // slow would pass too.
  await page.getByAltText('From the network').waitFor({ state: 'detached' });
  await goOnline();
  await expect.poll(() => widthOf(page, 'From the network')).toBeGreaterThan(0);
});

test('a picture that could not be loaded starts afresh with another address', async () => {
  const { page } = await openApp({ path: '/gallery/pictures' });
  const picture = page.getByAltText('Another address');
  await picture.waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Change the address' }).click();
  await expect.poll(() => widthOf(page, 'Another address')).toBeGreaterThan(0);
});

test('an answer whose picture can’t be loaded is known by its name', async () => {
  const { page, server } = await openApp();
  server.disturb('GET /media/pictures/*', { kind: 'refuse', status: 404 });
  // Two galleries with two question types each make four cases, and in each the name stands in for
  // the picture.
  for (const gallery of ['questions', 'feedback']) {
    await page.goto(`${server.url}/gallery/${gallery}`);
    for (const [type, name] of [
      ['multiple, pictures', 'secateurs'],
      ['swipecards', 'Secateurs'],
    ]) {
      await page.getByText(type, { exact: true }).first().scrollIntoViewIfNeeded();
      await page.getByText(name, { exact: true }).first().waitFor();
    }
  }
});
