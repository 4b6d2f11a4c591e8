/*
 * Plays one lesson through its kinds of question and follows each answer from the press over the
 * device's record to the run that the server keeps. An answer is recorded as the indexes of its
 * choices, with -1 for time that ran out. The three lesson tests share a server, so each signs in
 * another person. The last two tests need nobody signed in and read sample cards from the app's
 * gallery.
 */
import type { QuestionType } from '@meridane/core/quizzes/records';
import { firstSaturday } from '@meridane/server/content/lessons/firstSaturday';
import { runsOf } from '@meridane/server/routes/activeLessons';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { drag } from './finger';
import { openLesson } from './lessons';
import { openApp } from './openApp';
import {
  button,
  choose,
  downloadsDone,
  expectValues,
  goOnAfter,
  pointsOf,
  press,
  recordOf,
  verdict,
} from './quizzes';
import { listen } from './spoken';
import { comeBackAfter } from './visibility';

/**
 * For questions with a "Confirm" of their own. True or false is answered by `choose` alone, as the
 * press itself counts there.
 */
async function confirm(page: Page, choice: string) {
  await choose(page, choice);
  await press(page, 'Confirm');
}

test('choices, true or false, gaps, a time limit, lives and a survey, without network', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'learner' });
  await openLesson(page, firstSaturday._id);
  await button(page, /^Before the doors open/).waitFor();
  // Going offline any earlier could leave parts of the lesson unfetched.
  await downloadsDone(page);
  await goOffline();
  const before = await pointsOf(page);
  // The learner has points from before, so the test looks at the difference.
  const gained = async () => (await pointsOf(page)) - before;
  await press(page, 'Start');

  expect(await button(page, 'Confirm').isDisabled()).toBe(true);
  await choose(page, 'Finish the shelf');
  await choose(page, 'Look up and greet');
  // A second choice replaces the first instead of joining it.
  expect(await page.getByRole('radio', { checked: true }).allTextContents()).toEqual(['Look up and greet']);
  await press(page, 'Confirm');
  await verdict(page, 'Correct answer').waitFor();
  expect(await gained()).toBe(5);
  // The role query skips hidden elements. The radios are still in the document beneath the card,
  // as `includeHidden` shows below.
  expect(await page.getByRole('radio').count()).toBe(0);
  // The next question's time has not begun.
  expect((await recordOf(page, firstSaturday)).entryQuizzAnswers).toHaveLength(1);

  // The held bar lets the card fade, and the learner's own choice is still there.
  const opacity = () =>
    button(page, 'Next').evaluate(
      (next) => getComputedStyle(next.parentElement?.parentElement ?? next).opacity,
    );
  await drag(verdict(page, 'Correct answer'), {
    by: 'finger',
    // Polled while the finger is still down; once it lifts, the card comes back.
    meanwhile: () => expect.poll(opacity).toBe('0'),
  });
  await expect.poll(opacity).toBe('1');
  expect(await page.getByRole('radio', { checked: true, includeHidden: true }).count()).toBe(1);

  await press(page, 'Explanation');
  await verdict(page, 'Correct answer').waitFor({ state: 'detached' });
  // Several buttons can be named "Back"; the filter keeps one that also shows the word as text.
  await button(page, 'Back').filter({ hasText: 'Back' }).click();
  await goOnAfter(page, 'Correct answer');

  await page.getByRole('radio', { name: 'True', disabled: false }).waitFor();
  // Only the first press counts, and a compulsory explanation comes before the way out.
  await page.getByRole('radio').evaluateAll((radios: HTMLElement[]) => {
    // The clicks follow each other inside the page without a pause. "True" comes first and is
    // recorded as 0, the second value of the entry quiz at the end of this test.
    for (const radio of radios) radio.click();
  });
  await goOnAfter(page, 'Wrong answer');
  await verdict(page, 'Wrong answer').waitFor({ state: 'detached' });
  await press(page, 'Next');
  await press(page, 'Continue');
  expect(await gained()).toBe(5);

  // The second press on "Lamp" takes it out again. "Chainsaw" and "Secateurs" remain and are
  // recorded in the order of the presses, as [4, 1].
  for (const name of ['Chainsaw', 'Lamp', 'Secateurs', 'Lamp'])
    await page.getByRole('checkbox', { name }).click();
  expect(await page.getByRole('checkbox', { checked: true }).count()).toBe(2);
  await press(page, 'Confirm');
  await goOnAfter(page, 'Correct answer');
  // 5 from the first question and 10 from this one; the wrong answer between them gave nothing.
  expect(await gained()).toBe(15);

  await page.getByRole('timer', { name: /^\d+ seconds left$/ }).waitFor();
  const said = await listen(page);
  // Stays away longer than the question allows. The time has to be up on return, although the page
  // could not count it down in view.
  await comeBackAfter(page, 11);
  await page.getByTestId('answer.fail').waitFor({ timeout: 5000 });
  await goOnAfter(page, 'Wrong answer');
  expect(await said()).toEqual(['Time is up', 'Wrong answer']);

  // The 2 of the text is no gap, though a gap has that tag.
  await button(page, 'Word 2').waitFor();
  expect(await button(page, /^Word/).count()).toBe(2);
  await press(page, 'Word 2');
  await choose(page, 'second');
  // One gap is still empty, and a part of an answer cannot be confirmed.
  expect(await button(page, 'Confirm').isDisabled()).toBe(true);
  await press(page, 'Word 1');
  await choose(page, 'ring the bell');
  // With "Word 1" filled, the turn passes to "Word 2", where "same" replaces "second". That makes
  // the answer wrong.
  await confirm(page, 'same');
  await verdict(page, 'Wrong answer').waitFor();

  await restart();
  await openLesson(page, firstSaturday._id);
  // The record has outlived a restart without network. The gaps stand in the order of the text: 1
  // for "ring the bell", then 2 for "same".
  await expectValues(page, firstSaturday).toEqual([[4, 1], [-1], [1, 2]]);
  const saidInTheRush = await listen(page);
  await press(page, /^In the rush/);
  await press(page, 'Continue');
  // Each wrong answer costs one of three lives, moves to the archive and leaves the same question
  // open with no choice made.
  for (const lost of [1, 2, 3]) {
    await confirm(page, 'Point the way');
    await expect.poll(async () => (await recordOf(page, firstSaturday)).archivedAnswers).toHaveLength(lost);
    await expect.poll(() => page.getByRole('radio', { checked: true }).count()).toBe(0);
  }
  expect(await saidInTheRush()).toContain('Wrong answer. 1 Life left');
  // The lives are used up, so this wrong answer is kept and the lesson goes on instead of asking
  // again.
  await confirm(page, 'Name the aisle');
  await goOnAfter(page, 'Wrong answer');
  await choose(page, 'True');
  await goOnAfter(page, 'Correct answer');
  await confirm(page, 'Apron');
  await goOnAfter(page, 'Correct answer');

  await press(page, /^After closing/);
  await press(page, 'Continue');
  const beforeSurvey = await pointsOf(page);
  await confirm(page, 'Around noon');
  await page.getByRole('radio', { name: 'False' }).waitFor();
  // A survey gives neither points nor a verdict; the next question follows directly.
  expect(await pointsOf(page)).toBe(beforeSurvey);
  await choose(page, 'False');

  await goOnline();
  const { clientId = '' } = await recordOf(page, firstSaturday);
  const run = () => runsOf(server.state).get(clientId);
  // Eight answers in the order of the lesson. The three that cost a life are not among them, since
  // they were archived.
  await expect
    .poll(() => run()?.answers?.map(({ values }) => values))
    .toEqual([[4, 1], [-1], [1, 2], [2], [0], [2], [2], [1]]);
  expect(run()?.entryQuizzAnswers?.map(({ values }) => values)).toEqual([[2], [0]]);
  expect(server.complaints()).toEqual([]);
  await close();
});

test('a life that is lost is spoken, and not one that returns', async () => {
  const { page, goOffline, close } = await openApp({ as: 'presenter' });
  await openLesson(page, firstSaturday._id);
  await button(page, /^In the rush/).waitFor();
  // Goes straight to the questions of "In the rush", the second chapter, counted from 0. The wait
  // above makes sure that the chapters have arrived.
  await page.evaluate(
    (_id) => meridane.getDispatch()(meridane.actions.goToEndQuizz({ _id }, 1)),
    firstSaturday._id,
  );
  // A late answer of the server would bring back the life that was lost before the run began anew.
  await goOffline();
  const said = await listen(page);
  await confirm(page, 'Point the way');
  await expect.poll(said).toEqual(['Wrong answer. 2 Lives left']);
  // Another device has begun the run anew.
  const run = await recordOf(page, firstSaturday);
  // An empty archive gives the lost life back, so the same wrong answer leaves two lives once
  // more.
  await page.evaluate(
    (run) =>
      meridane.getDispatch()({
        type: 'RESET_ACTIVE_LESSON',
        activeLesson: { ...run, archivedAnswers: [] },
        oldActiveLesson: run,
        timestamp: Date.now(),
      }),
    run,
  );
  await confirm(page, 'Point the way');
  await expect.poll(async () => (await said()).length).toBe(2);
  // Had the returning life been spoken, a further sentence would stand between these two.
  expect(await said()).toEqual(Array(2).fill('Wrong answer. 2 Lives left'));
  await close();
});

test('an answer in time is not followed by one of the timer, and the server judges it as the app does', async () => {
  const { page, server, close } = await openApp({ as: 'manager', size: 'desktop' });
  await openLesson(page, firstSaturday._id);
  await confirm(page, 'Call a colleague');
  await goOnAfter(page, 'Wrong answer');
  await choose(page, 'True');
  await verdict(page, 'Wrong answer').waitFor();
  await press(page, 'Explanation');
  await verdict(page, 'Wrong answer').waitFor({ state: 'detached' });
  await press(page, 'Next');
  await press(page, 'Continue');
  await page.getByRole('checkbox', { name: 'Keys' }).click();
  await press(page, 'Confirm');
  await goOnAfter(page, 'Wrong answer');

  await confirm(page, 'At the till');
  // The answer was given in time. If the timer ran on behind the verdict, it would now add a -1 or
  // replace the 3 that is expected below.
  await comeBackAfter(page, 11);
  await goOnAfter(page, 'Wrong answer');

  // The list of gaps has another order than the text.
  await choose(page, 'work faster');
  await choose(page, 'second');
  // A filled gap carries its word in its name. Pressing it makes it the one that the next choice
  // fills, so "work faster" gives way.
  await press(page, 'Word 1: work faster');
  await confirm(page, 'ring the bell');
  await verdict(page, 'Correct answer').waitFor();
  await expectValues(page, firstSaturday).toEqual([[3], [3], [1, 1]]);
  const { clientId } = await recordOf(page, firstSaturday);
  // The gaps are the one question answered correctly here, and they bring 10. The server has to
  // reach the same figure from the answers it was sent.
  await expect.poll(() => runsOf(server.state).get(clientId ?? '')?.score).toBe(10);
  await close();
});

/** What is right of each type's sample in the gallery. */
const SOLUTIONS: Readonly<Record<QuestionType, string>> = {
  simple: 'In March',
  multiple: 'Coffee grounds',
  truefalse: 'False',
  'gap-fill': 'four hours',
  order: '1 Greet 2 Ask 3 Show',
  swipecards: 'Workshop - Wood glue',
  'image-map': 'Box in front of the exit',
  satisfaction: 'Very well',
  evaluation: 'Alone',
};

test('a wrong answer of any type shows what would have been right', async () => {
  const { page, close } = await openApp({ path: '/gallery/feedback' });
  // The table has an entry for each type of question, or it would not compile. `message` names the
  // type when a card lacks its solution.
  for (const [type, solution] of Object.entries(SOLUTIONS))
    await expect
      .poll(() => page.getByTestId(`${type}: wrong`).ariaSnapshot(), { message: type })
      .toContain(solution);
  await close();
});

test('the cards of a room follow its figures, and never lead on', async () => {
  const { page, close } = await openApp({ path: '/gallery/feedback' });
  const card = (name: string) => page.getByTestId(`live: ${name}`);
  // Gives a function for `expect.poll`, which reads the card anew each time. Line breaks become
  // single spaces so that one pattern can span the card.
  const text = (name: string) => async () => (await card(name).innerText()).replace(/\s+/g, ' ');
  await expect
    .poll(text('simple'))
    .toMatch(/was In March 75 % In July 25 % In December 0 %.*1 incorrect answer /);
  // Three right answers of four are 75 %. With one more wrong answer they are three of five, so
  // the shares move to 60 % and 40 %.
  await card('simple').getByRole('button', { name: 'Another wrong answer' }).click();
  await expect
    .poll(text('simple'))
    .toMatch(/In March 60 % In July 40 %.*60 % 3 correct answers 40 % 2 incorrect answers/);
  await expect.poll(text('truefalse')).toContain('True 25 % False 75 %');
  // A survey has no right answer to count, and "Next" is missing because a card in a room does not
  // lead on by itself.
  await expect.poll(text('survey')).not.toMatch(/correct answer|Next/i);
  await close();
});
