/*
 * Plays a run from start to retry against a store built from the app's own reducers. The clock
 * stands still until a test moves `time`, so stamps can be compared exactly. Tests often keep an
 * early copy of the run, such as `opened` or `first`, and dispatch with it as a screen does that
 * has not been drawn again, while `current()` reads what the store holds now. Where a call must
 * have no effect, state or record is compared by identity, since even an equal copy would mean
 * that something was written.
 */
import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import { lastValueFrom, toArray } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { startBattle } from '../battles/thunks';
import { setClock } from '../common/clock';
import { splitLesson } from '../lessons/content/storedForm';
import type { LessonRecord } from '../lessons/records';
import { inShape } from '../requests/shapes';
import {
  FETCH_ACTIVE_LESSONS_HISTORY,
  FETCH_LESSON,
  SAVE_CHAPTERS,
  SEND_UPDATE_ACTIVE_LESSON,
} from '../state/actionTypes';
import { resolvedAction } from '../state/lifecycle';
import { markContentAsRead, updateActiveLesson } from './actions';
import { drawLate } from './lateDraw';
import type { ActiveLesson } from './records';
import { computeAndAddNewAnswer, replyQuizz, updateQuestionStartTimeStamp } from './replies';
import { finishLesson, retryLesson, startLesson } from './run';
import { updateScormContent } from './scormContent';
import { getLessonsActiveHistory, selectActiveLesson } from './selectors';

/**
 * In these questions [1] is the right reply and [2] a wrong one; the points and lives below depend
 * on it.
 */
const question = (_id: string) => ({
  _id,
  type: 'simple' as const,
  choices: [{ value: 1, good: true }, { value: 2 }],
});
/**
 * The entry quiz draws 2 of its 7 questions and sets no lives; the end quiz grants 2. The expected
 * numbers of drawn questions and of archived answers follow from this.
 */
const lesson: LessonRecord = {
  _id: 'lesson',
  badge: { name: 'Tools', svgIcon: '<svg/>' },
  chapters: [
    {
      _id: 'chapter',
      entryQuizz: {
        random: true,
        questionNumber: 2,
        questions: ['a', 'b', 'c', 'd', 'e', 'f', 'g'].map(question),
      },
      quizz: { lifeNumber: 2, questions: [question('q'), question('r')] },
    },
  ],
};
const user = { _id: 'user' };
const [chapter] = lesson.chapters ?? [];

let store: ReturnType<ReturnType<typeof configureStore>>;
let time: number;
beforeEach(() => {
  store = configureStore()(buildReducers());
  time = 1_000_000;
  // The clock reads the variable at each call, so `time += 5000` is enough to move it on.
  setClock(() => time);
});
afterEach(() => setClock());

/**
 * Throws when there is no record, so that a test fails at the missing run and not later at a field
 * of undefined.
 */
function current(): ActiveLesson {
  const record = selectActiveLesson(store.getState(), 'lesson');
  if (!record) throw new Error('No record');
  return record;
}
const start = () => {
  store.dispatch(startLesson(user, lesson));
  return current();
};
/**
 * Undefined until something is credited, so `toBeUndefined` below means that no points came at
 * all.
 */
const points = () => store.getState().userProfile.points;

describe('starting a lesson', () => {
  it('queues one record, however often it is called', async () => {
    // The thunk gives back an observable, and `toArray` gathers what it emits. The first start
    // emits one value; the repeated one is `EMPTY` and gathers to [].
    const first = await lastValueFrom(store.dispatch(startLesson(user, lesson, 30, 'live')).pipe(toArray()));
    expect(first).toEqual([{}]);
    const record = current();
    expect(record).toMatchObject({
      _userId: 'user',
      _lessonSessionId: 'live',
      badges: [{ name: 'Tools' }],
      cid: record.clientId,
      updateTimeStamp: time,
    });
    expect(record.badges?.[0]).not.toHaveProperty('svgIcon');
    // 30 minutes are 1_800_000 ms, so the target is 2_800_000 on this clock.
    expect(store.getState().userProfile.nextTimeTarget).toBe(time + 30 * 60_000);
    const state = store.getState();
    // This lesson object carries no run, so the start has to find the one in the store. It returns
    // before it sets a target time, which leaves the whole state the same object.
    const again = store.dispatch(startLesson(user, lesson, 30));
    expect(await lastValueFrom(again.pipe(toArray()))).toEqual([]);
    expect(store.getState()).toBe(state);
  });

  it('from a list, which holds no chapters, draws from the stored ones; so do a retry and a battle', () => {
    const { shell, chapters } = splitLesson(lesson);
    // Without this step neither the shell nor the store would have questions to draw from.
    store.dispatch({ type: SAVE_CHAPTERS, chapters: { lesson: chapters } });
    store.dispatch(startLesson(user, shell));
    const first = current();
    store.dispatch(retryLesson(shell, first));
    const sides = store.dispatch(startBattle(shell, { _id: 'other' })).users.map((each) => each.lessonActive);
    expect([first, current(), ...sides].map((record) => record?.drawQuestions?.length)).toEqual([2, 2, 2, 2]);
  });

  it.each([
    ['draws when they are there', undefined, 2],
    ['goes on as it is once it has a reply', ['a', 'entryQuizz'], undefined],
  ] as const)('before its chapters have been read, %s', (_, replied, drawn) => {
    const { shell, chapters } = splitLesson(lesson);
    store.dispatch(resolvedAction(FETCH_LESSON, shell, undefined));
    // The store knows the lesson by now but not its chapters, so the run begins without
    // `drawQuestions`.
    store.dispatch(startLesson(user, shell));
    store.dispatch({ type: SAVE_CHAPTERS, chapters: { lesson: chapters } });
    // The late draw could leave out the very question that was answered here, so a run with a
    // reply must stay undrawn.
    if (replied) store.dispatch(replyQuizz(lesson, current(), question(replied[0]), 0, [1], replied[1]));
    store.dispatch(drawLate('lesson'));
    const record = current();
    expect(record.drawQuestions?.length).toBe(drawn);
    // A second late draw must not pick other questions, nor write the record again.
    store.dispatch(drawLate('lesson'));
    expect(current()).toBe(record);
  });

  it('in a live session is measured by all questions, for the room is asked them all', () => {
    store.dispatch(startLesson(user, lesson, null, 'live'));
    const first = current();
    store.dispatch(drawLate('lesson'));
    // The session given to the retry decides, not that of the run before: with 'next' nothing is
    // drawn, while the later retry without a session draws two.
    store.dispatch(retryLesson(lesson, first, 'next'));
    expect([first, current()].map((record) => record.drawQuestions)).toEqual([undefined, undefined]);
    store.dispatch(retryLesson(lesson, current()));
    expect(new Set(current().drawQuestions).size).toBe(2);
  });

  it('refuses what does not exist', () => {
    const fault = 'cannot start a lesson that does not exist';
    expect(() => store.dispatch(startLesson(user, undefined))).toThrow(fault);
  });
});

describe('a reply', () => {
  // Replies in the end quiz, the one with lives. `stale` is the copy of the run that the screen
  // holds; left out, it is read anew at each call.
  const reply = (id: string, values: number[] | null, stale = current()) =>
    store.dispatch(replyQuizz(lesson, stale, question(id), 0, values, 'quizz'));

  it('costs a life while there are lives, then stands, and keeps the time of the first display', () => {
    const opened = start();
    // Leaves a placeholder for q with no values and the start 1_000_000, which the second display,
    // 5000 ms later, must not overwrite.
    store.dispatch(updateQuestionStartTimeStamp(opened, 'q', 'quizz'));
    const shownAt = time;
    time += 5000;
    store.dispatch(updateQuestionStartTimeStamp(opened, 'q', 'quizz'));
    // Both lives go here: one for the wrong choice, one for `null`, which is archived as [-1].
    // Neither reply closes the question, so its placeholder stays.
    expect([reply('q', [2], opened), reply('q', null, opened)]).toEqual([undefined, undefined]);
    expect(current()).toMatchObject({
      answers: [{ _questionId: 'q', values: [], startTimeStamp: shownAt }],
      archivedAnswers: [{ values: [2] }, { values: [-1] }],
    });
    // With no life left, the same wrong reply is kept as the answer and comes back.
    expect(reply('q', [2], opened)).toMatchObject({ values: [2], endTimeStamp: time });
    expect(points()).toBeUndefined();
    expect(reply('r', [1], opened)).toMatchObject({ _questionId: 'r' });
    expect(points()).toBe(10);
    // q has its start from the placeholder; r was never noted as shown and has an end alone.
    expect(current().answers).toEqual([
      { _questionId: 'q', values: [2], startTimeStamp: shownAt, endTimeStamp: time },
      { _questionId: 'r', values: [1], endTimeStamp: time },
    ]);
  });

  it('from a screen whose record is gone, as after a logout, leaves no trace', () => {
    // No run was started in this store, so the lookup finds none and both thunks return before
    // they queue anything.
    const gone = { _lessonId: 'lesson', answers: [] };
    const state = store.getState();
    store.dispatch(updateQuestionStartTimeStamp(gone, 'r', 'quizz'));
    reply('r', [1], gone);
    expect(store.getState()).toBe(state);
  });

  it('replaces the answer to a question in its place', () => {
    const opened = start();
    // `opened` has none of these answers, so each call must build on the newest run or it would
    // drop the one before. The second reply to a takes the place of the first and stays ahead of
    // b.
    for (const [id, value] of [
      ['a', 2],
      ['b', 1],
      ['a', 1],
    ] as const) {
      store.dispatch(
        computeAndAddNewAnswer(lesson, 0, 'entryQuizz', 'lesson', question(id), [value], opened),
      );
    }
    expect(current().entryQuizzAnswers).toEqual([
      { _questionId: 'a', values: [1] },
      { _questionId: 'b', values: [1] },
    ]);
  });
});

it('reading a chapter is noted once and keeps the answers that the screen has not seen', () => {
  const opened = start();
  store.dispatch(replyQuizz(lesson, opened, question('r'), 0, [1], 'quizz'));
  // `opened` was taken before the reply, so writing it back as it is would lose the answer to r.
  store.dispatch(markContentAsRead(lesson, opened, 'chapter'));
  const state = store.getState();
  store.dispatch(markContentAsRead(lesson, opened, 'chapter'));
  expect(store.getState()).toBe(state);
  expect(current()).toMatchObject({
    answers: [{ _questionId: 'r' }],
    viewedContent: [{ _chapterId: 'chapter', viewd: true }],
  });
});

it('a package’s report makes one record for its chapter, in which new values replace old ones', () => {
  // The helper returns a changed run without storing it, so each result has to be passed on to the
  // next call.
  const first = updateScormContent(start(), chapter, ['interactions'], ['one']);
  const second = updateScormContent(first, chapter, ['interactions'], ['two']);
  store.dispatch(updateActiveLesson(updateScormContent(second, chapter, ['score', 'scaled'], '80')));
  expect(current().scormTrackings).toEqual([
    {
      _chapterId: 'chapter',
      session_time: null,
      suspend_data: null,
      score: { min: null, max: null, scaled: '80', raw: null },
      interactions: ['two'],
      completion: null,
      success: null,
      status: null,
    },
  ]);
});

describe('a run', () => {
  it('is finished and credited once, whatever copy the finish screen holds', () => {
    const opened = start();
    store.dispatch(replyQuizz(lesson, opened, question('r'), 0, [1], 'quizz'));
    // The first round sets `achieved` on the newest run; the other two find it finished and return
    // before points are added. That leaves 10 for the answer and 10 for the lesson.
    for (let i = 0; i < 3; i++) store.dispatch(finishLesson({ lesson, lessonActive: opened }));
    expect(current()).toMatchObject({ achieved: 100, answers: [{ _questionId: 'r' }] });
    expect(points()).toBe(10 + 10);
  });

  /** The server confirms the queued record, with a copy of its own making. */
  const confirmAs = (copy: string) => {
    const run = inShape(SEND_UPDATE_ACTIVE_LESSON, JSON.parse(copy), current()) ?? expect.fail();
    store.dispatch(resolvedAction(SEND_UPDATE_ACTIVE_LESSON, run, current()));
  };

  it('is finished also when the server’s copy has no client id', () => {
    const opened = start();
    // The run must still be found from `opened`, which was taken before this confirmation.
    confirmAs('{ "_id": "stored", "_lessonId": "lesson" }');
    store.dispatch(finishLesson({ lesson, lessonActive: opened }));
    expect(current()).toMatchObject({ _id: 'stored', achieved: 100 });
    expect(points()).toBe(10);
  });

  it('that the server calls achieved in a text is finished, without new points', () => {
    start();
    confirmAs('{ "_id": "stored", "_lessonId": "lesson", "achieved": "100" }');
    expect(current()).toMatchObject({ achieved: 100 });
    store.dispatch(finishLesson({ lesson, lessonActive: current() }));
    // The confirmation emptied the queue, and finishing a finished run must not fill it again.
    expect(store.getState().lessonsActive.lessonsActiveTemp).toEqual({});
    expect(points()).toBeUndefined();
  });

  it('with results from elsewhere is not finished here', () => {
    const opened = start();
    const state = store.getState();
    const external = { ...lesson, useExternalResults: true };
    store.dispatch(finishLesson({ lesson: external, lessonActive: opened }));
    expect(store.getState()).toBe(state);
  });

  it('begins anew with a retry, once, and the old one waits to be archived', () => {
    const first = start();
    store.dispatch(finishLesson({ lesson, lessonActive: first }));
    time += 1000;
    // `first` is the unfinished copy, yet the archived run is expected with `achieved: 100`: the
    // retry puts aside the newest version, not the one it is handed.
    store.dispatch(retryLesson(lesson, first));
    const fresh = current();
    expect(fresh).toMatchObject({
      _userId: 'user',
      badges: first.badges,
      answers: [],
      entryQuizzAnswers: [],
    });
    expect(fresh.clientId).not.toBe(first.clientId);
    expect(fresh).not.toHaveProperty('achieved');
    // Both calls come from a screen that still holds the old run. The store has a later one, so
    // they return, and the fresh run is neither archived nor finished.
    store.dispatch(retryLesson(lesson, first));
    store.dispatch(finishLesson({ lesson, lessonActive: first }));
    expect(current()).toBe(fresh);
    const { lessonsActive, lessonsActiveArchiveTemp } = store.getState().lessonsActive;
    expect(lessonsActive.lesson).toBe(fresh);
    expect(lessonsActiveArchiveTemp).toMatchObject({ lesson: { clientId: first.clientId, achieved: 100 } });
    store.dispatch(finishLesson({ lesson, lessonActive: fresh }));
    expect(points()).toBe(20);
  });

  it('is the latest of its lesson’s history, and in it once', () => {
    const dated = (_id: string, lastDate: string) => ({ _id, _lessonId: 'lesson', lastDate });
    const earlier = [dated('old', '2026-01-01T00:00:00Z'), dated('new', '2026-02-01T00:00:00Z')];
    start();
    const { clientId } = selectActiveLesson(store.getState(), 'lesson') ?? {};
    // The list from the server also holds the current run, under its own `_id`; the shared
    // `clientId` shows that they are one.
    const fetched = [...earlier, { ...dated('itself', '2026-03-01T00:00:00Z'), clientId }];
    store.dispatch(resolvedAction(FETCH_ACTIVE_LESSONS_HISTORY, fetched, { _id: 'lesson' }));
    const ids = getLessonsActiveHistory(store.getState(), 'lesson', 2).map(({ _id }) => _id);
    // Newest first and two in number, so `old` falls out.
    expect(ids).toEqual(['itself', 'new']);
  });
});
