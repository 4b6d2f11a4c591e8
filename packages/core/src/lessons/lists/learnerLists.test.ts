/*
 * Checks the learner's lists by sending actions through the real reducers and reading the
 * selectors. Small helpers build the actions, and `lists` writes the three lists as one short text
 * while checking that the private lessons agree. The first two tests follow lessons from list to
 * list, and the third checks which objects stay the same. The last one takes a long row of drawn
 * steps and compares what the selectors have built up with what they make from a fresh copy of the
 * state.
 */
import { buildReducers } from '@meridane/app/state/reducers';
import { expect, it } from 'vitest';
import type { ActiveLesson } from '../../progress/records';
import type { Action } from '../../state/actions';
import {
  ARCHIVE_ACTIVE_LESSON,
  CREATE_ACTIVE_LESSON,
  FETCH_ACTIVE_LESSONS,
  FINISH_ACTIVE_LESSON,
  RESET_ACTIVE_LESSON,
  SAVE_CHAPTERS,
  SAVE_LESSON_SHELL,
  SEND_UPDATE_ACTIVE_LESSON,
  UPDATE_ACTIVE_LESSON,
} from '../../state/actionTypes';
import { resolvedAction } from '../../state/lifecycle';
import { initialState, type RootState } from '../../state/rootState';
import type { LessonRecord, LessonShell } from '../records';
import {
  getAllAchievedLessons,
  getAllAvailableLessons,
  getAllLessons,
  getAllOngoingLessons,
  getLessonFromId,
  lessonDataSelector,
} from '../selectors';

const reduce = buildReducers();
/**
 * Applies the actions in order and returns the new state, so a test can go on from an earlier
 * state or try a branch without keeping it.
 */
const run = (state: RootState, ...actions: Action[]): RootState => actions.reduce(reduce, state);

const lesson = (_id: string, more: Partial<LessonShell> = {}): LessonShell => ({
  _id,
  title: _id,
  duration: 60,
  chapters: [],
  ...more,
});
/**
 * The lessons are keyed by id in the order given. The expected texts rely on that order, which
 * objects keep for ids such as 'a' but not for ids that are whole numbers.
 */
const store = (...lessons: LessonShell[]): Action => ({
  type: SAVE_LESSON_SHELL,
  lessons: Object.fromEntries(lessons.map((entry) => [entry._id, entry])),
});

/**
 * A clock for the tests, raised by each learner action so that a later one carries a later
 * timestamp.
 */
let time = 0;
const attempt = (_lessonId: string, clientId = _lessonId): ActiveLesson => ({
  _lessonId,
  clientId,
  answers: [],
});
const start = (lessonId: string): Action => ({
  type: CREATE_ACTIVE_LESSON,
  payload: attempt(lessonId),
  timestamp: ++time,
});
/**
 * The payload is built before `timestamp` is read, so the value, the start and the timestamp of an
 * answer are the same number.
 */
const answer = (lessonId: string): Action => ({
  type: UPDATE_ACTIVE_LESSON,
  payload: { ...attempt(lessonId), answers: [{ _questionId: 'q', values: [++time], startTimeStamp: time }] },
  timestamp: time,
});
const finish = (lessonId: string): Action => ({
  type: FINISH_ACTIVE_LESSON,
  payload: attempt(lessonId),
  timestamp: ++time,
});
/**
 * Two actions with one timestamp: the achieved attempt is archived, then an empty one takes its
 * place. The new attempt has its own `clientId`, such as 'c5' at time 5, which tells it from the
 * old one.
 */
const retry = (lessonId: string): Action[] => {
  const old = { ...attempt(lessonId), achieved: 100 };
  const timestamp = ++time;
  return [
    { type: ARCHIVE_ACTIVE_LESSON, activeLesson: old, timestamp },
    {
      type: RESET_ACTIVE_LESSON,
      activeLesson: attempt(lessonId, `c${time}`),
      oldActiveLesson: old,
      timestamp,
    },
  ];
};

const ids = (lessons: readonly LessonRecord[]) => lessons.map(({ _id }) => _id).join('');

/** The lists as a text: available, ongoing, achieved; the private lessons must come out the same. */
function lists(state: RootState): string {
  // Here `lessonsActive` holds what the other selectors call ongoing, so the names must be paired
  // in this order.
  const { lessonsAvailable, lessonsActive, lessonsAchieved } = lessonDataSelector(state);
  const all = [getAllAvailableLessons, getAllOngoingLessons, getAllAchievedLessons].map((list) =>
    ids(list(state)),
  );
  // These lists are objects keyed by id and not arrays, so their values are taken before they are
  // compared.
  const own = [lessonsAvailable, lessonsActive, lessonsAchieved].map((list) => ids(Object.values(list)));
  expect(own).toEqual(all);
  return all.join(' ');
}

it('moves a lesson from list to list as the learner starts, answers, finishes and tries again', () => {
  let state = run(initialState, store(lesson('a'), lesson('b')), start('b'));
  // Reads as: a and b available, b ongoing, none achieved. The empty last list leaves the space at
  // the end.
  expect(lists(state)).toBe('ab b ');
  // Kept to show at the end that all that happens to lesson a leaves the object of b untouched.
  const before = getLessonFromId(state, 'b');
  state = run(state, start('a'));
  expect(lists(state)).toBe('ab ab ');
  state = run(state, answer('a'));
  expect(lists(state)).toBe('ab ab ');
  // The lists look the same before and after an answer, so this checks that the joined lesson
  // carries the new record.
  expect(getAllOngoingLessons(state)[0].lessonActive?.answers).toHaveLength(1);
  state = run(state, finish('a'));
  expect(lists(state)).toBe('ab b a');
  expect(getLessonFromId(state, 'a')).toMatchObject({
    lessonAchieved: true,
    lessonActive: { achieved: 100 },
  });
  state = run(state, ...retry('a'));
  expect(lists(state)).toBe('ab ab ');
  expect(getLessonFromId(state, 'a')?.lessonAchieved).toBe(false);
  // Compares by identity: an equal copy of b would fail here.
  expect(getLessonFromId(state, 'b')).toBe(before);
});

it('opens a lesson when all that it waits for are achieved', () => {
  const waiting = lesson('c', {
    visibilityMode: 'completion',
    visibilityCondition: { completion: { capsules: [{ _id: 'a' }, { _id: 'b' }] } },
  });
  // Lesson a is finished without a start, and that alone gives it an achieved record. One of the
  // two conditions is met, so c stays hidden.
  let state = run(initialState, store(lesson('a'), lesson('b'), waiting), start('b'), finish('a'));
  expect(lists(state)).toBe('ab b a');
  state = run(state, finish('b'));
  // Finishing b opens c. The two spaces stand around the empty ongoing list.
  expect(lists(state)).toBe('abc  ab');
  // Trying a again takes its achievement back, which hides c once more. The result is not kept in
  // `state`.
  expect(lists(run(state, ...retry('a')))).toBe('ab a b');
});

it('changes nothing but the one lesson and the lists that hold it', () => {
  const chapters = { a: { 2: { _id: '2', index: 2 }, 1: { _id: '1', index: 1 } } };
  const state = run(
    initialState,
    store(lesson('a'), lesson('b'), lesson('c')),
    { type: SAVE_CHAPTERS, chapters },
    start('a'),
    start('b'),
    finish('c'),
  );
  const [all, achieved, ongoing] = [
    getAllLessons(state),
    getAllAchievedLessons(state),
    getAllOngoingLessons(state),
  ];
  // Held as an object, since the test asks below for the very same one and not for an equal one.
  const own = lessonDataSelector(state).lessonsAchieved;
  expect(all[0].chapters?.map(({ _id }) => _id)).toEqual(['1', '2']);
  const answered = run(state, answer('a'));
  // An answer in a touches no achieved lesson, so the whole list must remain the same object.
  expect(getAllAchievedLessons(answered)).toBe(achieved);
  expect(lessonDataSelector(answered).lessonsAchieved).toBe(own);
  // The list that holds a changes, but only at the place of a: its entry is new while that of b is
  // kept.
  expect(getAllOngoingLessons(answered)[0]).not.toBe(ongoing[0]);
  expect(getAllOngoingLessons(answered)[1]).toBe(ongoing[1]);
  const finished = run(answered, finish('a'));
  // Lessons b and c must be unchanged in content, and the next line asks of b that it is also the
  // same object.
  expect(getAllLessons(finished).slice(1)).toEqual(all.slice(1));
  expect(getAllLessons(finished)[1]).toBe(all[1]);
});

it('has the same lists, however it came to them', () => {
  let seed = 7;
  // Draws a number from 0 up to, but not including, `count`, from a fixed seed, so a failing run
  // can be repeated. The first draw makes the seed 7 * 48271 = 337897, and 337897 % 6 = 1 picks
  // the name 'b'.
  const draw = (count: number): number => {
    seed = (seed * 48271) % 2147483647;
    return seed % count;
  };
  const names = [...'abcdef'];
  // The modes take turns: a and d are open, b and e wait for a completion, c and f have the mode
  // 'code'. The index of the awaited lesson wraps around, so b waits for d, and e for a.
  const lessons = names.map((name, i) =>
    lesson(name, {
      visibilityMode: (['always', 'completion', 'code'] as const)[i % 3],
      visibilityCondition: { completion: { capsules: [{ _id: names[(i + 2) % 6] }] } },
    }),
  );
  // Draws one of three record ids and a result of 0 or 100, so a fetch can bring another record
  // for a lesson that already has one.
  const fetch = (_lessonId: string): Action => {
    const record = { _id: `${_lessonId}${draw(3)}`, _lessonId, achieved: 100 * draw(2) };
    return resolvedAction(FETCH_ACTIVE_LESSONS, { results: [record] }, undefined);
  };
  const loadChapters = (lessonId: string): Action => ({
    type: SAVE_CHAPTERS,
    chapters: { [lessonId]: { 1: { _id: '1', name: `${++time}` } } },
  });
  // `answer` stands here three times so that it is drawn more often than the others.
  const steps = [start, answer, answer, answer, finish, retry, fetch, loadChapters];
  // Plays the server's reply to a queued record. When nothing is queued for the lesson there is no
  // action, and the state stays as it is.
  const send = (state: RootState, lessonId: string): Action[] => {
    const sent = state.lessonsActive.lessonsActiveTemp[lessonId];
    return sent ? [resolvedAction(SEND_UPDATE_ACTIVE_LESSON, { ...sent, _id: lessonId }, sent)] : [];
  };
  const read = (state: RootState) => ({
    all: getAllLessons(state),
    available: getAllAvailableLessons(state),
    ongoing: getAllOngoingLessons(state),
    achieved: getAllAchievedLessons(state),
    own: { ...lessonDataSelector(state) },
  });
  let state = run(initialState, store(...lessons));
  for (let round = 0; round < 60; round++) {
    for (let i = 0; i < 8; i++) {
      const name = names[draw(names.length)];
      // One more than there are steps: 0 to 7 pick from `steps`, and 8 finds nothing there and so
      // stands for `send`.
      const step = draw(steps.length + 1);
      // `retry` gives a list of actions and the other steps a single one; `flat` makes a plain
      // list of both.
      state = run(state, ...(steps[step] ? [steps[step](name)].flat() : send(state, name)));
      // Reads after every step, so that the selectors carry their memory through each state.
      // Without this they would meet only every eighth one.
      read(state);
    }
    // A copy shares no object with the state, so its lists are made from nothing.
    expect(read(state)).toEqual(read(structuredClone(state)));
  }
});
