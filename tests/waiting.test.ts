/*
 * Checks that a page whose data is still on its way shows a spinner and not the text for an empty
 * list. Each test has chosen requests held back, visits the pages that need them, and then frees
 * the answers to see the real content or, for tips, the now justified empty text. The spinner is
 * awaited before each count, because a count reads the page at once and would also find nothing on
 * a page that is not drawn yet.
 */
import { aRoom } from '@meridane/server/content/additions/decorating';
import { drills } from '@meridane/server/content/lessons/drills';
import { roses } from '@meridane/server/content/lessons/roses';
import type { RequestPattern } from '@meridane/server/requests';
import type { Page } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { openLesson, showStartPage, tab } from './lessons';
import { spinner } from './login';
import { openApp } from './openApp';
import { button } from './quizzes';

/** Opens the app on a server that keeps these answers back. */
async function openWithout(as: string, ...patterns: readonly RequestPattern[]) {
  // The first opening serves only to get hold of the server, so that the delays are in place
  // before the second one sends its first requests. This relies on both openings using the same
  // server.
  const { server, close } = await openApp();
  await close();
  // A promise runs its executor at once, so this is the real resolver before anything can call it.
  let release = () => {};
  const until = new Promise<void>((resolve) => {
    release = resolve;
  });
  // The patterns share one promise, so a single release frees them together.
  const ends = patterns.map((pattern) => server.disturb(pattern, { kind: 'delay', until }));
  const { page, close: end } = await openApp({ as });
  // Frees the held requests even when a test fails before its own answer; resolving a second time
  // does nothing.
  onTestFinished(async () => {
    release();
    await end();
  });
  return {
    page,
    server,
    answer: () => {
      for (const forget of ends) forget();
      release();
    },
  };
}

const go = (page: Page, name: 'Progression' | 'BattleList') =>
  page.evaluate((name) => meridane.getDispatch()(meridane.actions.goToDrawerPage(name)), name);

test('no page claims that there is nothing while the answer is on its way', async () => {
  const { page, answer } = await openWithout(
    'second learner',
    'GET /user/lessons/*/scores',
    'GET /user/lessons/*/comments',
    'GET /user/lessons/catalog/*/*',
    'GET /member/badges/*/*',
  );
  await showStartPage(page, roses);
  await tab(page, 'Ranking').click();
  await spinner(page).waitFor();
  expect(await page.getByText('You are the first person').count()).toBe(0);
  await page.goBack();

  await page.evaluate((_id) => meridane.getDispatch()(meridane.actions.goToTrack({ _id })), aRoom._id);
  await page.getByRole('heading', { name: aRoom.title }).waitFor();
  await spinner(page).waitFor();
  expect(await page.getByText('This track is empty').count()).toBe(0);

  await go(page, 'Progression');
  await spinner(page).waitFor();
  expect(await page.getByText('Complete and validate at least one capsule').count()).toBe(0);

  // The earlier holds are still in force here, since the one answer below ends them all. The
  // progress bar is sought inside the dialog, so that a spinner on the page behind cannot pass for
  // it.
  await openLesson(page, drills._id);
  await button(page, 'Discussions').click();
  await page.getByRole('dialog').getByRole('progressbar').waitFor();
  answer();
  await page.getByRole('dialog').getByText('Which drill do you recommend').waitFor();
});

test('battles wait for their lessons', async () => {
  const { page, answer } = await openWithout('learner', 'GET /user/lessons/private/*/*');
  await go(page, 'BattleList');
  await spinner(page).waitFor();
  expect(await page.getByText('You no longer have access to this capsule').count()).toBe(0);
  await tab(page, 'Completed').click();
  await spinner(page).waitFor();
  expect(await page.getByText('Find your past battles here.').count()).toBe(0);
  answer();
  await page.getByText('Ivo Kessler').filter({ visible: true }).waitFor();
});

test('a firm without tips says so once that is known', async () => {
  const { page, server, answer } = await openWithout('learner', 'GET /user/tips');
  const { tips } = server.state.content;
  // Empties the server's own array in place and keeps what was in it, so that the cleanup can put
  // the same tips back into the same array.
  const all = tips.splice(0);
  onTestFinished(() => void tips.push(...all));
  await page.getByRole('tab', { name: 'For me' }).waitFor();
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToViewTipsPage()));
  await spinner(page).waitFor();
  expect(await page.getByText('No tips yet').count()).toBe(0);
  answer();
  await page.getByText('No tips yet').waitFor();
});

test.each([
  ["the learner's own lessons", 'GET /user/lessons/private/*/*'],
  ['what they have done', 'GET /user/active-lessons/*/*'],
] as const)('the home says that it waits for %s', async (_what, pattern) => {
  const { page, answer } = await openWithout('learner', pattern);
  const recommended = page.getByTestId('home.recommended');
  await page.getByText('Most viewed').waitFor();
  await spinner(page).first().waitFor();
  await recommended.getByRole('progressbar', { name: 'Loading' }).waitFor();
  expect(await recommended.getByText('remaining').count()).toBe(0);
  // Read once while the answer is held and once after the last spinner has gone, as only then can
  // no late block still push the first one aside.
  const firstBlock = () => page.getByTestId('home.carousel').getByRole('button').first().innerText();
  const before = await firstBlock();
  answer();
  await page.getByText('4 capsules in progress').waitFor();
  await recommended.getByText('remaining').first().waitFor();
  await expect.poll(() => spinner(page).count()).toBe(0);
  // The block that somebody looks at stays where it is when another one arrives.
  expect(await firstBlock()).toBe(before);
});
