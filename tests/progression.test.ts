/*
 * Checks the progress page, the ladder of levels and the congratulation on a new level, each
 * against what the server has received or holds. The tests share one server, which the first of
 * them starts with `celebrates`, so that new levels are congratulated. The last test empties the
 * badge rules and levels of that server and must therefore stay last. Points are changed on the
 * device alone, and any fetch of the profile sets them back to the server's.
 */
import { UPDATE_USER_PROFILE } from '@meridane/core/state/actionTypes';
import { startAction } from '@meridane/core/state/lifecycle';
import { beginner } from '@meridane/server/content/additions/teams';
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { logIn, sizes } from '../tools/browser';
import { drag } from './finger';
import { openApp } from './openApp';
import { dataFetched } from './settings';

const READ = 'POST /user/badges/*/read';
const CELEBRATED = 'POST /users/last-avatar';

/**
 * `exact` applies to a string; a pattern decides for itself how much of the name it covers.
 * `first` keeps Playwright from failing when several buttons match.
 */
const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true }).first();
const content = (page: Page) => page.getByTestId('progression.content');
/**
 * Gives an assertion that reads the headings anew until it holds, so the caller has to add a
 * matcher and await it.
 */
const titles = (page: Page) => expect.poll(() => content(page).getByRole('heading').allInnerTexts());
/**
 * Text contents are joined without a space, which is why a figure reads "340points".
 */
const figures = (page: Page) => expect.poll(() => page.getByTestId('progression.figure').allTextContents());
const congratulation = (page: Page) => page.getByRole('dialog', { name: /^Congratulations/ });

async function openProgress(page: Page) {
  await button(page, /^Menu/).click();
  await button(page, /^Progress/).click();
  await content(page).waitFor();
}

/**
 * The action is built in the test and copied into the page, so it has to be plain data. The server
 * does not learn of these points.
 */
const setPoints = (page: Page, points: number) =>
  page.evaluate((action) => meridane.getDispatch()(action), startAction(UPDATE_USER_PROFILE, { points }));

test('the page shows what the device holds, and the server hears later what was seen', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({
    as: 'learner',
    celebrates: true,
  });
  await dataFetched(page);
  // The home page has to be filled before the network goes, because from then on the app can show
  // only what the device has kept.
  await page.getByText('Capsules in progress').first().waitFor();
  await goOffline();
  await openProgress(page);
  await titles(page).toEqual(['My progress', 'My badges', 'My certifications']);
  await figures(page).toEqual(['340points', expect.stringMatching(/^\d+Completed capsules$/)]);
  await content(page).getByText('Maya Lindqvist').waitFor();
  await page
    .getByTestId('progression.category')
    .filter({ hasText: /Safety.*Level: Apprentice/ })
    .waitFor();
  await button(page, 'Hat trick, Not earned yet').waitFor();
  // Counted without waiting, which is enough here: the badges and certifications are already
  // drawn.
  expect(await content(page).getByText('Forklift licence').count()).toBe(0);
  await button(page, 'Safety at work').click();
  await page.getByRole('dialog').getByText('Certificate').waitFor();
  // Going back closes the detail and stays on the progress page.
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  // The read mark is confirmed while a detail is open.
  await restart();
  await openProgress(page);
  await button(page, 'Every day').click();
  const detail = page.getByRole('dialog').getByText('Come back on the next day');
  await detail.waitFor();
  await goOnline();
  // Exactly one request, and it was accepted: the mark made offline has outlived the restart and
  // was not sent twice.
  await expect.poll(() => server.received(READ).map(({ status }) => status)).toEqual([200]);
  // A dispatched function gets `getState` and its result comes back, which makes this a way to
  // read the store from outside.
  await page.waitForFunction(() =>
    meridane.getDispatch()((_, getState) =>
      Object.values(getState().badges.badgesCustom).every((badge) => badge.acknowledged),
    ),
  );
  // Does not wait, so it tells whether the detail has stayed open through the change of the badges
  // beneath it.
  expect(await detail.isVisible()).toBe(true);
  await button(page.getByRole('dialog'), 'Close').click();
  await detail.waitFor({ state: 'detached' });
  expect(server.complaints()).toEqual([]);
  await close();
});

test('the ladder opens at the own level; a new level waits for it, and is celebrated once', async () => {
  const { page, server, restart, close } = await openApp({ as: 'learner', celebrates: true });
  const ladder = page.getByRole('dialog', { name: 'My avatar' });
  const levels = () => expect.poll(() => ladder.getByRole('heading').allInnerTexts());
  await page.setViewportSize(sizes.desktop);
  await button(page, /^My avatar/).click();
  await button(ladder, 'Next').click();
  await ladder.getByTestId('levels.card').filter({ hasText: '350 pts' }).getByLabel('Close').click();
  await ladder.waitFor({ state: 'detached' });
  await page.setViewportSize(sizes.phone);
  // Opened again, the ladder stands at the own level and not at the card of 350 points where it
  // was closed.
  await button(page, /^My avatar/).click();
  // The level above is there too, under its lock.
  await levels().toEqual(['Nestling', 'Fledgling']);
  await ladder.getByText('340 pts').waitFor();
  await drag(page.getByTestId('levels.ladder'), { by: 'finger', x: 160, y: 0 });
  await levels().toEqual(['Hatchling', 'Nestling', 'Fledgling']);

  await page.setViewportSize(sizes.desktop);
  await button(ladder, 'Previous').click();
  await button(ladder, 'Previous').click();
  await levels().toEqual(['Egg', 'Hatchling']);
  // "Egg" is the lowest level, so there is nothing before it.
  expect(await button(ladder, 'Previous').isDisabled()).toBe(true);
  await page.setViewportSize(sizes.phone);

  server.disturb(CELEBRATED, { kind: 'refuse', status: 500 });
  // The server's profile would take the points back.
  await dataFetched(page);
  await setPoints(page, 600);
  // The ladder is still open, and the congratulation has to wait until the press below closes it.
  expect(await congratulation(page).count()).toBe(0);
  await page.mouse.click(195, 40);
  await congratulation(page).getByRole('heading', { name: 'Scout' }).waitFor();
  await congratulation(page).getByText('600 pts').waitFor();
  await button(page, 'Continue').click();
  // A press beside the congratulation right after "Continue", while it may still be closing.
  await page.mouse.click(195, 90);
  await congratulation(page).waitFor({ state: 'detached' });
  await expect.poll(() => server.received(CELEBRATED).map(({ body }) => body)).toEqual([{ points: 600 }]);

  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await restart();
  // The server's profile has replaced the device's.
  await page.getByTestId('home.content').getByText('340 pts').waitFor();
  // On the device the points rise from 340 past Scout again, but that level was celebrated before
  // the restart, even though the server refused to note it. 800 reaches a level that is new.
  await setPoints(page, 700);
  expect(await congratulation(page).count()).toBe(0);
  await setPoints(page, 800);
  await congratulation(page).getByTestId('levels.confetti').waitFor();
  await page.goBack();
  await congratulation(page).waitFor({ state: 'detached' });
  await close();
});

test('without badges, rules and levels the page still has its summary and a hint', async () => {
  const { page, server, close } = await openApp();
  // Emptied before the login, so that the app never receives them for this person.
  server.state.content.badgeRules.length = 0;
  server.state.content.avatars.length = 0;
  await logIn(page, beginner);
  await openProgress(page);
  await content(page)
    .getByText(/^Complete and validate at least one capsule/)
    .waitFor();
  await titles(page).toEqual(['My progress']);
  // Zero takes the singular: "0point" beside the "340points" above.
  await figures(page).toEqual(['0point', '0Completed capsule']);
  await close();
});
