/*
 * Tests the revision of finished lessons and the review of past self-evaluations, as a learner who
 * already has results. The first test fetches the chapters, goes offline, plays several sessions
 * there, and compares the points with those from before; the server's records are read only after
 * the network is back. The second first makes the server refuse the history, then lets it through.
 */
import { teamPlayer } from '@meridane/server/content/additions/results';
import { firstSaturday } from '@meridane/server/content/lessons/firstSaturday';
import { openingUp } from '@meridane/server/content/lessons/openingUp';
import { revisionsOf } from '@meridane/server/routes/revisions';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { drag } from './finger';
import { expectPage, showStartPage, tab } from './lessons';
import { openApp } from './openApp';
import { button, choose, goOnAfter, pointsOf, press } from './quizzes';
import { chaptersStored, keepQuestions, questionsOf } from './revising';

/** The banner of the downloads has such a button too. */
const closeIn = (page: Page) => button(page, 'Close').first().click();

/**
 * Moves the page's clock ahead by replacing Date.now, while its timers run on at their normal
 * pace. A second call would add to the first, because it wraps the function it finds; a reload
 * undoes both.
 */
const letPass = (page: Page, seconds: number) =>
  page.evaluate((seconds) => {
    const { now } = Date;
    Date.now = () => now() + seconds * 1000;
  }, seconds);

test('finished lessons are revised against the clock, and only a session that ended counts', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'second learner' });
  const questions = questionsOf(server.state.content.lessons);
  const idOf = (title: string) => questions.find((question) => question.title === title)?._id ?? '';
  const [thread, paper] = ['Which thread holds best in wood?', 'Which paper comes last?'].map(idOf);
  const order = questionsOf([firstSaturday, openingUp]).find(({ type }) => type === 'order');
  // Waits for the session's route before keepQuestions cuts the session down to the given ids,
  // which makes the number of questions known.
  const start = async (...ids: string[]) => {
    await press(page, 'Start a session');
    await expectPage(page, 'MemorizeFollow');
    await keepQuestions(page, ids);
  };
  const answer = async (choice: string, verdict: 'Correct answer' | 'Wrong answer') => {
    await choose(page, choice);
    await press(page, 'Confirm');
    await goOnAfter(page, verdict);
  };
  await showStartPage(page, teamPlayer);
  await button(page, 'Revise').waitFor();
  const before = await pointsOf(page);
  // The sessions are played offline after a restart, so the chapters have to be stored before the
  // network goes.
  await chaptersStored(page);
  await goOffline();
  await restart();
  await press(page, /^Memorize/);
  await page.getByText('1 min 30 sec').waitFor();

  // Given up by the cross, then by the back button.
  await start(thread, paper);
  await answer('A coarse one', 'Correct answer');
  await closeIn(page);
  await press(page, 'No');
  await closeIn(page);
  await press(page, 'Restart');
  await start(thread, paper);
  await answer('A coarse one', 'Correct answer');
  await page.goBack();
  await press(page, 'No');
  await page.goBack();
  await press(page, 'Restart');

  // The first answer is right and the second wrong, while the third depends on how the rows happen
  // to lie. The result is thus 1 or 2 of 3, shown as 33% or 67%.
  await start(thread, paper, order?._id ?? '');
  await answer('A coarse one', 'Correct answer');
  await answer('80', 'Wrong answer');
  // The rows' first order is an answer already.
  await press(page, 'Confirm');
  // The double click must not skip or count anything twice.
  await button(page, 'Next').dblclick();
  const line = await page.getByText(/^Points won: [12]\/3$/).innerText();
  const won = line.includes('1/') ? 1 : 2;
  await page.getByText(`${won === 1 ? 33 : 67}% success in quizzes`).waitFor();
  expect(await pointsOf(page)).toBe(before + won);

  await press(page, 'New revision');
  // One press takes off 30 seconds: 1 min 30 becomes 1 min 0, and the second press leaves the 30
  // seconds that the timer starts from.
  await page.getByRole('slider').press('ArrowLeft');
  await page.getByText('1 min 0 sec').waitFor();
  await page.getByRole('slider').press('ArrowLeft');
  await start(thread);
  await page
    .getByRole('timer')
    .filter({ hasText: /^(2\d|30) seconds left$/ })
    .waitFor();
  // 31 seconds are more than the 30 allowed, so the session runs out without a real wait.
  await letPass(page, 31);
  await page.getByText('Looks like your memory got lost in time.').waitFor();
  await press(page, 'New capsule');
  await expectPage(page, 'Content');

  await restart();
  await goOnline();
  // The session of three answers and the one that ran out with none have reached the server; the
  // two given up have left no trace.
  await expect.poll(() => revisionsOf(server.state).map(({ answers }) => answers.length)).toEqual([3, 0]);
  expect(server.complaints()).toEqual([]);
  await close();
});

test('the last six self-evaluations are looked through', async () => {
  const { page, server, close } = await openApp({ as: 'second learner' });
  await page.setViewportSize({ width: 360, height: 740 });
  // Without a number of times, the refusal lasts until the returned function is called.
  const failing = server.disturb('GET /user/lessons/*/lessons-active', { kind: 'refuse', status: 500 });
  const mood = button(page, 'Good mood');
  await showStartPage(page, teamPlayer);
  await press(page, 'Self-evaluation');
  await mood.waitFor();
  // Without its history, the page still opens and offers the mood button, but has no attempts to
  // leaf through.
  expect(await page.getByRole('tab').count()).toBe(0);
  await closeIn(page);
  await expectPage(page, 'Content');

  failing();
  await showStartPage(page, teamPlayer);
  await press(page, 'Self-evaluation');
  await tab(page, '6 / 6').waitFor();
  // A pull of 160 pixels to the left, on a screen 360 wide, selects the second attempt.
  await drag(page.getByTestId('diagnostic.attempts'), { by: 'finger', x: -160 });
  await expect.poll(() => tab(page, '2 / 6').getAttribute('aria-selected')).toBe('true');
  // Three charts exist for six attempts, so not all of them are drawn at once.
  expect(await page.getByTestId('diagnostic.chart').count()).toBe(3);

  await press(page, 'Communication between the early and the late shift');
  await page.getByText('What you know is still known when you have gone home.').waitFor();
  await page.mouse.click(5, 5);
  await mood.waitFor();
  // A box left of the screen has a negative x. Polled because the page may still be sliding back.
  await expect.poll(async () => (await mood.boundingBox())?.x).toBeGreaterThanOrEqual(0);
  await close();
});
