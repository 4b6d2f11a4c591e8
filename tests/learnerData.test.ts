import { PULL_LESSON_LIST_FROM_DB } from '@meridane/core/state/actionTypes';
import type { Request } from 'playwright-core';
import { expect, test } from 'vitest';
import { openApp } from './openApp';

test('what the login has brought is there without a network, and later only changes are fetched', async () => {
  const { page, server, goOffline, goOnline, restart } = await openApp({ as: 'learner' });
  const home = page.getByRole('tab', { name: 'For me' });
  await home.waitFor();
  await expect.poll(() => server.received('GET /user/managed-user-groups/300/1')).toHaveLength(1);
  // An app that is killed before all lessons are there, and their chapters in its database, asks for all of them again.
  const getSince = () =>
    page.evaluate(() => meridane.getDispatch()((_, getState) => getState().lessonsPrivate.since));
  await expect.poll(getSince).toEqual(expect.any(String));
  await page.evaluate(
    (action) => new Promise<void>((tell) => meridane.getDispatch()({ ...action, onRead: () => tell() })),
    { type: PULL_LESSON_LIST_FROM_DB, lessonIds: [''] } as const,
  );

  await goOffline();
  const isForLessons = (request: Request) => request.url().includes('/user/lessons/private/');
  const unanswered = page.waitForEvent('requestfailed', isForLessons);
  await restart();
  await home.waitFor();
  // The home screen is there before the app asks: the network must not come back in between.
  await unanswered;

  // An app that is running when the network comes back asks by itself.
  await page.evaluate(() => meridane.save());
  await page.goto('about:blank');
  await goOnline();
  await page.goto(server.url);
  await home.waitFor();
  const tracks = server.state.content.tracks
    .filter(({ trackType }) => !trackType)
    .map(({ _id }) => _id)
    .join(',');
  await expect
    .poll(() => server.received('GET /user/lessons/private/200/1').map(({ query }) => query))
    .toEqual([
      { status: 'online', alreadyAccessedTracksIds: '' },
      { status: 'online', alreadyAccessedTracksIds: tracks, since: expect.any(String) },
    ]);
  expect(server.complaints()).toEqual([]);
});
