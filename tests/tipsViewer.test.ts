/*
 * Plays tips as learners do and checks what reaches the server: viewings with their completion and
 * answers, moods and times. viewerOn gathers the moves in the viewer; viewingOf and timesOf then
 * look up the server's records by the tip's `_id`, while the viewer is opened by `cid`. Much of it
 * happens without network, across restarts or with refused requests, so the server's side is
 * polled for.
 */
import {
  quizzedTip,
  tipOfParts,
  tipWithoutFile,
  tipWithoutQuestion,
  trueOrFalseTip,
} from '@meridane/server/content/additions/tipsToWatch';
import { maya } from '@meridane/server/content/people';
import { moodsOf, viewingsOf } from '@meridane/server/routes/tips';
import { activitiesOf } from '@meridane/server/routes/userActivities';
import type { LearningServer } from '@meridane/server/server';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { logIn, sizes } from '../tools/browser';
import { drag } from './finger';
import { openApp } from './openApp';
import { setVisibility } from './visibility';
import { atLeast, playerIn } from './watching';

/**
 * Repeats until the result is truthy: undefined while the app is still loading and 0 while the
 * store is empty both keep it waiting.
 */
const tipsAreThere = (page: Page) =>
  page.waitForFunction(() =>
    globalThis.meridane?.getDispatch()((_, getState) => Object.keys(getState().tips.tips).length),
  );

function viewerOn(page: Page) {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  return {
    ...playerIn(page),
    button,
    // Starts from a screen with the "For me" tab, so a viewer opened earlier has to be closed
    // first. The tips must be in the store before the jump, or the viewer would not find the tip.
    async open(cid: string) {
      await page.getByRole('tab', { name: 'For me' }).waitFor();
      await tipsAreThere(page);
      await page.evaluate((id) => meridane.getDispatch()(meridane.actions.goToViewTip(id)), cid);
    },
    shows: (position: string) => page.getByText(position, { exact: true }).waitFor(),
    // A negative x moves the finger to the left and asks for the next page, a positive one for the
    // page before.
    swipe: (x: number) => drag(page.getByTestId('tip.cube'), { by: 'finger', x }),
  };
}

/**
 * Gives undefined as long as the server has no viewing of the tip, which a poll takes as a reason
 * to go on.
 */
const viewingOf = (server: LearningServer, { _id }: { readonly _id: string }) =>
  [...viewingsOf(server.state).values()].find(({ _tipsId }) => _tipsId === _id);
/**
 * Not every activity belongs to a tip; reading the field by name gives undefined for the others,
 * and they drop out.
 */
const timesOf = (server: LearningServer, { _id }: { readonly _id: string }) =>
  [...activitiesOf(server.state).values()].filter((activity) => Reflect.get(activity, '_tipsId') === _id);

test('a learner browses, searches and narrows the tips, and a failed refresh changes nothing', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  await page.getByRole('button', { name: 'Show all, Tips' }).click();
  const card = (name: string) => page.getByRole('button', { name, exact: true });
  const pull = async (list: string) => {
    // Counted before the drag, so that one pull must cause exactly one request more: after 3
    // requests the list has to reach 4 and not 5.
    const before = server.received('GET /user/tips').length;
    await drag(page.getByTestId(list).last(), { by: 'finger', y: 90 });
    await expect.poll(() => server.received('GET /user/tips')).toHaveLength(before + 1);
    await page
      .getByRole('progressbar')
      .and(page.getByTestId('pull.indicator'))
      .waitFor({ state: 'detached' });
  };
  await page.getByRole('heading', { name: 'Other' }).waitFor();
  for (const first of ['Where to cut a rose', 'Unload a pallet without a sore back']) {
    // The wheel acts on what lies under the mouse, so each row is hovered before it is scrolled
    // sideways.
    await card(first).hover();
    await page.mouse.wheel(600, 0);
  }
  await expect.poll(() => card('Gloves for thorns').count()).toBe(2);
  await page.getByTestId('tips.catalog').evaluate((list) => {
    list.scrollTop = 0;
  });
  await page.getByRole('heading', { name: 'Customers' }).click();
  // Refuses one refresh. The request still counts for `pull`, and the cards already loaded must
  // stay.
  server.disturb('GET /user/tips', { kind: 'refuse', status: 404, answer: {} }, 1);
  await pull('tips.catalog');
  await card('The morning round').waitFor();

  await page.getByRole('tab', { name: 'Live' }).click();
  await page.getByTestId('tips.cell').first().getByText('Unload a pallet').waitFor();
  await pull('tips.grid');

  await card('Search for tips').click();
  // The search narrows with each letter and ignores case: "M" still finds "Where to cut a rose",
  // "MORN" leaves "The morning round" but not the rose, and "MORNx" finds nothing.
  await page.keyboard.type('M');
  await card('Where to cut a rose').waitFor();
  await page.keyboard.type('ORN');
  await card('The morning round').waitFor();
  expect(await card('Where to cut a rose').count()).toBe(0);
  await page.keyboard.type('x');
  await page.getByText('Oops, we found nothing').waitFor();
  await card('Close').first().click();

  await page.getByRole('tab', { name: 'Catalogue' }).click();
  await card('Show all, Garden').waitFor();
  await page.getByRole('button', { name: /^\d+ tips .*Garden/ }).click();
  await page.getByRole('radio', { name: '#Soil and compost' }).click();
  await card('Seedlings').waitFor();
  expect(await card('Where to cut a rose').count()).toBe(0);
  await pull('tips.grid');
  await card('Seedlings').click();
  await playerIn(page).plays(/water-seedlings/);

  for (const [categoryId, first] of [
    ['others', 'Say hello first'],
    ['unknown', 'Unload a pallet'],
  ]) {
    await page.evaluate(
      (id) => meridane.getDispatch()(meridane.actions.goToViewTipsCategory(id)),
      categoryId,
    );
    await page.getByTestId('tips.grid').last().getByText(first).waitFor();
  }
  expect(server.complaints()).toEqual([]);
  await close();
});

test('the finish page opens only after the answer, and all that is done without network arrives later', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'learner' });
  const { open, button, shows, swipe, plays, videos, press } = viewerOn(page);
  await open(quizzedTip.cid);
  await plays(/round-the-shop/);
  await press('Pause');
  await drag(page.getByRole('slider'), { by: 'finger', x: 120 });
  await page.getByText('Count the till').waitFor();
  await shows('1 / 3');
  // The end of the film is not enough to reach the question; the learner is still on page 1 and no
  // answer is offered.
  expect(await page.getByRole('radio').count()).toBe(0);

  await goOffline();
  await button('Next').click();
  await shows('2 / 3');
  // Leaving the page must stop the film and rewind it, or it would play on behind the question.
  await expect.poll(videos).toMatchObject([{ currentTime: 0, paused: true }]);
  // Neither a swipe nor the button gets past an unanswered question, so the position stays at 2 /
  // 3.
  await swipe(-180);
  await button('Next').click();
  await shows('2 / 3');
  // Chosen but not confirmed: after the restart the viewer is still at the question, and the
  // choice is made once more.
  await page.getByRole('radio', { name: 'The plants' }).click();

  await restart();
  await open(quizzedTip.cid);
  await shows('2 / 3');
  await page.getByRole('radio', { name: 'The plants' }).click();
  await button('Confirm').click();
  await button('Close').first().click();
  await open(quizzedTip.cid);
  // A confirmed answer outlives closing the viewer, which reopens one page further on.
  await shows('3 / 3');
  await page.getByRole('checkbox', { name: 'Like' }).click();
  await page.getByRole('checkbox', { name: 'Useful' }).click();
  await swipe(180);
  await shows('2 / 3');
  // Going back to an answered question is allowed, but the choices are gone, so it cannot be
  // answered twice.
  expect(await page.getByRole('radio').count()).toBe(0);
  await swipe(-180);
  await button('Terminate').click();
  await expect.poll(videos).toEqual([]);

  // Restarting before the network returns proves that the answer, the mood and the times were
  // stored on the device and not just held in memory.
  await restart();
  await goOnline();
  await expect
    .poll(() => viewingOf(server, quizzedTip))
    .toMatchObject({ completion: 100, answers: [{ values: [2], endTimeStamp: atLeast(1) }] });
  // Like was ticked first and Useful second; one mood arrives, because the later one replaces the
  // earlier.
  await expect
    .poll(() => [...moodsOf(server.state).values()])
    .toMatchObject([{ tipId: quizzedTip._id, mood: 'usefull' }]);
  await expect.poll(() => timesOf(server, quizzedTip).length).toBeGreaterThan(1);
  expect(server.complaints()).toEqual([]);
  await close();
});

test('the viewer moves on after a file and after parts, and gets by without a file or a tip', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  const { open, button, shows, press, plays } = viewerOn(page);
  await open(tipWithoutQuestion.cid);
  await plays(/water-seedlings/);
  // Hiding the app must report the time watched so far, since a hidden app may never come back.
  // Terminate later adds a second record rather than changing the first.
  await setVisibility(page, 'hidden');
  await expect.poll(() => timesOf(server, tipWithoutQuestion)).toHaveLength(1);
  await setVisibility(page, 'visible');
  await press('Play');
  await button('Terminate').click();
  await expect.poll(() => timesOf(server, tipWithoutQuestion)).toHaveLength(2);
  await expect.poll(() => viewingOf(server, tipWithoutQuestion)).toMatchObject({ completion: 100 });

  await open(tipOfParts.cid);
  await page.getByText('In the morning').waitFor();
  await press('Play');
  // The second part's text comes up without another press, so the first part has to lead on by
  // itself.
  await page.getByText('And after lunch').waitFor();
  await button('Terminate').click();

  await open(tipWithoutFile.cid);
  // With no file to wait for, the learner can go on at once.
  await button('Next').click();
  await button('Terminate').click();

  await open('corlantatip1');
  await page.getByText('every Monday', { exact: true }).waitFor();
  await shows('1 / 3');
  await button('Close').first().click();

  await open('cnobodyknows');
  await page.getByText('This tip does not seems to be available').waitFor();
  await button('Close').first().click();
  // Closing the notice about an unknown tip has to lead back to a usable screen.
  await page.getByRole('tab', { name: 'For me' }).waitFor();
  await close();
});

test.each([
  { name: 'film', size: 'phone', tip: trueOrFalseTip, plays: /water-seedlings/ },
  { name: 'film of several parts', size: 'tablet', tip: tipOfParts, plays: /lift-a-box/ },
] as const)('a $name that could not be loaded plays after "Retry"', async ({ size, tip, plays }) => {
  const { page, server, close } = await openApp({ size });
  const viewer = viewerOn(page);
  // Nor is there a copy on the device.
  const mend = server.disturb('GET /media/films/*', { kind: 'refuse', status: 503 });
  // Logging in comes after the refusal is set up, so no film can be loaded and kept before the
  // viewer asks for it.
  await logIn(page, maya);
  await viewer.open(tip.cid);
  await viewer.button('Retry').click();
  // While films are refused, a retry must offer the button again instead of leaving the viewer
  // stuck.
  await viewer.button('Retry').waitFor();
  mend();
  await viewer.button('Retry').click();
  // The film of several parts waits for a press after loading, whereas the single film starts on
  // its own.
  if (tip === tipOfParts) await viewer.press('Play');
  await viewer.plays(plays);
  await close();
});

test('a learner who has gone ahead by the time the texts are read is not taken back', async () => {
  // The other learner has answered the question in a test before.
  const { page, close } = await openApp({ as: 'second learner' });
  const { open, button, shows, plays, videos, press } = viewerOn(page);
  // Timers set from here on follow the test's clock, so it must be installed before the viewer
  // opens.
  await page.clock.install();
  await open(quizzedTip.cid);
  await plays(/round-the-shop/);
  await press('Pause');
  await drag(page.getByRole('slider'), { by: 'finger', x: 330 });
  // The clock can only be paused at a time ahead of the page's own; the minute leaves room for the
  // steps before. From here timers stand still until `runFor`.
  await page.clock.pauseAt(Date.now() + 60_000);
  await press('Play');
  await expect.poll(videos).toMatchObject([{ currentTime: 0, paused: true }]);
  await button('Next').click();
  await page.getByRole('radio', { name: 'The plants' }).click();
  await button('Confirm').click();
  await button('Next').first().click();
  await shows('3 / 3');
  // Any move still waiting for its timer fires now. If it took the learner back from page 3,
  // Terminate could not be pressed.
  await page.clock.runFor(10_000);
  await button('Terminate').click();
  await close();
});

test('a tablet follows the same rules, and keeps the page when it is turned', async () => {
  const { page, server, close } = await openApp({ as: 'learner', size: 'tablet' });
  const { open, button, shows, videos } = viewerOn(page);
  // Without `selected` the tab matches in either state, which suits clicks; `true` makes waiting
  // for it a check of the current page.
  const item = (name: string, selected?: boolean) => page.getByRole('tab', { name, selected });
  await open(trueOrFalseTip.cid);
  // The evaluation is pressed too early on purpose: the viewer must stay on the content, and later
  // on the question, until the answer is given.
  await item('Tips evaluation').click();
  await item('Content', true).waitFor();
  // After the video.
  await item('Question', true).waitFor();
  await item('Tips evaluation').click();
  expect(await videos()).toEqual([]);

  await page.setViewportSize({ width: 700, height: 1024 });
  // At a width of 700 the tabs give way to a page position, and the question must still be the
  // current page.
  await shows('2 / 3');
  // The narrow layout holds the film next to the question, but turning the device must not start
  // it.
  await expect.poll(videos).toMatchObject([{ paused: true }]);
  await page.setViewportSize(sizes.tablet);
  await item('Question', true).waitFor();
  await page.getByRole('radio', { name: 'True' }).click();
  // Picking True already gives the verdict; this question has no separate confirmation.
  await page.getByRole('alert').waitFor();
  await item('Tips evaluation').click();
  await button('Terminate').waitFor();
  await expect
    .poll(() => viewingOf(server, trueOrFalseTip))
    .toMatchObject({ completion: 100, answers: [{ values: [0] }] });
  await close();
});
