import { films } from '@meridane/server/content/additions/videos';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { damage } from './damage';
import { untilAllIsDownloaded } from './downloadsOn';
import { drag, touchAgain } from './finger';
import { openLesson } from './lessons';
import { openApp } from './openApp';
import { setVisibility } from './visibility';
import { atLeast, playerIn } from './watching';

const flagsOn = (page: Page) =>
  page.evaluate(() => {
    const { usingMedia, fullScreenOpen } = meridane.getDispatch()(
      (_, getState) => getState().appContextNatif,
    );
    const { orientationLock } = document.documentElement.dataset;
    return { usingMedia: !!usingMedia, fullScreenOpen: !!fullScreenOpen, orientationLock };
  });

async function watch(page: Page) {
  await page.getByRole('tab', { name: 'For me' }).waitFor();
  await openLesson(page, films._id);
  const next = () => page.getByRole('button', { name: 'Next', exact: true }).click();
  return { ...playerIn(page), next };
}

test('a learner watches every kind of video', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  const errors: unknown[] = [];
  page.on('pageerror', (error) => errors.push(error));
  const { videos, press, time, plays, next } = await watch(page);

  await plays(/./);
  expect(await flagsOn(page)).toMatchObject({ usingMedia: true });
  await press('Pause');
  await press('Back 10 seconds');
  await page.getByText('A round of the shop, in half a minute').waitFor();
  expect(await flagsOn(page)).toMatchObject({ usingMedia: false });
  await press('Forward 10 seconds');
  await press('Mute');
  await page.getByText('Counter first, then the delivery').waitFor();
  await expect.poll(videos).toMatchObject([{ currentTime: 10, paused: true, muted: true }]);

  await press('Full Screen');
  await page.getByRole('heading', { name: 'A round of the shop' }).waitFor({ state: 'detached' });
  expect(await flagsOn(page)).toMatchObject({ fullScreenOpen: true, orientationLock: 'landscape' });
  expect(await videos()).toMatchObject([{ currentTime: 10 }]);
  await press('Full Screen');

  // The drag is the bar's, not the pager's.
  await drag(page.getByRole('slider'), { by: 'finger', x: 270 });
  await press('Play');
  await press('Replay');
  await expect.poll(time).toMatch(/^00:0[1-9] \/ 00:35/);
  await expect
    .poll(() => page.getByTestId('video.buttons').evaluate((layer) => Number(layer.style.opacity)))
    .toBeLessThan(0.1);
  await page.getByTestId('video.tapArea').click();
  await expect.poll(videos).toMatchObject([{ paused: false }]);

  await next();
  await page.getByText('00:05', { exact: true }).waitFor();
  await press('Full Screen');
  expect(await flagsOn(page)).toMatchObject({ fullScreenOpen: true, orientationLock: 'portrait' });
  await page.goBack();
  await expect.poll(() => flagsOn(page)).toMatchObject({ fullScreenOpen: false });

  await next();
  await plays(/hosted\/lift-a-box.mp4\?access_token=./);
  // The first touch only shows the button that the second one meets.
  await page.getByTestId('video.tapArea').click();
  await touchAgain(page);
  await expect.poll(videos).toMatchObject([{ paused: true }]);
  for (const address of ['/embed/prune-a-rose?controls=1', '/video/lift-a-box?byline=0']) {
    await next();
    await playerIn(page.frameLocator(`iframe[src*="${address}"]`).locator('body')).plays(/films/);
    expect(await videos()).toEqual([]);
  }

  await next();
  await expect.poll(videos).toMatchObject([{ currentTime: 3, paused: true }]);
  await press('Play');
  await page.getByText('Boxes done. Now the roses.').waitFor();
  expect(await videos()).toMatchObject([{ currentTime: 5, paused: true }]);
  expect(await flagsOn(page)).toMatchObject({ usingMedia: true });
  // Who comes back to the app lets it go on.
  await setVisibility(page, 'hidden');
  await setVisibility(page, 'visible');
  await press('Play');
  await page.getByText('Eleven o’clock, outdoors').waitFor();
  await plays(/prune-a-rose/);
  await press('Replay');
  await expect.poll(time).toMatch(/^00:0[1-7] \/ 00:12/);
  await press('Pause');
  await press('Back 10 seconds');
  await press('Forward 10 seconds');
  await expect.poll(videos).toMatchObject([{ currentTime: 9, paused: true }]);

  for (const _page of [1, 2, 3]) await page.getByRole('button', { name: 'Previous' }).click();
  await press('Full Screen');
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.closeLesson()));
  await expect.poll(videos).toEqual([]);
  await expect
    .poll(() => flagsOn(page))
    .toEqual({
      usingMedia: false,
      fullScreenOpen: false,
      orientationLock: 'portrait',
    });
  expect([...errors, ...server.complaints()]).toEqual([]);
  await close();
});

test('a video plays from its copy; from the network where that is damaged; and again after a failure', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'learner' });
  const copy = () =>
    page.evaluate(() => {
      const { files } = meridane.getDispatch()((_, getState) => getState().offlineFiles);
      return Object.entries(files).find(([url]) => url.endsWith('round-the-shop.mp4'))?.[1].localFileName;
    });
  await expect.poll(copy, { timeout: 60_000 }).toBeDefined();
  await untilAllIsDownloaded(page);
  await goOffline();
  const { videos, press, plays: playsOffline, next } = await watch(page);
  await playsOffline(/^blob:/);
  // As on an iPhone that has been away. The film goes on from its copy, which is whole; the second time on a press.
  const whole = await copy();
  const breakOff = () =>
    page.locator('video').evaluate((film: HTMLVideoElement) => film.setAttribute('src', 'data:video/mp4,'));
  await breakOff();
  await playsOffline(/^blob:/);
  await breakOff();
  await page.getByRole('button', { name: 'Retry' }).click();
  await playsOffline(/^blob:/);
  expect(await copy()).toBe(whole);
  for (const _page of [1, 2, 3, 4, 5]) await next();
  await page.getByRole('heading', { name: 'A morning, cut short' }).waitFor();
  await press('Play');
  await page.getByText('Boxes done. Now the roses.').waitFor();
  await playsOffline(/^blob:/);
  expect(await videos()).toHaveLength(1);

  await page.evaluate(() => meridane.getDispatch()(meridane.actions.closeLesson()));
  await damage(page, [String(await copy())]);
  await goOnline();
  const mend = server.disturb('GET /media/films/round-the-shop.mp4', {
    kind: 'refuse',
    status: 404,
    answer: {},
  });
  await restart();
  const { plays } = await watch(page);
  await page.getByRole('button', { name: 'Retry' }).waitFor();
  expect(await copy()).toBe(whole);
  mend();
  await page.getByRole('button', { name: 'Retry' }).click();
  await plays(/films\/round-the-shop/);
  await expect.poll(copy).not.toBe(whole);
  await close();
});

test('a trimmed player keeps to its range, and a tip’s parts end once', async () => {
  const { page, close } = await openApp({ path: '/gallery/videos', size: 'tablet' });
  const trimmed = playerIn(page.getByTestId('trimmed'));
  await expect.poll(trimmed.videos).toMatchObject([{ currentTime: 5 }]);
  expect(await trimmed.time()).toBe('00:00 / 00:03');
  await trimmed.press('Play');
  await expect.poll(trimmed.time).toBe('00:03 / 00:03');
  await trimmed.press('Twelve seconds more');
  await trimmed.press('Replay');
  await trimmed.press('Forward 10 seconds');
  await expect.poll(trimmed.videos).toMatchObject([{ currentTime: atLeast(15) }]);
  await trimmed.press('Pause');

  const area = page.getByTestId('timeline');
  const { videos, press } = playerIn(area);
  await area.getByRole('button', { name: 'Play', exact: true }).last().click();
  await area.getByText('Now outdoors').waitFor();
  await area.getByText('Ends: 1').waitFor();
  await press('Stop');
  await expect
    .poll(videos)
    .toMatchObject([{ src: expect.stringContaining('lift'), currentTime: 3, paused: true }]);
  await area.getByText('Ends: 1').waitFor();
  await close();
});
