import { expect, test } from 'vitest';
import { openApp } from './openApp';

test('the app starts, and starts again without network', async () => {
  const app = await openApp();
  await app.page.getByText('Meridane').first().waitFor();
  expect(await app.page.evaluate(() => globalThis.crossOriginIsolated)).toBe(true);
  await app.goOffline();
  await app.restart();
  await app.page.getByText('Meridane').first().waitFor();
});
