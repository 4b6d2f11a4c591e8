/*
 * Runs the whole app in a browser against a test server and checks what frames its pages: the side
 * menu, the home screen at several widths, the watch for inactivity, the loading bar and the
 * download banner. Where time matters, the page's clock is installed before the app restarts and
 * is then moved by hand, so no test waits for real seconds. Where loading matters, answers are
 * held back and let go in a chosen order. State is read, and some pages opened, through the app's
 * own global in the page.
 */
import { sampleContent } from '@meridane/server/content/sample';
import type { Content } from '@meridane/server/content/types';
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { holdBack } from './login';
import { openApp } from './openApp';

/**
 * Of these seven, five get into the menu, in this order: main shows as Home and Progression as
 * Progress, the custom ones show their labels, and Settings stays. The unknown name and the hidden
 * item are left out.
 */
const menuItems = [
  { name: 'main' },
  { name: 'Progression' },
  { name: 'Nobody knows this one' },
  { name: 'custom', label: 'Intranet', link: '{media}/pictures/shop.png?outside', _blank: true },
  { name: 'custom', label: 'Handbook', link: '{media}/pictures/shop.png?inside' },
  { name: 'Rankings', hidden: true },
  { name: 'Settings' },
];

const sample = sampleContent();
/**
 * Each configuration is copied with its own design and just the menu replaced, so the sample
 * itself stays unchanged.
 */
const content: Content = {
  ...sample,
  configurations: sample.configurations.map((configuration) => ({
    ...configuration,
    design: { ...configuration.design, menuItems },
  })),
};

const openMenu = (page: Page) => page.getByRole('button', { name: 'Menu' }).click();

test('the side menu is what the organisation made it, and leads to pages and links', async () => {
  const { page, server } = await openApp({ as: 'learner', content });
  await openMenu(page);
  const items = page.getByTestId(/^menu\.item\./);
  await expect
    .poll(() => items.allInnerTexts())
    .toEqual(['Home', 'Progress\n1', 'Intranet', 'Handbook', 'Settings']);
  expect(await page.getByTestId('menu.header').innerText()).toContain('340 pts');

  // Listening starts before the press, or the new window could open unnoticed.
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Intranet' }).click();
  const outside = await opened;
  expect(outside.url()).toContain('?outside');
  // A page in the background moves at a snail's pace.
  await outside.close();
  await page.getByRole('button', { name: 'Handbook' }).click();
  await page.getByText('?inside').waitFor();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();

  await page.getByRole('button', { name: /^Progress/ }).click();
  await page.getByRole('heading', { name: 'Progress' }).first().waitFor();
  await openMenu(page);
  await page.getByRole('button', { name: 'Home' }).click();
  await page.getByRole('tab', { name: 'For me' }).waitFor();
  // The same page, opened from within the app.
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToDrawerPage('Progression')));
  // Opened by an action rather than from the menu, the page offers a way back, which leads to the
  // home again.
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('tab', { name: 'For me' }).waitFor();
  expect(server.complaints()).toEqual([]);
});

test('the home screen follows the window, and asks for news only while it is in view', async () => {
  const { page, server, restart } = await openApp({ as: 'learner' });
  await page.getByRole('tab', { name: 'Explore' }).click();
  await page.setViewportSize({ width: 1200, height: 800 });
  await page.getByRole('searchbox', { name: 'Search' }).waitFor();
  expect(await page.getByRole('tab', { name: 'Explore' }).getAttribute('aria-selected')).toBe('true');
  // The search field belongs to the wider layout: it is there at 1200 pixels and gone at 1024, and
  // the chosen tab outlives the change.
  await page.setViewportSize({ width: 1024, height: 800 });
  await page.getByRole('searchbox', { name: 'Search' }).waitFor({ state: 'detached' });

  await page.clock.install();
  // The home asks once when it opens; that request is out of the way before the others are counted. The app that ends
  // here may ask, too.
  const first = page.waitForEvent('domcontentloaded').then(() => page.waitForResponse(/timeline-actions/));
  await restart();
  await first;
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToRankings()));
  await page.getByRole('heading', { name: 'Rankings' }).first().waitFor();
  const asked: URL[] = [];
  page.on('request', (request) => {
    const url = new URL(request.url());
    if (url.pathname.includes('/timeline-actions')) asked.push(url);
  });
  // A whole minute passes on another page, and the home, out of view, must not ask once.
  await page.clock.fastForward(60_000);
  expect(asked).toEqual([]);

  server.disturb('GET /user/timeline-actions', { kind: 'refuse', status: 500 }, 1);
  await page.goBack();
  await expect.poll(() => asked.length).toBe(1);
  // The pause begins only when the answer is there.
  const afterPause = async () => {
    // Time moves on just while the second request is missing, 15 seconds with each poll. Until
    // then this returns undefined, which fails the match and makes the poll try again.
    if (asked.length < 2) await page.clock.fastForward(15_000);
    return asked[1] && Object.fromEntries(asked[1].searchParams);
  };
  await expect.poll(afterPause).toMatchObject({ limit: '25', firstId: expect.any(String) });
  expect(server.complaints()).toEqual([]);
});

test('who touches nothing for half a minute counts as inactive', async () => {
  const { page, restart } = await openApp({ as: 'learner' });
  await page.clock.install();
  await restart();
  // Dispatching a function returns what that function returns, which serves here to read the
  // state.
  const isActive = () =>
    page.evaluate(() => meridane.getDispatch()((_, getState) => getState().appContextNatif.userIsActive));
  await page.getByRole('tab', { name: 'For me' }).waitFor();
  expect(await isActive()).toBe(false);
  await page.getByRole('tab', { name: 'Feed' }).click();
  expect(await isActive()).toBe(true);
  await page.clock.fastForward(20_000);
  await page.keyboard.press('Tab');
  await page.clock.fastForward(20_000);
  // Forty seconds have passed since the press on the tab but twenty since the key, so the key has
  // started the count anew. Ten more make thirty, and the user counts as inactive.
  expect(await isActive()).toBe(true);
  await page.clock.fastForward(10_000);
  await expect.poll(isActive).toBe(false);
});

test('a bar shows that data is loading, and a banner how far the downloads are', async () => {
  const { page: login, server } = await openApp();
  await login.getByRole('button', { name: 'I am a collaborator' }).waitFor();
  expect(await login.getByTestId('loading.bar').count()).toBe(0);

  // All three holds are in place before the learner's app opens, so its first requests already
  // meet them.
  const releaseTips = holdBack(server, 'GET /user/tips', Number.POSITIVE_INFINITY);
  const releasePictures = holdBack(server, 'GET /media/pictures/*', Number.POSITIVE_INFINITY);
  const releaseFilms = holdBack(server, 'GET /media/films/*', Number.POSITIVE_INFINITY);

  const { page, goOffline, goOnline } = await openApp({ as: 'learner' });
  const bar = page.getByTestId('loading.bar');
  await bar.waitFor();
  releaseTips();
  await bar.waitFor({ state: 'detached' });

  const banner = page.getByText('Video and image download in progress');
  await banner.waitFor();
  // It takes its room from the menu and from every page: their feet would else be out of reach without network.
  const expectClear = async (what: Locator) => {
    const edge = (await page.getByTestId('download.banner').boundingBox())?.y ?? 0;
    const foot = async () => {
      // Something without a box counts as ending one pixel below the edge, so the poll goes on
      // instead of passing for an element that isn't there.
      const { y, height } = (await what.boundingBox()) ?? { y: edge, height: 1 };
      return y + height;
    };
    await expect.poll(foot).toBeLessThanOrEqual(edge);
  };
  await openMenu(page);
  await expectClear(page.getByRole('button', { name: 'Support request' }));
  await page.getByRole('button', { name: 'Home' }).click();
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToViewTipsPage()));
  await expectClear(page.getByRole('button', { name: 'New tip' }));

  // Without network it would stand still.
  await goOffline();
  await banner.waitFor({ state: 'detached' });
  // The films stay held back, so there is still something to download when the network returns and
  // the banner must show again.
  releasePictures();
  await goOnline();
  await banner.waitFor();
  // The banner can be dismissed while the download is still going on, as the films are let go
  // after this.
  await page.getByTestId('download.banner').getByRole('button').click();
  await banner.waitFor({ state: 'detached' });
  releaseFilms();
});
