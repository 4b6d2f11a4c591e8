/*
 * Plays lessons from their opening to their finish, and checks what becomes of answers, pages and
 * clocks when the network goes, the app restarts or is hidden, Back is pressed, or the time of a
 * sprint runs out. reply chooses and confirms, answer also goes on to the next question, and
 * answersTo reads from the app's state how many answers it holds. Each test opens an app of its
 * own and sets its results against the page in front, that state or the server's records.
 */
import { openingTheShop } from '@meridane/server/content/additions/opening';
import { complaints } from '@meridane/server/content/lessons/complaints';
import { profile } from '@meridane/server/content/lessons/profile';
import { runsOf } from '@meridane/server/routes/activeLessons';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { sizes } from '../tools/browser';
import { drag } from './finger';
import { expectPage, openLesson, startLesson } from './lessons';
import { openApp } from './openApp';
import { playLastChapters } from './opening';
import { button, downloadsDone, press } from './quizzes';
import { dataFetched } from './settings';
import { listen } from './spoken';
import { comeBackAfter, setVisibility } from './visibility';

const LESSON = openingTheShop._id;

/**
 * Resolves as soon as the verdict has been seen, not when it is over, so a caller can still
 * interrupt it with Back or by hiding the page.
 */
async function reply(page: Page, choice: string, verdict: 'success' | 'fail' = 'success') {
  await page.getByRole('radio', { name: choice }).click();
  // Looked for at every frame, from before the press: it is soon over.
  const playing = page.waitForFunction(
    (id) => !!document.querySelector(`[data-testid="${id}"]`),
    `answer.${verdict}`,
  );
  await Promise.all([playing, press(page, 'Confirm')]);
}

/**
 * Without a third argument the verdict is undefined, and the default of reply, success, applies.
 */
async function answer(page: Page, choice: string, verdict?: 'fail') {
  await reply(page, choice, verdict);
  await press(page, 'Next');
}

/**
 * Counts the answers that hold at least one value, those of the entry quiz included. The temporary
 * run goes before the other one, and the lesson must have one of the two: taking undefined apart
 * would throw.
 */
const answersTo = (page: Page, lessonId: string) =>
  page.evaluate(
    (id) =>
      meridane.getDispatch()((_, getState) => {
        const { lessonsActive, lessonsActiveTemp } = getState().lessonsActive;
        const { answers = [], entryQuizzAnswers = [] } = lessonsActiveTemp[id] ?? lessonsActive[id];
        return [...entryQuizzAnswers, ...answers].filter(({ values }) => values.length > 0).length;
      }),
    lessonId,
  );

test('a lesson is played to its end without network, and loses no answer on the way', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'learner' });
  const points = () => page.getByRole('img', { name: /pts?$/ }).getAttribute('aria-label');
  const progress = () => page.getByRole('progressbar').first().getAttribute('aria-valuenow');
  await openLesson(page, LESSON);
  await button(page, /^Before you unlock/).waitFor();
  await goOffline();

  await button(page, 'Close').first().click();
  await press(page, 'Cancel');
  await press(page, 'Start');
  await answer(page, 'Two');
  // The label must begin with a digit from 1 to 9, so "0 pts" keeps the poll waiting.
  await expect.poll(points).toMatch(/^[1-9]/);

  await drag(page.getByText('Walk round first'), { by: 'finger', x: -160 });
  await page.getByText('2 / 3').waitFor();
  await press(page, 'Next');
  await press(page, 'Continue');

  // A life is lost, and the question comes back empty.
  await reply(page, 'Look inside', 'fail');
  await page.getByTestId('answer.fail').waitFor({ state: 'detached' });
  await expect.poll(() => page.getByRole('radio', { checked: true }).count()).toBe(0);
  await answer(page, 'Stay out and ring the police');

  // The back arrow cuts the verdict short.
  await reply(page, 'When the lights are on');
  await press(page, 'Back');
  await button(page, /^Before you unlock.*Passed/).waitFor();
  await expect.poll(progress).toBe('20');

  // The app goes to the background during a verdict, and is ended there.
  await press(page, 'Continue');
  await reply(page, 'The manager’s', 'fail');
  await setVisibility(page, 'hidden');
  // Five replies were given, but the question that came back empty was answered twice and counts
  // once, which leaves four. The last one has to be there already, though its verdict never ended.
  expect(await answersTo(page, LESSON)).toBe(4);
  await restart();
  await expectPage(page, 'Content');
  await openLesson(page, LESSON);
  // Read after the restart and still offline, so the failed chapter can come only from what the
  // app has kept on the device.
  await button(page, /^The alarm.*Failed/).waitFor();

  await playLastChapters(page, answer);
  await expectPage(page, 'LessonFinish');

  await goOnline();
  // One pair for each run of this lesson: its entry answers and its other answers. Expecting [[2,
  // 4]] also rules out a second run, which would add another pair.
  const counts = () =>
    [...runsOf(server.state).values()]
      .filter(({ _lessonId }) => _lessonId === LESSON)
      .map((run) => [run.entryQuizzAnswers?.length, run.answers?.length]);
  await expect.poll(counts).toEqual([[2, 4]]);
  expect(server.complaints()).toEqual([]);
  await close();
});

test('Back takes the way out that the page itself shows', async () => {
  const { page, close } = await openApp({ as: 'learner' });
  const { _id } = complaints;
  // Back must raise a question here, or there is no Cancel to press. Cancelling leaves the page as
  // it was, so the steps after it go on from there.
  const backAsks = async () => {
    await page.goBack();
    await press(page, 'Cancel');
    // Until the question is gone, it takes the next press.
    await button(page, 'Cancel').waitFor({ state: 'detached' });
  };
  await openLesson(page, _id);
  await button(page, /^The first thirty seconds/).waitFor();
  await backAsks();
  await press(page, 'Start');
  await expectPage(page, 'LessonContent');
  await press(page, 'Continue');
  await expectPage(page, 'LessonEndQuizz');
  await page.goBack();
  await expectPage(page, 'LessonSummary');

  // Five minutes, long enough not to run out during the test. In a sprint, Back from the chapter
  // asks first.
  const inSprint = { start: Date.now(), duration: 300_000 };
  await page.evaluate(
    ([_id, challenge]) => meridane.getDispatch()(meridane.actions.goToLesson({ _id }, { challenge })),
    [_id, inSprint] as const,
  );
  await press(page, 'Start');
  await expectPage(page, 'LessonContent');
  await backAsks();

  await page.evaluate((_id) => meridane.getDispatch()(meridane.actions.finishChallenge({ _id })), _id);
  await button(page, 'Share the capsule').waitFor();
  // From the finish page Back leads to the content, not into the lesson that has just ended.
  await page.goBack();
  await expectPage(page, 'Content');
  await close();
});

test('a large window shows the chapters beside the player; time counts for the lesson in front', async () => {
  const { page, server, close } = await openApp({ as: 'second learner' });
  await startLesson(page, complaints._id);
  // A lesson that the app does not know must lead back to the content.
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToLesson({ _id: 'unknown' })));
  await expectPage(page, 'Content');

  await openLesson(page, complaints._id);
  await button(page, /^The first thirty seconds/).waitFor();
  // Opened on top of the first lesson, so that the time spent on that one is closed and reported.
  await openLesson(page, LESSON);
  await button(page, /^Before you unlock/).waitFor();
  await page.setViewportSize(sizes.tablet);
  await expectPage(page, 'LessonEntryQuizz');
  await press(page, /^The first round/);
  await press(page, 'Continue');
  // The first chapter that is still to do follows.
  await page.getByRole('radio', { name: 'The whole shift' }).waitFor();

  // Counts the activity reports that mention the lesson. The empty string stands in for a missing
  // body, since JSON.stringify(undefined) gives undefined, which has no includes.
  const counted = (lessonId: string) =>
    server.requests.filter(
      ({ path, body }) => /user-activity$/.test(path) && JSON.stringify(body ?? '').includes(lessonId),
    ).length;
  await expect.poll(() => counted(complaints._id)).toBeGreaterThan(0);
  // Hiding the page reports one stretch of time and leaving the lesson another: from 1 the count
  // goes to 2, then to 3.
  const before = counted(LESSON);
  await setVisibility(page, 'hidden');
  await expect.poll(() => counted(LESSON)).toBe(before + 1);
  await setVisibility(page, 'visible');
  await press(page, 'Back');
  await expectPage(page, 'Content');
  await expect.poll(() => counted(LESSON)).toBe(before + 2);
  await close();
});

test('who has a lesson open that is withdrawn reads why it closes, and a logout says nothing', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  const notice = (of: Page) => of.getByText('You no longer have access to this capsule');
  const { content } = server.state;
  await openLesson(page, complaints._id);
  await expectPage(page, 'LessonSummary');
  // The app must first have fetched its data with the lesson in it, so that the next fetch finds
  // it gone.
  await dataFetched(page);
  const place = content.lessons.findIndex(({ _id }) => _id === complaints._id);
  const withdrawn = content.lessons.splice(place, 1);
  await comeBackAfter(page, 600);
  await notice(page).waitFor();
  await expectPage(page, 'Content');
  content.lessons.push(...withdrawn);
  await close();

  const other = await openApp({ as: 'learner' });
  await openLesson(other.page, complaints._id);
  await expectPage(other.page, 'LessonSummary');
  await other.page.evaluate(() => meridane.getDispatch()({ type: 'LOGOUT' }));
  await button(other.page, 'I am not a collaborator').waitFor();
  // count does not wait, so the button of the logged-out page is awaited first; otherwise a notice
  // could still be on its way.
  expect(await notice(other.page).count()).toBe(0);
  await other.close();
});

test('a sprint shows the time left, and ends the lesson when it is up', async () => {
  const { page, close } = await openApp({ as: 'manager' });
  await startLesson(page, LESSON);
  // Its banner would move the slider away from the finger.
  await downloadsDone(page);
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToObjective()));
  await drag(page.getByRole('slider'), { by: 'finger', x: 70 });
  await press(page, 'Start a session');
  // Matches 9 min 50 sec to 9 min 59 sec: a session of ten minutes, read within its first ten
  // seconds.
  await expect.poll(() => page.getByRole('timer').textContent()).toMatch(/^9 min5\d sec/);
  await button(page, 'Close').first().click();
  await press(page, 'Validate');
  await expectPage(page, 'Content');

  const start = Date.now();
  await page.evaluate(
    ([_id, start]) =>
      meridane.getDispatch()(
        meridane.actions.goToLesson({ _id }, { challenge: { start, duration: 300_000 } }),
      ),
    [LESSON, start] as const,
  );
  await press(page, 'Start');
  await reply(page, 'Two');
  // The question whether to leave stays open on purpose: the end of the sprint has to take it away
  // too.
  await button(page, 'Close').first().click();
  await button(page, 'Validate').waitFor();
  // Listening starts before the time is up, or the announcement would be missed.
  const said = await listen(page);
  // The sprint lasts 300,000 ms, that is 300 seconds, so 301 is just past its end.
  await comeBackAfter(page, 301);
  await expectPage(page, 'LessonFinish');
  await button(page, 'Validate').waitFor({ state: 'detached' });
  // The one reply was confirmed, but Next was never pressed; it has to count all the same.
  expect(await answersTo(page, LESSON)).toBe(1);
  // The summary beneath has a clock of its own.
  await page.goBack();
  await expectPage(page, 'Content');
  expect((await said()).filter((text) => text === 'Time is up')).toHaveLength(1);
  await close();
});

test('a self-evaluation goes on without verdicts, and ends on its results', async () => {
  const { page, close } = await openApp({ as: 'presenter' });
  await openLesson(page, profile._id);
  await press(page, 'Continue');
  // What had the focus goes with its question; the next one takes it.
  const focused = () =>
    page.evaluate(() =>
      document.activeElement === document.body ? '' : document.activeElement?.textContent,
    );
  // Any choice will do, as none is judged: the first is taken, and Confirm alone leads on, without
  // Next.
  for (const { title, choices } of profile.chapters[0].quizz?.questions ?? []) {
    // Waiting for the focus to reach the new title also makes sure that the choice below is made
    // in this question and not in the one before.
    await expect.poll(focused).toContain(title);
    await page.getByRole('radio', { name: choices[0].name }).click();
    await press(page, 'Confirm');
  }
  await page.getByText(/^Self-evaluation "/).waitFor();
  await button(page, 'Close').first().click();
  await expectPage(page, 'LessonFinish');
  await close();
});
