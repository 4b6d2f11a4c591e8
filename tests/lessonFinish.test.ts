/*
 * Finishes lessons and checks the pages that follow: points, badge, ranking, stars, sharing and
 * recommendations. The tests steer the order of events themselves, by cutting the network,
 * refusing requests or holding an answer back, and then compare what the page shows with what the
 * server has stored. Where the questions don't matter, finishAtOnce ends the lesson through the
 * app's store instead of playing it.
 */
import { rangeLessons } from '@meridane/server/content/additions/range';
import { safeAndTidy } from '@meridane/server/content/additions/results';
import { roses } from '@meridane/server/content/lessons/roses';
import type { Lesson } from '@meridane/server/content/types';
import { ratingsOf, sharesOf } from '@meridane/server/routes/lessons';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { expectPage, openLesson, showStartPage } from './lessons';
import { holdBack } from './login';
import { openApp } from './openApp';
import { button, choose, goOnAfter, pointsOf, press, recordOf } from './quizzes';
import { dataFetched, stateOf } from './settings';

const star = (page: Page, count: number) => page.getByRole('radio', { name: `${count}/5` });

/** As when the time of a sprint runs out. */
async function finishAtOnce(page: Page, { _id }: Lesson) {
  // LessonStart does not match, other routes that begin with Lesson do. The finish is therefore
  // dispatched only once the app has gone past the start page.
  await expect.poll(() => page.evaluate(() => meridane.getCurrentRoute()?.name)).toMatch(/^Lesson(?!Start)/);
  await page.evaluate((_id) => meridane.getDispatch()(meridane.actions.finishChallenge({ _id })), _id);
}

test('a lesson finished without network shows its points and badge; its stars and its share are sent later', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'second learner' });
  const batteries = rangeLessons[7];
  await showStartPage(page, batteries);
  const before = await pointsOf(page);
  await press(page, 'Start');
  await press(page, 'Continue');
  await choose(page, 'Half full');
  await press(page, 'Confirm');
  // The last page shows badges and a ranking that were asked for before.
  await dataFetched(page);
  // The score of this capsule has to be in the app's state before the network goes, since it could
  // not be fetched afterwards.
  await expect
    .poll(() => stateOf(page, ({ score }) => Object.keys(score.scoreByCapsule)))
    .toContain(batteries._id);
  await goOffline();
  await goOnAfter(page, 'Correct answer');

  await page.getByText('+25 pts').waitFor();
  // With 100 points before, this looks for "120 pts". The exact match keeps a longer text such as
  // "1120 pts" from passing.
  await page
    .getByText(`${before + 20} pts`, { exact: true })
    .last()
    .waitFor();
  await page.getByText('Level: Apprentice').waitFor();
  expect(await page.getByRole('progressbar', { name: 'Tools' }).getAttribute('aria-valuenow')).toBe('60');
  await page
    .getByTestId('scoreboard.row')
    .filter({ hasText: /theo25 pts/ })
    .waitFor();
  expect(await recordOf(page, batteries)).toMatchObject({ achieved: 100 });

  // A function, so that every poll reads the server's ratings anew.
  const rated = () => [...ratingsOf(server.state).values()].map(({ score }) => score);
  await star(page, 2).click();
  expect(await star(page, 2).isChecked()).toBe(true);
  await press(page, 'Share the capsule');
  await page.getByText('Type at least three letters').waitFor();
  await page.getByPlaceholder('Find a user').fill('amara');
  await goOnline();
  await button(page, 'Amara Okafor').waitFor();
  // The two stars were given offline and arrive now that the network is back.
  await expect.poll(rated).toEqual([2]);
  // Each call returns the function that ends the refusal. Both refusals last until after the
  // restart, so the share and the last rating get through only if the app still has them then.
  const refusing = [
    server.disturb('POST /user/lessons/*/share/*', { kind: 'refuse', status: 500 }),
    server.disturb('POST /member/lessons/*/rateLesson/', { kind: 'refuse', status: 500 }),
  ];
  // Two quick clicks must still make one share, which the size of 1 and the single request with
  // status 200 check below.
  await button(page, 'Amara Okafor').dblclick();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // Of two ratings in a row the later one has to win: the server goes from 2 to 5.
  await star(page, 3).click();
  await star(page, 5).click();

  await restart();
  for (const stop of refusing) stop();
  await expect.poll(() => sharesOf(server.state).size).toBe(1);
  await expect.poll(rated).toEqual([5]);
  expect(server.received('POST /user/lessons/*/share/*').filter(({ status }) => status === 200)).toHaveLength(
    1,
  );
  expect(server.complaints()).toEqual([]);
  await close();
});

test('recommendations that come late add a page and leave the first as it is', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  // The recommendations wait until release is called, so the finish pages first open without them
  // and end on the button End.
  const release = holdBack(server, 'GET /user/lessons/*/recommandations');
  await openLesson(page, safeAndTidy._id);
  await finishAtOnce(page, safeAndTidy);
  await button(page, 'Ladders').waitFor();
  await button(page, 'Close').first().click();
  await page.getByText('Acquired topic(s)').waitFor();
  await star(page, 4).click();
  await button(page, 'End').waitFor();

  release();
  await button(page, 'Choose a new capsule').waitFor();
  // The star was set before the recommendations came. That it is still checked shows that the
  // added page did not reset the first one.
  expect(await star(page, 4).isChecked()).toBe(true);
  await press(page, 'Choose a new capsule');
  await page.getByRole('heading', { name: 'We recommend you try the following capsules' }).waitFor();
  await press(page, 'End');
  await expectPage(page, 'Content');

  await showStartPage(page, roses);
  await press(page, 'Start');
  await finishAtOnce(page, roses);
  await page.getByText('The capsule is not validated').waitFor();
  // Below the rows that fit, and yet in sight.
  await expect.poll(() => page.getByTestId('scoreboard.row').last().textContent()).toMatch(/^16\.maya/);
  await close();
});

test('in a sprint the next lesson opens on the same clock', async () => {
  const { page, close } = await openApp({ as: 'manager' });
  await showStartPage(page, roses);
  await page.evaluate((_id) => {
    const challenge = { start: Date.now(), duration: 1_500_000 };
    meridane.startLesson(_id);
    meridane.getDispatch()(meridane.actions.goToLesson({ _id }, { challenge }));
  }, roses._id);
  await finishAtOnce(page, roses);
  await press(page, 'Choose a new capsule');
  await button(page, 'End Challenge').waitFor();
  await press(page, 'New capsule');
  await page.getByText('Capsule completed!').waitFor({ state: 'detached' });
  // The sprint lasts 1,500,000 ms, which is 25 minutes. Less the seconds that the first lesson
  // took, the clock reads 24 min.
  await page.getByRole('timer').filter({ hasText: '24 min' }).waitFor();
  await close();
});
