/*
 * Drives the whole app in a browser to see that an ill-timed press has no second effect, and that
 * questions or chapters which are odd, withdrawn or late do not block a lesson. Two lessons and
 * three live rooms are added to the sample content while the module loads, since the first
 * `openApp` starts the server that the tests share. Answers stay on that server, so outside the
 * rooms no two tests play the same lesson as the same person. The tests compare what the page
 * shows with the device's record or the server's state.
 */
import { sampleId } from '@meridane/server/content/ids';
import { firstSaturday } from '@meridane/server/content/lessons/firstSaturday';
import { choices, partsOf, scale, trueOrFalse } from '@meridane/server/content/lessons/make';
import { roses } from '@meridane/server/content/lessons/roses';
import { shortLesson } from '@meridane/server/content/lessons/short';
import { liveSession } from '@meridane/server/content/liveSessions';
import { sampleContent } from '@meridane/server/content/sample';
import type { Chapter, Question, Quiz } from '@meridane/server/content/types';
import { socketEventsOf } from '@meridane/server/live/rooms';
import { runsOf } from '@meridane/server/routes/activeLessons';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { pressTwice, touchAgain } from './finger';
import { expectPage, openLesson, startLesson } from './lessons';
import { enterSession } from './live';
import { openApp } from './openApp';
import { button, expectValues, goOnAfter, press, recordOf } from './quizzes';
import { dataFetched } from './settings';
import { allowCamera } from './tipsEditor';

/**
 * The question ids of both lessons come from this one maker, so their numbers must differ: 1 to 3
 * belong to `keys`, 11 to 15 to `odd`.
 */
const { chapter, question } = partsOf(900);

/**
 * The star marks the right choice: "Yours" gets the verdict "Wrong answer" further down.
 */
const ask = (number: number) => ({
  _id: question(number),
  type: 'simple' as const,
  title: 'Whose key is it?',
  choices: choices('*Mine', 'Yours'),
});
const decide = (number: number) => ({
  _id: question(number),
  type: 'truefalse' as const,
  title: 'The key is mine.',
  choices: trueOrFalse(true),
});
/** Its rows' first order is an answer already. */
const arrange = (number: number) => ({
  _id: question(number),
  type: 'order' as const,
  title: 'Which hook comes first?',
  choices: choices('The left one', 'The middle one', 'The right one'),
});
const quiz = (...questions: readonly Question[]): Quiz => ({ type: 'question-list', questions });

const keys = shortLesson(
  900,
  { title: 'Whose key', drawing: 'keys', category: 3, text: '', question: [''] },
  {
    chapters: [
      {
        _id: chapter(1),
        type: 'standard',
        name: 'The key board',
        content: 'Every key has a hook of its own.',
        entryQuizz: quiz(ask(1), arrange(3)),
        quizz: quiz(decide(2)),
      },
    ],
  },
);

/** What a server may send although our types of it don't say so. */
const newer: Question = JSON.parse(JSON.stringify({ ...ask(13), type: 'hologram' }));

/**
 * Two of these five can be answered, the scale of 12 and the choice of 14, so the lesson counts to
 * "1 / 2". Passed over are 11 without choices, 13 with its unknown type, and 15, whose scale has a
 * single label. The order matters too: a later test keeps the first two and thereby takes 14 away.
 */
const questionsOfOdd: readonly Question[] = [
  { ...ask(11), choices: [] },
  { ...ask(12), type: 'evaluation', title: 'How sure are you?', choices: scale('Lost', 'Sure') },
  newer,
  { ...ask(14), contentType: 'image', title: 'Which of them is missing?' },
  { ...ask(15), type: 'satisfaction', choices: scale('Fine') },
];
const chapterOfOdd: Chapter = {
  _id: sampleId('chapter', 9001),
  type: 'standard',
  name: 'Nothing to choose from',
  content: 'Some of its questions cannot be answered.',
  quizz: quiz(...questionsOfOdd),
};
const odd = shortLesson(
  901,
  { title: 'Odd questions', drawing: 'keys', category: 3, text: '', question: [''] },
  {
    chapters: [chapterOfOdd],
  },
);

/** As a fetch brings them. */
const receiveChapters = (page: Page, chapters: readonly Chapter[]) =>
  page.evaluate(
    ([lessonId, sent]) => {
      const dispatch = meridane.getDispatch();
      dispatch({ type: 'SAVE_LESSON_DISPLAYED', lessonIds: [lessonId] });
      // `sent` is JSON already and goes in without quotes, so an empty list arrives as `[]`.
      dispatch(JSON.parse(`{ "type": "SAVE_CHAPTERS", "chapters": { "${lessonId}": ${sent} } }`));
    },
    [odd._id, JSON.stringify(chapters)] as const,
  );

/**
 * Each `openApp` here gets this object, so that a test can also run alone; when several run, the
 * server keeps what the first one brought.
 */
const content = sampleContent();
content.lessons.push(keys, odd);
const rooms = [450, 451, 452].map((number) =>
  liveSession(number, { _lessonId: keys._id, code: `keys${number}`, startDate: '2030-05-06T12:00:00Z' }),
);
content.liveSessions.push(...rooms);

/**
 * Each row has a room of its own, because a room that one device has led on would not begin at its
 * question for the next. `as` is the person of the lesson test; the room test signs in the
 * presenter on each device.
 */
const DEVICES = [
  { size: 'phone', path: '/', as: 'learner', room: rooms[0] },
  { size: 'phone', path: '/?phone=ios', as: 'second learner', room: rooms[1] },
  { size: 'tablet', path: '/', as: 'manager', room: rooms[2] },
] as const;

interface Step {
  /**
   * What `button` looks for, except "beside the menu", which `walk` turns into the test id
   * `menu.beside`.
   */
  readonly press: string | RegExp;
  /** The page in view then. */
  readonly opens: string;
}

/** Each is pressed where the one before has led. */
const OPENED_AND_CLOSED: readonly Step[] = [
  { press: 'Search', opens: 'Content' },
  { press: 'Close', opens: 'Content' },
  { press: 'Menu', opens: 'Content' },
  { press: 'beside the menu', opens: 'Content' },
  { press: 'Menu', opens: 'Content' },
  { press: 'Contributors', opens: 'AuthorList' },
  { press: /^Ivo Kessler/, opens: 'AuthorDetail' },
  { press: 'Back', opens: 'AuthorList' },
  { press: 'Menu', opens: 'AuthorList' },
  { press: 'Tips', opens: 'TipsEditListMenu' },
  { press: 'New tip', opens: 'TipsEditListMenu' },
  { press: 'Create video tips', opens: 'TipsEditAddTimeline' },
  { press: 'Close', opens: 'TipsEditListMenu' },
  { press: 'Menu', opens: 'TipsEditListMenu' },
  { press: 'Home', opens: 'Content' },
];
/**
 * The question lies over the page, whose name stays "LessonSummary". That it has opened shows in
 * the step after, which needs its "No" or "Yes".
 */
const QUESTION_ABOUT_LEAVING: readonly Step[] = [
  { press: 'Close', opens: 'LessonSummary' },
  { press: 'No', opens: 'LessonSummary' },
  { press: 'Close', opens: 'LessonSummary' },
  { press: 'Yes', opens: 'Content' },
];
/**
 * `shows` is the end of a test id, as in `live.question`. A "Next" that counted twice would pass
 * "result" and land on "ranking".
 */
const STEPS_OF_A_ROOM = [
  { press: 'Start', apart: 450, shows: 'question' },
  { press: 'Next', apart: 150, shows: 'result' },
  { press: 'Next', apart: 450, shows: 'ranking' },
];

test.each(DEVICES)(
  'a double press opens or closes one thing, and leads a room on by one step, on a $size at $path',
  async ({ size, path, room }) => {
    const { page, server, close } = await openApp({ as: 'presenter', content, size, path });
    // `openApp` asks for reduced motion. With the animations back, a second press can fall while a
    // page is still on its way.
    await page.emulateMedia({ reducedMotion: 'no-preference' });
    await allowCamera(page);
    await dataFetched(page);
    const walk = async (apart: number, steps: readonly Step[]) => {
      for (const { press, opens } of steps) {
        const isBeside = press === 'beside the menu';
        // Where several buttons answer to the name, the last in the order of the document is
        // taken.
        await pressTwice(isBeside ? page.getByTestId('menu.beside') : button(page, press).last(), apart);
        await expectPage(page, opens);
      }
    };
    // The steps begin and end on "Content", which is why they can be walked again with the wider
    // gap.
    for (const apart of [150, 450]) await walk(apart, OPENED_AND_CLOSED);

    await enterSession(page, room);
    const steps = () => socketEventsOf(server.state).filter(({ event }) => event === 'statusUpdate').length;
    // The server is shared, so steps from an earlier device's room may be counted already; only
    // the difference says something.
    const before = steps();
    for (const { press, apart, shows } of STEPS_OF_A_ROOM)
      await pressTwice(button(page, press), apart, () => page.getByTestId(`live.${shows}`).waitFor());
    await walk(150, QUESTION_ABOUT_LEAVING);
    // Three double presses make three steps. Had each second press counted as well, there would be
    // up to six.
    expect(steps()).toBe(before + STEPS_OF_A_ROOM.length);
    await close();
  },
);

test.each(DEVICES)(
  'a double press answers and leads on once, on a $size at $path',
  async ({ size, path, as }) => {
    const { page, close } = await openApp({ as, content, size, path });
    await page.emulateMedia({ reducedMotion: 'no-preference' });
    const pressOn = (name: string, apart: number) => pressTwice(button(page, name), apart);
    await openLesson(page, keys._id);
    await page.getByRole('radio', { name: 'Mine' }).click();
    await pressOn('Confirm', 150);
    await pressOn('Next', 450);
    await page.getByText('Which hook comes first?').waitFor();
    // One answer, that of "Whose key is it?". A second press on "Next" that reached the "Confirm"
    // of the question after it would make two, as the rows there need no touch to be an answer.
    expect(
      (await recordOf(page, keys)).entryQuizzAnswers?.filter(({ values }) => values.length > 0),
    ).toHaveLength(1);
    await pressOn('Confirm', 450);
    await pressOn('Next', 150);
    // In a browser a double click selects the word under it; here nothing may be left selected.
    await page.getByText('Every key has a hook').dblclick();
    expect(await page.evaluate(() => getSelection()?.toString().trim())).toBe('');
    await pressOn('Continue', 450);

    // An answer counts from the press on: the learner may leave at once.
    await page.getByRole('radio', { name: 'True' }).click();
    await page.evaluate(() => meridane.getDispatch()(meridane.actions.backToHome()));
    // "True" is the first choice, hence index 0. The two answers of the entry quiz are not among
    // these values.
    await expectValues(page, keys).toEqual([[0]]);
    await close();
  },
);

test('"Confirm" counts right after an answer that lies beside it', async () => {
  const { page, close } = await openApp({ as: 'learner', content });
  // On a screen this small an answer lies directly to the left of "Confirm", which the offsets
  // below rely on.
  await page.setViewportSize({ width: 360, height: 640 });
  await openLesson(page, firstSaturday._id);
  await press(page, 'Start');
  await page.getByRole('radio').first().click();
  // Waits until it stands still.
  await button(page, 'Confirm').hover();
  const { x = 0, y = 0 } = (await button(page, 'Confirm').boundingBox()) ?? {};
  // From 22 pixels left of the button to 10 pixels inside it, the pointer travels 32 across and 21
  // down. Two touches so close together on different targets must count as two presses, not as a
  // double press on one.
  await page.mouse.click(x - 22, y + 16);
  await page.mouse.move(x + 10, y + 37);
  await touchAgain(page);
  // The alert is the verdict, so it appears only if "Confirm" has taken the second touch.
  await page.getByRole('alert').waitFor();
  await close();
});

test('a press on a lesson that is being left does not open it again', async () => {
  const { page, close } = await openApp({ as: 'learner', content });
  await openLesson(page, roses._id);
  // Leaving and pressing happen in one go inside the page, so nothing can be drawn in between. A
  // click sent from the test would come too late to hit the old page.
  await button(page, /^When and where to cut/).evaluate((chapter: HTMLElement) => {
    meridane.getDispatch()(meridane.actions.backToHome());
    // The page is still drawn.
    chapter.click();
  });
  await button(page, 'Search').waitFor();
  await expectPage(page, 'Content');
  await close();
});

test('questions that cannot be answered are passed over, and an opinion gets no verdict', async () => {
  const { page, server, close } = await openApp({ as: 'manager', content });
  await openLesson(page, odd._id);
  await press(page, 'Continue');
  await page.getByText('1 / 2').waitFor();
  await page.getByRole('slider').press('ArrowUp');
  await press(page, 'Confirm');

  // No card stands between the questions. A choice without its picture shows its name.
  await page.getByText('Yours', { exact: true }).click();
  await press(page, 'Confirm');
  await goOnAfter(page, 'Wrong answer');
  await expectPage(page, 'LessonFinish');
  const { clientId } = await recordOf(page, odd);
  // The run reaches the server some time after the last page, hence the poll. It counts as fully
  // achieved although three of the five questions were never shown.
  await expect.poll(() => runsOf(server.state).get(clientId ?? '')?.achieved).toBe(100);
  expect(server.complaints()).toEqual([]);
  await close();
});

test('a question that the server takes away while it is open leads on', async () => {
  const { page, server, close } = await openApp({ as: 'presenter', content });
  await openLesson(page, odd._id);
  await press(page, 'Continue');
  await page.getByRole('slider').press('ArrowUp');
  await press(page, 'Confirm');
  await page.getByText('Which of them is missing?').waitFor();
  // The chapter keeps its id but loses the question in view. Of the two that remain, 11 has no
  // choices and 12 is answered, so nothing is left to ask.
  await receiveChapters(page, [{ ...chapterOfOdd, quizz: quiz(...questionsOfOdd.slice(0, 2)) }]);
  await expectPage(page, 'LessonFinish');
  expect(server.complaints()).toEqual([]);
  await close();
});

test('a lesson that came without its chapters gets them once the network is back', async () => {
  const { page, goOffline, goOnline, close } = await openApp({ as: 'beginner', content });
  await startLesson(page, odd._id);
  // After its first read of the database, the app would look there again.
  await page.evaluate(() => meridane.save());
  await goOffline();
  // Takes the chapters off the device. This has to follow going offline, or a fetch could bring
  // them back before the lesson is opened.
  await receiveChapters(page, []);
  // Listens before the dispatch that causes the request; a failure that came earlier than the
  // listener would be missed.
  const failed = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/chapters'));
  await page.evaluate((_id) => meridane.getDispatch()(meridane.actions.goToLesson({ _id })), odd._id);
  await failed;
  await goOnline();
  await press(page, 'Continue');
  await close();
});
