/*
 * Plays a learner's day with the network off: a comment, a whole lesson, a rated tip and a
 * revision session, with a restart in the middle and another after it. Then the network returns,
 * and the server's own state must hold each of these exactly once. What the day needs has to be on
 * the device before `goOffline`, hence the waits at the start. The last restart compares the
 * points on the home with the sum of what was earned.
 */
import { openingTheShop } from '@meridane/server/content/additions/opening';
import { tipWithoutQuestion } from '@meridane/server/content/additions/tipsToWatch';
import { runsOf } from '@meridane/server/routes/activeLessons';
import { revisionsOf } from '@meridane/server/routes/revisions';
import { moodsOf, viewingsOf } from '@meridane/server/routes/tips';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { expectPage, showStartPage, tab } from './lessons';
import { openApp } from './openApp';
import { playLastChapters } from './opening';
import { button, choose, goOnAfter, pointsOf, press } from './quizzes';
import { chaptersStored, keepQuestions, questionsOf } from './revising';

/**
 * The comment is found on the server by this text, so nothing else in the content may be titled
 * with it.
 */
const COMMENT = 'Who has the key to the yard?';

async function answer(page: Page, choice: string) {
  await choose(page, choice);
  await press(page, 'Confirm');
  await press(page, 'Next');
}

async function comment(page: Page) {
  await press(page, /^Discussions/);
  const window = page.getByRole('dialog', { name: 'Discussions' });
  await window.getByRole('textbox').fill(COMMENT);
  await window.getByRole('button', { name: 'Send', exact: true }).click();
  // Waits for the mark of an unsent comment, which shows that it is kept on the device.
  await page.getByRole('img', { name: 'Not sent yet' }).waitFor();
  await window.getByRole('button', { name: 'Close' }).click();
  // The window has to be gone before the next press, which could otherwise meet it.
  await window.waitFor({ state: 'detached' });
}

async function playLesson(page: Page) {
  await press(page, 'Start');
  await answer(page, 'Two');
  for (const name of ['Walk round first', 'Never alone']) {
    await page.getByText(name).waitFor();
    await press(page, 'Next');
  }
  await press(page, 'Continue');
  await answer(page, 'Stay out and ring the police');
  await answer(page, 'When the lights are on');

  await button(page, /^Before you unlock.*Passed/).waitFor();
  await press(page, 'Continue');
  await answer(page, 'My own');
  await button(page, /^The alarm.*Passed/).waitFor();
  await playLastChapters(page, answer);
  await page.getByText('Capsule completed!').waitFor();
}

async function rateTip(page: Page) {
  await page.evaluate(
    (cid) => meridane.getDispatch()(meridane.actions.goToViewTip(cid)),
    tipWithoutQuestion.cid,
  );
  await press(page, 'Next');
  await page.getByRole('checkbox', { name: 'Useful' }).click();
  await press(page, 'Terminate');
}

async function revise(page: Page) {
  // Narrows the lesson's questions to those about the float, so the session can be finished with
  // one known answer.
  const float = questionsOf([openingTheShop]).filter(({ title }) => title?.includes('float'));
  await press(page, /^Memorize/);
  await press(page, 'Start a session');
  await expectPage(page, 'MemorizeFollow');
  // Cuts the session down to these questions before the first is answered; one right answer then
  // gives 100%.
  await keepQuestions(
    page,
    float.map(({ _id }) => _id),
  );
  await choose(page, 'In the office');
  await press(page, 'Confirm');
  await goOnAfter(page, 'Correct answer');
  await page.getByText('100% success in quizzes').waitFor();
}

test('a whole day without network reaches the server, and the home shows it', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'learner' });
  const errors: Error[] = [];
  // Listens from the start, so an exception on the page in any step, also after a restart, is
  // caught by the check at the end.
  page.on('pageerror', (error) => errors.push(error));
  await page
    .getByRole('button', { name: /^Unload a pallet/ })
    .first()
    .waitFor();
  await showStartPage(page, openingTheShop);
  await chaptersStored(page);
  // Without network the lesson's end can recommend only what is on the device by now.
  await tab(page, 'Recommendation').waitFor();
  // Taken while still online and before anything is earned, as the base for the sum at the end.
  const before = await pointsOf(page);
  await goOffline();
  await restart();
  // How far a begun lesson is shows only with its chapters, which a restart leaves in the database.
  await button(page, /^Up the ladder/)
    .getByTestId('lesson.progress')
    .waitFor();

  await showStartPage(page, openingTheShop);
  await press(page, 'Start');
  await expectPage(page, 'LessonSummary');
  await comment(page);
  await playLesson(page);
  await press(page, 'Choose a new capsule');
  await press(page, 'End');
  await expectPage(page, 'Content');
  await rateTip(page);
  await revise(page);
  // Still without network: what waits to be sent has to outlast this restart.
  await restart();
  await expectPage(page, 'Content');
  await goOnline();

  const { state } = server;
  const runs = () => [...runsOf(state).values()].filter(({ _lessonId }) => _lessonId === openingTheShop._id);
  // Builds a fresh summary of the server's state on each call, so it can be polled while the day's
  // results arrive. Lists are not cut down to one entry, so something sent twice would fail the
  // comparison.
  const held = () => ({
    runs: runs().map(({ achieved, entryQuizzAnswers, answers }) => [
      achieved,
      entryQuizzAnswers?.length,
      answers?.length,
    ]),
    comments: state.content.discussions.filter(({ title }) => title === COMMENT).length,
    watched: [...viewingsOf(state).values()].filter(({ _tipsId }) => _tipsId === tipWithoutQuestion._id)
      .length,
    moods: [...moodsOf(state).values()].map(({ tipId, mood }) => [tipId, mood]),
    revised: revisionsOf(state).map(({ answers }) => answers.length),
  });
  // One finished run at 100 with 2 entry answers and 4 others, one comment, one viewing, one mood
  // and one revision of a single answer.
  await expect.poll(held).toEqual({
    runs: [[100, 2, 4]],
    comments: 1,
    watched: 1,
    moods: [[tipWithoutQuestion._id, 'usefull']],
    revised: [1],
  });

  // The server adds the points of chapters, which the next start fetches. The revised question has brought one.
  await restart();
  // The run is there for certain, as the poll has just found it. With 50 points before and a score
  // of 20, the home has to show "71 pts".
  const total = `${before + runs()[0].score + 1} pts`;
  await page.getByTestId('home.content').getByText(total).waitFor();
  expect(errors).toEqual([]);
  expect(server.complaints()).toEqual([]);
  await close();
});
