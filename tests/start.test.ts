/*
 * Waits for the app's title, checks cross-origin isolation and one edition right of the admin
 * profile, then cuts the network and expects a restart to reach the same title.
 */
import { expect, test } from 'vitest';
import { openApp } from './openApp';

test('the app starts in the edition’s name, and starts again without network', async () => {
  const { page, goOffline, restart } = await openApp();
  // The page has this title only once the start is over.
  const title = () => expect.poll(() => page.title()).toBe('meridane');
  await title();
  expect(await page.evaluate(() => globalThis.crossOriginIsolated)).toBe(true);
  expect(await page.evaluate(() => meridane.console().rights.profiles.admin.editionRights.enabled)).toBe(
    true,
  );
  await goOffline();
  await restart();
  await title();
});
