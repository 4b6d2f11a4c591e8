/*
 * Plays live sessions through several browsers at once, with lessons cut down to the questions
 * needed. One test merges a run from another device, one has a presenter lead two participants
 * while connections break, and one takes the presenter's part itself by changing the server's
 * session and sending the update. What the pages show is compared with the learner's record on the
 * device and with the events the server noted. The content is built once, and its order of
 * questions fixes the numbers used further down.
 */
import { firstSaturday } from '@meridane/server/content/lessons/firstSaturday';
import { openingUp } from '@meridane/server/content/lessons/openingUp';
import { liveSession } from '@meridane/server/content/liveSessions';
import { maya } from '@meridane/server/content/people';
import { STORAGE_ROOM } from '@meridane/server/content/pictures';
import { sampleContent } from '@meridane/server/content/sample';
import type { Chapter, Lesson, Question } from '@meridane/server/content/types';
import { cutSockets, LEARNER_NAMESPACE, MEMBER_NAMESPACE, socketEventsOf } from '@meridane/server/live/rooms';
import { runsOf } from '@meridane/server/routes/activeLessons';
import { liveSessionsOf } from '@meridane/server/routes/liveSessions';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { sizes } from '../tools/browser';
import { drag } from './finger';
import { enterSession } from './live';
import { openApp } from './openApp';
import { button, choose, expectValues, press, recordOf, touch, tutorial } from './quizzes';
import { dataFetched } from './settings';
import { listen } from './spoken';
import { comeBackAfter } from './visibility';

const [opening, rush, closing] = firstSaturday.chapters;
/**
 * Copies a chapter with only the given questions and without its entry quiz. The type comes before
 * the spread, so it is merely a default for a chapter without a quiz, while the questions come
 * last and replace the chapter's own.
 */
const asking = (chapter: Chapter, ...questions: Question[]): Chapter => ({
  ...chapter,
  entryQuizz: undefined,
  quizz: { type: 'question-list', ...chapter.quizz, questions },
});
/**
 * Throws for a missing question, so a change in the sample content fails here and not as an odd
 * timeout later.
 */
const nth = ({ quizz }: Chapter, index: number) => quizz?.questions[index] ?? expect.fail();

/** A choice, true or false with lives, and a survey. */
const short: Lesson = {
  ...firstSaturday,
  chapters: [asking(opening, nth(opening, 1)), asking(rush, nth(rush, 1)), asking(closing, nth(closing, 0))],
};
const asked = nth(opening, 1);
/**
 * The same question under its own id, with points for whichever choice is taken.
 */
const selfEvaluation: Question = {
  ...asked,
  _id: 'self-evaluation',
  choices: asked.choices.map((choice) => ({
    ...choice,
    diagnosticInfos: [{ _id: 'i', _themeId: 'speed', points: 1 }],
  })),
};
/** The types that `short` lacks, and a self-evaluation, which is timed and judged although nothing in it is wrong. */
const [morning] = openingUp.chapters;
/**
 * The position in this list is the index that the last test asks by: 0 and 1 come from the first
 * chapter of the other lesson, 2 to 6 are the morning's own, and 7 is the self-evaluation. Adding
 * a question in between shifts those numbers.
 */
const others: Lesson = {
  ...openingUp,
  chapters: [
    asking(morning, nth(opening, 0), nth(opening, 2), ...(morning.quizz?.questions ?? []), selfEvaluation),
  ],
};
const room = liveSession(440, {
  _lessonId: short._id,
  code: 'room',
  startDate: '2030-05-06T12:00:00Z',
  room: 'Hall',
});
const second = liveSession(441, { _lessonId: others._id, code: 'second', startDate: room.startDate });

const sample = sampleContent();
/**
 * Both lessons keep the id of the one they were made from, so they take its place in the sample.
 * The sessions are replaced altogether.
 */
const content = {
  ...sample,
  lessons: sample.lessons.map((lesson) => [short, others].find(({ _id }) => _id === lesson._id) ?? lesson),
  liveSessions: [room, second],
};

/**
 * The same text may stand on the page more than once or be hidden, so the first visible one is
 * awaited.
 */
const see = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).first().waitFor();
const allAt = (pages: readonly Page[], status: string) =>
  Promise.all(pages.map((page) => page.getByTestId(`live.${status}`).waitFor()));
const ON_ITS_SIDE = { width: sizes.phone.height, height: sizes.phone.width };
const WAITING = 'Waiting for other participants';

test('who waits in the room stays in it when what was learned on another device arrives', async () => {
  const { page, server, close } = await openApp({ as: 'learner', content });
  await enterSession(page, room);
  await see(page, 'Room: Hall');
  // Until then, coming back fetches nothing.
  await dataFetched(page);
  // One second ahead, so that this run is newer than the one the device has made on entering.
  const date = new Date(Date.now() + 1000).toISOString();
  const runs = runsOf(server.state);
  runs.set('tablet', {
    _id: 'tablet',
    clientId: 'tablet',
    _userId: maya.profile._id,
    _lessonId: short._id,
    answers: [{ _questionId: nth(opening, 1)._id, values: [2] }],
    attemptNumber: 2,
    startDate: date,
    lastDate: date,
    score: 0,
    archived: false,
  });
  // Coming back makes the app fetch what the server has, including the run just added there.
  await comeBackAfter(page, 600);
  await expect.poll(async () => (await recordOf(page, short))?.clientId).toBe('tablet');
  // The record has been exchanged, yet the learner must still be in the room.
  await see(page, 'Room: Hall');
  await close();
  // Takes the added run away again, so that nothing later finds it in this map.
  runs.clear();
});

test('a presenter leads two participants from the first question to the end', {
  timeout: 300_000,
}, async () => {
  // The content is handed over with this first app only; the two participants below meet it on the
  // same server.
  const presenter = await openApp({ as: 'presenter', content });
  const first = await openApp({ as: 'learner' });
  const late = await openApp({ as: 'second learner', size: 'tablet' });
  const { server, page: remote } = presenter;
  const everybody = [remote, first.page, late.page];
  // Presses on the remote, then waits until the given pages have followed. Pages that are not in
  // the room yet, or are cut off, have to be left out, or the step would never end.
  const step = async (control: string, status: string, pages = everybody) => {
    await press(remote, control);
    await allAt(pages, status);
  };

  await enterSession(remote, room);
  await enterSession(first.page, room);
  await see(first.page, '1 connected users');
  await see(first.page, 'Room: Hall');
  await button(first.page, /^Discussions/).waitFor();
  expect(await button(remote, /^Discussions/).count()).toBe(0);
  await step('Start', 'question', [remote, first.page]);
  await choose(first.page, 'Within ten seconds');
  // The question's own time limit is off.
  expect(await first.page.getByRole('timer').count()).toBe(1);
  await press(first.page, 'Confirm');
  await see(first.page, WAITING);
  // Whoever presses by key or with a screen reader changes no answer either.
  await first.page.getByRole('radio', { name: 'At the till' }).press('Enter');
  await first.page.getByRole('radio', { name: 'Within ten seconds', checked: true }).waitFor();
  await see(remote, 'Number of answers : 1');

  // A latecomer lands on the question, and answers while cut off.
  await enterSession(late.page, room);
  await choose(late.page, 'At the till');
  await late.goOffline();
  const remotes = () => [...server.sockets.of(MEMBER_NAMESPACE).sockets.keys()];
  // A new connection gets a new id, so an id that is not in this list shows that the remote is
  // connected again.
  const before = remotes();
  cutSockets(server.sockets, LEARNER_NAMESPACE);
  // Given without a connection, this answer stays on the device until the learner is online again.
  await press(late.page, 'Confirm');
  // The remote was cut off, too: what is pressed before it has noticed gets lost.
  await expect.poll(() => remotes().some((id) => !before.includes(id))).toBe(true);
  await step('Next', 'result', [remote, first.page]);
  await see(first.page, 'Number of points won : 10');
  // One answer has reached the server and it is right: 1 of 1.
  await see(first.page, /100\s?%/);
  await see(late.page, WAITING);
  await late.goOnline();
  await late.page.getByTestId('answer.fail').waitFor();
  // The latecomer's wrong answer has arrived as well, though the result was already showing: 1 of
  // 2.
  await see(first.page, /50\s?%/);

  await remote.setViewportSize(ON_ITS_SIDE);
  await press(remote, 'View Live');
  // On its side, View Live folds the remote up, which the handle reports to screen readers.
  await expect.poll(() => button(remote, 'Remote').getAttribute('aria-expanded')).toBe('false');
  await remote.setViewportSize(sizes.phone);
  await step('Next', 'ranking');
  // The latecomer stands in the ranking too, with 0 points, below the one who was right.
  await expect
    .poll(() => late.page.getByTestId('live.ranking.line').allTextContents())
    .toEqual([expect.stringMatching(/^1Maya.*\d\d pts$/), expect.stringMatching(/^2Théo.*0 pts$/)]);
  await step('Previous', 'result');
  // Pulling the handle up opens the remote again, and the button that folds it is back.
  await drag(button(remote, 'Remote'), { by: 'finger', y: -200 });
  await button(remote, 'View Live').waitFor();
  await step('Next', 'ranking');

  await presenter.goOffline();
  cutSockets(server.sockets, MEMBER_NAMESPACE);
  await see(remote, 'Remote disconnected');
  await presenter.goOnline();

  // A lost life gives another try; a pause ends the question for those who have not answered.
  await step('Next', 'question');
  // Listening has to begin before the answer, or the announcement could be missed.
  const said = await listen(first.page);
  await choose(first.page, 'False');
  // The wrong try moves to the archive, which leaves the question open for another.
  await expect.poll(async () => (await recordOf(first.page, short)).archivedAnswers).toHaveLength(1);
  await expect.poll(said).toContain('Wrong answer. 2 Lives left');
  await choose(first.page, 'True');
  await see(first.page, WAITING);
  // The latecomer must have the question open when the pause comes, as the pause is what closes it
  // for them.
  await late.page.getByRole('timer').waitFor();
  await step('Pause', 'pause');
  // The value -1 stands for no answer given.
  await expect
    .poll(async () => (await recordOf(late.page, short)).archivedAnswers)
    .toMatchObject([{ values: [-1] }]);
  await step('Play', 'question');
  await see(first.page, WAITING);
  // The answer given before the pause is still chosen after it.
  await first.page.getByRole('radio', { name: 'True', checked: true, disabled: false }).waitFor();
  await step('Next', 'result');
  await step('Next', 'ranking');

  // A survey has neither timer nor verdict nor ranking.
  await step('Next', 'question');
  await choose(first.page, 'The last');
  expect(await first.page.getByRole('timer').count()).toBe(0);
  await press(first.page, 'Confirm');
  await step('Next', 'result');
  // From the result of a survey the next step is the end, without a ranking in between.
  await step('Next', 'finished');
  // One entry for each question, holding the index of the choice: 2 for the third choice, 0 for
  // True, 3 for the fourth. The wrong False is not among them, as it went to the archive.
  await expectValues(first.page, short).toEqual([[2], [0], [3]]);
  // Leading a session leaves no record of the lesson with the presenter.
  expect(await recordOf(remote, short)).toBeUndefined();

  // Collapsed, the remote leaves what the room sees within reach.
  await press(remote, 'View Live');
  // A trial run checks that the button can be reached and is not covered, but does not press it,
  // so the room stays as it is.
  await button(remote, 'Close').last().click({ trial: true });

  const events = socketEventsOf(server.state);
  // The list keeps growing, so the events of the leaving are counted from here.
  const heard = events.length;
  await button(first.page, 'Close').last().click();
  await expect.poll(() => events.length).toBe(heard + 1);
  await button(remote, 'Close').first().click();
  // A No keeps the presenter in the session; going back then asks the same question, and Yes
  // leaves.
  await press(remote, 'No');
  await remote.goBack();
  await press(remote, 'Yes');
  await expect.poll(() => events.length).toBe(heard + 3);
  expect(events.slice(heard).map(({ event }) => event)).toEqual(Array(3).fill('leave-lesson-session'));

  // Those who have left don't come back when the connection does.
  cutSockets(server.sockets, LEARNER_NAMESPACE);
  // The one participant still in the room has to connect again first. Without waiting for further
  // events, the next check would pass on an empty list.
  await expect.poll(() => events.length).toBeGreaterThanOrEqual(heard + 5);
  // The new events must not name the learner who has left.
  expect(JSON.stringify(events.slice(heard + 3))).not.toContain(maya.profile._id);
  expect(events.filter(({ isWrong }) => isWrong)).toEqual([]);
  expect(server.complaints()).toEqual([]);
  await Promise.all([presenter, first, late].map(({ close }) => close()));
});

test('every other type is answered live, and 30 seconds without an answer count as none', {
  timeout: 240_000,
}, async () => {
  const { page, server, close } = await openApp({ as: 'learner', content });
  await enterSession(page, second);
  await see(page, '1 connected users');
  // Takes the presenter's part. The stored session and the message carry the same status, so a
  // device learns the same whether it reads the one or hears the other.
  const ask = (index: number, presenterScreen = 'question') => {
    const _currentQuestionId = nth(others.chapters[0], index)._id;
    const statusData = { presenterScreen, _currentChapterId: morning._id, _currentQuestionId };
    liveSessionsOf(server.state).set(second._id, { ...second, statusData });
    server.sockets
      .of(LEARNER_NAMESPACE)
      .to(second._id)
      .emit('updated', { ...second, statusData });
  };
  const answer = async (index: number, give: () => Promise<unknown>) => {
    ask(index);
    // The notice of the previous question has to go first, or the wait at the end would be met by
    // it before anything was answered.
    await page.getByText(WAITING).waitFor({ state: 'detached' });
    await give();
    await see(page, WAITING);
  };
  const confirm = () => press(page, 'Confirm');
  const slide = async () => {
    await page.getByRole('slider').first().press('ArrowDown');
    await page.getByRole('slider').first().press('ArrowUp');
    await confirm();
  };

  // Installed before the first question, so that its timers and the later ones follow this clock
  // and can be wound forward.
  await page.clock.install();
  await answer(1, async () => {
    await choose(page, 'ring the bell');
    await choose(page, 'second');
    await confirm();
  });
  // Nothing is confirmed here: winding the clock forward by 30 seconds ends the question instead.
  await answer(0, async () => {
    await page.getByRole('timer').waitFor();
    // The answers stand beside the question, which leaves them no room beneath it.
    await page.setViewportSize(ON_ITS_SIDE);
    const last = async () => (await page.getByRole('checkbox').last().boundingBox()) ?? expect.fail();
    // The last checkbox is the one to measure, as it is the first that would slip out of view.
    await expect.poll(async () => (await last()).y).toBeLessThan(300);
    await page.setViewportSize(sizes.phone);
    await page.clock.fastForward(30_000);
  });
  await answer(2, async () => {
    // The introduction lies before the cards and has to be put away first.
    await tutorial(page).click();
    // Which cards are right does not matter here; ten presses answer the question, and no Confirm
    // follows.
    for (let card = 0; card < 10; card++) await press(page, 'Garden');
  });
  // An order stays as it was given: the right one is not shown while the room still answers.
  const steps = page.getByRole('slider');
  // Joins place and name of each row, so that a row that moved shows up in the comparison.
  const places = () =>
    steps.evaluateAll((rows) => rows.map(({ ariaLabel, ariaValueText }) => `${ariaValueText} ${ariaLabel}`));
  let given: string[] = [];
  await answer(3, async () => {
    // Reading the rows does not wait for them, and an empty list would make the later comparison
    // meaningless.
    await steps.first().waitFor();
    given = await places();
    await confirm();
  });
  expect(await places()).toEqual(given);
  await answer(4, async () => {
    await touch(page, 'finger', STORAGE_ROOM.cable);
    await touch(page, 'finger', STORAGE_ROOM.exit);
  });
  // The pins are still there after a pause.
  const pins = page.getByTestId('image-map').getByRole('button', { includeHidden: true });
  const found = await pins.count();
  // With no pins at all, the comparison after the pause would hold without showing anything.
  expect(found).toBeGreaterThan(0);
  ask(4, 'pause');
  // The pause takes the question off the page, so the pins counted below have been drawn anew.
  await pins.first().waitFor({ state: 'detached' });
  ask(4);
  await expect.poll(() => pins.count()).toBe(found);
  await answer(5, slide);
  await answer(6, slide);
  await answer(7, async () => {
    await page.getByRole('timer').waitFor();
    await choose(page, 'At the till');
    await confirm();
  });
  ask(7, 'result');
  // The choice that failed in the presenter's test succeeds here, since a self-evaluation has no
  // wrong choice.
  await page.getByTestId('answer.success').waitFor();
  const { answers = [] } = await recordOf(page, others);
  // The answers stand in the order in which they were given. Question 1 was asked first and
  // question 0 second, so the one that ran out of time is the second of eight.
  expect(answers.map(({ values }) => values.includes(-1))).toEqual([false, true, ...Array(6).fill(false)]);
  await close();
});
