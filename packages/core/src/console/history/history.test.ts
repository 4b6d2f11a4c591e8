/*
 * Runs the history of lessons against a test server: edits are dispatched, the quiet time passes,
 * and the lesson rebuilt from the recorded entries is compared with the edited one. Each test
 * starts with openEditor, which subscribes the autosave and then takes over the clock, so that
 * entries go out when a test advances the time. The tests cover bursts, refused and lost requests,
 * changes of account or author, several lessons at once, saves, and other editors' changes.
 */
import { ivo, ruth } from '@meridane/server/content/people';
import type { Disturbance } from '@meridane/server/requests';
import { ACTING_IDS, answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { doLoginMobile } from '../../session/thunks';
import { ADD_LESSON_HISTORY_VERSION, LOGOUT, SELECTED_ACTING_USER_ID } from '../../state/actionTypes';
import { reject, resolve } from '../../state/lifecycle';
import { addNotion, removeNotion, updateNotionMainTitle } from '../editor/chapters';
import { updateNotionContent, updateNotionType } from '../editor/pages';
import { createEmptyLesson, updateLesson } from '../editor/saving';
import { updateLessonTitle } from '../editor/settings';
import { selectLessons } from '../lessons/selectors';
import { initLessonHistorySubscription } from './autosave';
import { diff } from './difference';
import {
  applyIncomingLessonChanges,
  applyLessonHistoriesToLocalLesson,
  cleanLastSyncVersion,
  getLessonVersionFromHistoryDate,
} from './thunks';

/**
 * vi.mock is lifted above the imports, so the spy that its factory uses must be lifted too.
 */
const reported = vi.hoisted(() => vi.fn());
vi.mock('@meridane/platform/crashReporting', async (original) => ({
  ...(await original<object>()),
  reportException: reported,
}));

afterEach(() => {
  vi.useRealTimers();
  reported.mockClear();
});

async function openEditor() {
  const opened = await openConsole();
  const newLesson = async () => {
    const created = await answerTo(createEmptyLesson());
    // A getter, because each edit puts a new lesson into the state: one kept from before would
    // lack the later edits.
    return () => selectLessons(opened.state())[created._id] ?? created;
  };
  const lesson = await newLesson();
  const subscription = initLessonHistorySubscription(opened.dispatch);
  onTestFinished(() => subscription.unsubscribe());
  // RxJS timers run on setInterval and Date, so the quiet time obeys the test. setTimeout stays
  // real, since pause waits with it for the server's answer.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });

  const outcomes: readonly string[] = [
    resolve(ADD_LESSON_HISTORY_VERSION),
    reject(ADD_LESSON_HISTORY_VERSION),
  ];
  const ended = () => opened.types().filter((type) => outcomes.includes(type)).length;
  /** Lets the quiet time pass, and waits for the outcome of its entry. */
  async function pause() {
    // Counted before the clock moves, so that only a new outcome ends the wait. A refusal counts
    // as well as a success; if no entry goes out, the wait does not end.
    const before = ended();
    vi.advanceTimersByTime(4000);
    while (ended() === before) await new Promise((next) => setTimeout(next, 5));
  }
  return { ...opened, lesson, newLesson, pause };
}

test('a burst of edits makes one entry, four seconds after the last', async () => {
  const { dispatch, lesson, pause, types, member } = await openEditor();
  dispatch(updateLessonTitle(lesson(), 'Ro'));
  // Twice 3999 ms makes 7998 ms since the first edit, but never 4000 since the latest, so nothing
  // is sent yet.
  vi.advanceTimersByTime(3999);
  dispatch(updateLessonTitle(lesson(), 'Roses'));
  vi.advanceTimersByTime(3999);
  expect(types()).not.toContain(ADD_LESSON_HISTORY_VERSION);

  await pause();
  expect(member.history.all()).toHaveLength(1);
  const moment = { lessonId: lesson()._id, startDate: new Date().toISOString() };
  expect(await answerTo(getLessonVersionFromHistoryDate(moment))).toEqual(lesson());
});

// In the last case the entry has arrived although its answer is lost. The next round must
// recognise it in the history by its id, or the same edit would be recorded twice.
test.each<Disturbance>([
  { kind: 'refuse', status: 500 },
  { kind: 'lose', when: 'before' },
  { kind: 'lose', when: 'after' },
])('the history rebuilds the lesson though an entry met %o', async (disturbance) => {
  const { dispatch, lesson, pause, server } = await openEditor();
  server.disturb('POST /member/lesson-history', disturbance, 1);
  // The second edit sets the failure count back to zero, so the retry waits 4000 ms instead of
  // 8000 and one pause is enough.
  for (const title of ['Soil', 'Pruning']) {
    dispatch(addNotion(lesson()));
    dispatch(updateNotionMainTitle(lesson(), (lesson().chapters?.length ?? 0) - 1, title));
    await pause();
  }
  const edited = lesson();
  await run(applyLessonHistoriesToLocalLesson(edited._id));
  // A new object proves that the lesson was really rebuilt, not just left alone.
  expect(lesson()).not.toBe(edited);
  expect(lesson()).toEqual(edited);
  expect(reported).not.toHaveBeenCalled();
});

test('an entry belongs to the account for which its author was acting', async () => {
  const { dispatch, lesson, requests } = await openEditor();
  dispatch(updateLessonTitle(lesson(), 'Roses'));
  // The account is noted with the edit, so this switch during the quiet time must not change where
  // the entry goes.
  dispatch({ type: SELECTED_ACTING_USER_ID });
  vi.advanceTimersByTime(4000);
  await expect.poll(() => requests().at(-1)).toMatchObject({ method: 'POST', query: ACTING_IDS });
});

test('what is not recorded at the logout waits for its author, whoever logs in meanwhile', async () => {
  const { dispatch, lesson, server, pause, member } = await openEditor();
  const { _id } = lesson();
  const logIn = ({ login, password }: typeof ivo) => {
    dispatch({ type: LOGOUT });
    return run(doLoginMobile(login, password));
  };
  dispatch(updateLessonTitle(lesson(), 'Roses'));
  await logIn(ruth);
  // The quiet time ends while ruth is logged in. Edits are kept by author, so takeEdits finds none
  // of hers and no request is made.
  vi.advanceTimersByTime(4000);
  await logIn(ivo);
  expect(server.received('POST /member/lesson-history')).toEqual([]);

  await run(applyLessonHistoriesToLocalLesson(_id));
  expect(lesson().title).toBe('Roses');
  // The new edit starts a round whose entry reaches back to the last recorded version, and so
  // includes the title.
  dispatch(addNotion(lesson()));
  await pause();
  expect(JSON.stringify(member.history.all())).toContain('Roses');
});

// A field emptied to null is a change of the form [old, null]. Reduced to [old], it would read as
// a new value and bring the old one back.
test('what a change has emptied comes back empty', async () => {
  const { dispatch, lesson, pause } = await openEditor();
  dispatch(addNotion(lesson()));
  dispatch(updateNotionContent(lesson(), 0, null, 'Prune', { blocks: [{ text: 'Prune' }] }));
  await pause();
  dispatch(updateNotionType(lesson(), 0, null, 'infographie'));
  await pause();
  const edited = lesson();
  await run(applyLessonHistoriesToLocalLesson(edited._id));
  expect(lesson()).toEqual(edited);
});

test.each([
  ['at once', false],
  ['after a pause', true],
])('an author who goes from lesson to lesson %s finds each as it was left', async (_, rests) => {
  const { dispatch, lesson, newLesson, pause, member } = await openEditor();
  const other = await newLesson();
  for (const each of [lesson, other, lesson]) {
    dispatch(addNotion(each()));
    dispatch(updateNotionMainTitle(each(), (each().chapters?.length ?? 0) - 1, 'Soil'));
    if (rests) await pause();
    dispatch(cleanLastSyncVersion());
  }
  if (!rests) await pause();
  // Without rests, both edits of the first lesson fall into one quiet time and make one entry,
  // with one more for the other lesson. The poll is needed because pause returns at the first
  // outcome.
  await expect.poll(() => member.history.all()).toHaveLength(rests ? 3 : 2);
  for (const each of [lesson, other]) {
    const edited = each();
    await run(applyLessonHistoriesToLocalLesson(edited._id));
    expect(each()).toEqual(edited);
  }
});

test('a lesson that is opened again before its edits are recorded keeps them, and so does its history', async () => {
  const { dispatch, lesson, pause } = await openEditor();
  dispatch(addNotion(lesson()));
  const edited = lesson();
  // The history has nothing of the new chapter yet: it comes from the unsent edits, which are put
  // on top of the rebuilt lesson.
  await run(applyLessonHistoriesToLocalLesson(edited._id));
  expect(lesson()).toEqual(edited);
  await pause();
  await run(applyLessonHistoriesToLocalLesson(edited._id));
  expect(lesson()).toEqual(edited);
});

test.each([
  ['without another edit', false],
  ['though its author acts for another account by now', true],
])('a refused entry comes again %s', async (_, hasLeft) => {
  const { dispatch, lesson, pause, server, member } = await openEditor();
  server.disturb('POST /member/lesson-history', { kind: 'refuse', status: 500 }, 1);
  dispatch(updateLessonTitle(lesson(), 'Roses'));
  if (hasLeft) dispatch({ type: SELECTED_ACTING_USER_ID });
  await pause();
  expect(member.history.all()).toEqual([]);
  // After one failure the wait is 4000 * 2 = 8000 ms: half of it passes here, the rest in the
  // pause.
  vi.advanceTimersByTime(4000);
  await pause();
  expect(member.history.all()).toHaveLength(1);
});

test('what is edited after a save whose answer was lost is in the history of the version that it made', async () => {
  const { dispatch, lesson, pause, server } = await openEditor();
  dispatch(addNotion(lesson()));
  server.disturb('PUT /member/lessons/*', { kind: 'lose', when: 'after' }, 1);
  await expect(run(updateLesson(lesson()))).rejects.toBeDefined();
  dispatch(updateLessonTitle(lesson(), 'Roses'));
  await pause();
  const edited = lesson();
  await run(applyLessonHistoriesToLocalLesson(edited._id));
  expect(lesson()).toEqual(edited);
  // The comparison above would also pass if both sides had lost the title.
  expect(edited.title).toBe('Roses');
});

// The save changes the version, so noteEdit takes its start from the state instead of the old
// head. A difference from the old head would name chapters by local ids that the saved lesson no
// longer has.
test('the first entry after a save starts from the saved lesson, whose chapters have their real ids', async () => {
  const { dispatch, lesson, pause } = await openEditor();
  dispatch(addNotion(lesson()));
  await pause();
  await run(updateLesson(lesson()));
  dispatch(updateLessonTitle(lesson(), 'Roses'));
  await pause();
  const edited = lesson();
  await run(applyLessonHistoriesToLocalLesson(edited._id));
  expect(lesson()).toEqual(edited);
});

test('other editors’ changes apply oldest first; one that does not fit is reported and leaves no trace', async () => {
  const { dispatch, lesson } = await openEditor();
  dispatch(addNotion(lesson()));
  const theirs = lesson();
  // Removed only here, so their change to this chapter finds nothing to apply to.
  dispatch(removeNotion(lesson(), 0));
  const change = (minute: number, fields: object) => ({
    lastUpdate: `2026-01-01T10:0${minute}:00.000Z`,
    diffPatch: diff(theirs, { ...theirs, ...fields }),
  });
  // Listed newest first: applied in this order, the title would end as 'Earlier'. The middle
  // change also sets a summary, which must vanish along with the chapter change that does not fit.
  const incomingChanges = [
    change(3, { title: 'Later' }),
    change(2, { summary: 'Half of it', chapters: [{ ...theirs.chapters?.[0], name: 'Gone' }] }),
    change(1, { title: 'Earlier', rank: 1 }),
  ];
  dispatch(applyIncomingLessonChanges({ incomingChanges, lessonId: theirs._id }));
  expect(lesson()).toEqual({ ...theirs, title: 'Later', rank: 1, chapters: [] });
  expect(reported).toHaveBeenCalledOnce();
});
