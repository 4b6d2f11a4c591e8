import type { Request } from 'playwright-core';
import { expect, test } from 'vitest';
import { openApp } from './openApp';

test('what the login has brought is there without a network, and later only changes are fetched', async () => {
  const { page, server, goOffline, goOnline, restart } = await openApp({ as: 'learner' });
  const home = page.getByRole('tab', { name: 'For me' });
  await home.waitFor();
  await expect
    .poll(() => server.received('GET /user/managed-user-groups/300/1'), { timeout: 15_000 })
    .toHaveLength(1);
  await page.waitForLoadState('networkidle');

  await goOffline();
  const isForLessons = (request: Request) => request.url().includes('/user/lessons/private/');
  const unanswered = page.waitForEvent('requestfailed', isForLessons);
  await restart();
  await home.waitFor();
  // The home screen is there before the app asks: the network must not come back in between.
  await unanswered;

  await goOnline();
  await restart();
  await home.waitFor();
  const tracks = server.state.content.tracks.map(({ _id }) => _id).join(',');
  await expect
    .poll(() => server.received('GET /user/lessons/private/200/1').map(({ query }) => query), {
      timeout: 15_000,
    })
    .toEqual([
      { status: 'online', alreadyAccessedTracksIds: '' },
      { status: 'online', alreadyAccessedTracksIds: tracks, since: expect.any(String) },
    ]);
  expect(server.complaints()).toEqual([]);
}, 60_000);
