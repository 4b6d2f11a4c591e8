/*
 * Measures in a real browser what is drawn at the rim of a phone screen with a notch, held upright
 * or laid on its side. `hold` sets the insets and the window size together, and the points and
 * limits used afterwards (195, 840, 390, 844) are coordinates of those two sizes, so they have to
 * change with them. Colours are read at points with `colorAt`, and positions come from bounding
 * boxes. Layout, sheets and films settle some time after an action, so most readings are polled
 * rather than taken once.
 */
import { toolDuel } from '@meridane/server/content/additions/battles';
import { tipWithoutQuestion } from '@meridane/server/content/additions/tipsToWatch';
import { films } from '@meridane/server/content/additions/videos';
import { firstSaturday } from '@meridane/server/content/lessons/firstSaturday';
import { openingUp } from '@meridane/server/content/lessons/openingUp';
import type { Locator, Page } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { openLesson, showStartPage } from './lessons';
import { openApp } from './openApp';

/** Gives the page's screen the notch and the controls of a phone that is held upright, or lies on its side. */
async function hold(page: Page, way: 'upright' | 'lying'): Promise<void> {
  // Page has no call of its own for safe area insets, so they are set through the DevTools
  // protocol, which Playwright offers for Chromium alone.
  const phone = await page.context().newCDPSession(page);
  const insets =
    way === 'upright'
      ? { top: 59, bottom: 34, left: 0, right: 0 }
      : { top: 0, bottom: 21, left: 59, right: 59 };
  await phone.send('Emulation.setSafeAreaInsetsOverride', { insets });
  await page.setViewportSize(way === 'upright' ? { width: 390, height: 844 } : { width: 844, height: 390 });
}

/** What fills the screen there. */
const colorAt = (page: Page, y: number, x = 195) =>
  page.evaluate(
    ([x, y]) =>
      document
        .elementsFromPoint(x, y)
        .map((element) => getComputedStyle(element))
        .find(({ backgroundColor, opacity }) => backgroundColor !== 'rgba(0, 0, 0, 0)' && opacity !== '0')
        ?.backgroundColor,
    [x, y] as const,
  );

/**
 * x stays at 195, the middle of the upright width of 390. y = 20 lies within the top inset of 59,
 * and y = 840 within the bottom inset, which begins at 844 - 34 = 810.
 */
const edges = async (page: Page) => [await colorAt(page, 20), await colorAt(page, 840)];

test('pages reach to the edges of the screen in their colour, and a film fills it', async () => {
  const login = await openApp();
  onTestFinished(login.close);
  await hold(login.page, 'upright');
  await login.page.getByRole('button', { name: 'I am not a collaborator' }).waitFor();
  const blue = 'rgb(0, 160, 190)';
  await expect.poll(() => edges(login.page)).toEqual([blue, blue]);

  const { page, close } = await openApp({ as: 'learner' });
  onTestFinished(close);
  await hold(page, 'upright');
  const banner = page.getByTestId('download.banner');
  await banner.waitFor();
  await expect.poll(() => edges(page)).toEqual(['rgb(255, 255, 255)', blue]);
  await page.getByRole('button', { name: /^Menu/ }).click();
  // `colorAt` gives the topmost visible background as it is declared and mixes nothing, so a
  // half-transparent layer reads as rgba(0, 0, 0, 0.5) even over a white page. x = 195 falls on
  // the menu, x = 380 beside it.
  await expect.poll(() => colorAt(page, 20)).toBe(blue);
  // Beside the menu they are as dim as the page.
  await expect.poll(() => colorAt(page, 20, 380)).toBe('rgba(0, 0, 0, 0.5)');
  await page.keyboard.press('Escape');
  await expect.poll(() => colorAt(page, 20, 380)).toBe('rgb(255, 255, 255)');

  await openLesson(page, films._id);
  const film = page.locator('video').first();
  // The film has to be running first: a pause that came before the start would be overtaken by it.
  await expect.poll(() => film.evaluate(({ paused }: HTMLVideoElement) => paused)).toBe(false);
  // While it plays, its buttons come and go.
  await film.evaluate((video: HTMLVideoElement) => video.pause());
  const button = page.getByRole('button', { name: 'Full Screen' });
  await button.click();
  await hold(page, 'lying');
  await expect
    .poll(() => page.getByTestId('video.tapArea').boundingBox())
    .toEqual({ x: 0, y: 0, width: 844, height: 390 });
  expect(await banner.count()).toBe(0);
  // Its controls stay clear of the notch.
  const end = async () => {
    // Without a box the sum is 844 + 0 = 844, which is not below 844 - 59 = 785, so a missing
    // button keeps the poll waiting instead of passing.
    const { x = 844, width = 0 } = (await button.boundingBox()) ?? {};
    return x + width;
  };
  await expect.poll(end).toBeLessThan(844 - 59);

  await button.click();
  await hold(page, 'upright');
  await page.evaluate(
    (cid) => meridane.getDispatch()(meridane.actions.goToViewTip(cid)),
    tipWithoutQuestion.cid,
  );
  await expect.poll(async () => (await edges(page))[0]).toBe('rgb(17, 27, 37)');
});

test('a phone on its side shows what a page is about, and all of its controls', async () => {
  const { page, close } = await openApp({ as: 'learner' });
  onTestFinished(close);
  await page.getByTestId('download.banner').getByRole('button').click();
  await hold(page, 'lying');
  const expectInView = (what: Locator) =>
    expect
      .poll(async () => {
        // A missing box gives y = -1 and counts as out of view. A button at y = 350 with a height
        // of 48 ends at 398, beyond 390, and fails as well. Sideways nothing is checked.
        const { y = -1, height = 0 } = (await what.boundingBox()) ?? {};
        return y >= 0 && y + height <= 390;
      })
      .toBe(true);

  await showStartPage(page, toolDuel);
  const card = page.getByTestId('lessonStart');
  await expectInView(card.getByRole('heading', { name: toolDuel.title }));
  // The heading above must be in view without scrolling, whereas this button need only be
  // reachable by it.
  await card.getByRole('button', { name: 'Start solo mode' }).scrollIntoViewIfNeeded();
  await expectInView(card.getByRole('button', { name: 'Start solo mode' }));
  await page.goBack();

  await openLesson(page, firstSaturday._id);
  await expectInView(page.getByText(firstSaturday.chapters[0].name).last());
  await openLesson(page, openingUp._id);
  await page.getByRole('button', { name: 'Continue' }).click();
  await expectInView(page.getByRole('button', { name: 'Garden' }));
  await expectInView(page.getByRole('button', { name: 'Hardware' }));
});
