/*
 * Runs the reports to a learning platform against a real store and a stubbed parent page. embed()
 * restores a state with the wanted integration and runs, the tests dispatch thunks or progress,
 * and posted() reads the messages that reached the page. The points told last are module state in
 * lmsReport and outlive a store, so an earlier test that told the same points would change what
 * the first one sees.
 */
import { storeSubscription } from '@meridane/app/boot/storeSubscription';
import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { IntegrationType } from '../config/records';
import { updateActiveLesson } from '../progress/actions';
import type { ActiveLesson } from '../progress/records';
import { SAVE_CHAPTERS, SEND_UPDATE_ACTIVE_LESSON } from '../state/actionTypes';
import { resolvedAction } from '../state/lifecycle';
import { REHYDRATE_STATE } from '../state/restore';
import { finishLmsSession, finishUserActivity, updateLmsLessonStatus } from './lmsReport';

const page = { postMessage: vi.fn(), close: vi.fn(), window: { close: vi.fn() } };
const posted = () => page.postMessage.mock.calls.map(([message]) => message);

/**
 * The value of the good choice in embed’s question; [2] picks the wrong one.
 */
const RIGHT = [1];
const run = (_lessonId: string, values: readonly number[], achieved?: number): ActiveLesson => ({
  _lessonId,
  clientId: _lessonId,
  achieved,
  answers: [{ _questionId: 'q', values }],
});

/** A learner of a track with two lessons of one question each, embedded in a page. */
function embed(
  integrationType: IntegrationType | null,
  integrationId: string,
  ...runs: readonly ActiveLesson[]
) {
  const store = configureStore()(buildReducers());
  const question = { _id: 'q', type: 'simple' as const, choices: [{ value: 1, good: true }, { value: 2 }] };
  // Both lessons name the track, which is how a sco-track finds them; a sco-lesson takes one by
  // its id.
  const lesson = (_id: string) => ({ _id, _accessingTrackIds: ['track'] });
  const chapters = { c: { _id: 'c', quizz: { questions: [question] } } };
  store.dispatch({
    type: REHYDRATE_STATE,
    payload: {
      appContext: { integrationType, integrationId },
      lessonsPrivate: { lessonsPrivate: { a: lesson('a'), b: lesson('b') } },
      lessonsActive: { lessonsActive: Object.fromEntries(runs.map((each) => [each._lessonId, each])) },
      userActivity: {
        userActivities: Object.fromEntries(
          [1000, 2000, 3000].map((duration) => [
            `${duration}`,
            { startDate: '2026-01-05T08:00:00.000Z', type: 'learn' as const, duration, toCreate: true },
          ]),
        ),
      },
    },
  });
  // Each lesson gets the same single question, worth 10 points, so the track has a maximum of 20.
  store.dispatch({ type: SAVE_CHAPTERS, chapters: { a: chapters, b: chapters } });
  return store;
}

beforeEach(() => {
  vi.stubGlobal('parent', page);
  vi.stubGlobal('close', vi.fn());
});
afterEach(() => {
  vi.clearAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it('tells the points at first, and then when they change', () => {
  const store = embed('sco-track', 'track', run('a', RIGHT));
  storeSubscription(store);
  // Neither update changes the points: achieved does not count towards them, and the wrong answer
  // in b adds 0. So one message is expected, with 10 of 20.
  store.dispatch(updateActiveLesson(run('a', RIGHT, 100)));
  store.dispatch(updateActiveLesson(run('b', [2])));
  expect(posted()).toEqual([{ type: 'UPDATE_USER_POINTS', raw: 10, min: 0, max: 20 }]);
  store.dispatch(updateActiveLesson(run('b', RIGHT)));
  expect(posted().slice(1)).toEqual([{ type: 'UPDATE_USER_POINTS', raw: 20, min: 0, max: 20 }]);

  // Without an integration the points would be 0 of 0, which differs from the 20 told last. That
  // still nothing is posted means the comparison is not even reached.
  const alone = embed(null, '');
  storeSubscription(alone);
  alone.dispatch(updateActiveLesson(run('a', RIGHT)));
  expect(posted()).toHaveLength(2);
});

it('tells how the learner did', () => {
  // After the runs come the status and then the completion. With 100 and 40 a track is incomplete
  // yet completed, since one asks for finished lessons and the other for begun ones. An empty
  // track passes, an unknown lesson does not, and lms gets no completion.
  const cases: [IntegrationType | null, string, ActiveLesson[], ...string[]][] = [
    ['sco-lesson', 'a', [run('a', RIGHT, 100)], 'passed', 'completed'],
    ['sco-lesson', 'a', [run('a', [2], 100)], 'failed', 'completed'],
    ['sco-lesson', 'a', [run('a', RIGHT, 60)], 'incomplete', 'incomplete'],
    ['sco-lesson', 'unknown', [], 'incomplete', 'incomplete'],
    ['sco-track', 'track', [run('a', RIGHT, 100), run('b', RIGHT, 100)], 'passed', 'completed'],
    ['sco-track', 'track', [run('a', RIGHT, 100), run('b', [2], 100)], 'failed', 'completed'],
    ['sco-track', 'track', [run('a', RIGHT, 100), run('b', RIGHT, 40)], 'incomplete', 'completed'],
    ['sco-track', 'track', [run('a', RIGHT, 100)], 'incomplete', 'incomplete'],
    ['sco-track', 'empty', [], 'passed', 'completed'],
    ['lms', 'a', [run('a', RIGHT, 100)], 'incomplete'],
    [null, '', [run('a', RIGHT, 100)]],
  ];
  for (const [type, id, runs, ...told] of cases) {
    // Each case has to see its own messages only.
    page.postMessage.mockClear();
    embed(type, id, ...runs).dispatch(updateLmsLessonStatus());
    expect(
      posted().map(({ status }) => status),
      `${type} ${id}`,
    ).toEqual(told);
  }
});

it('tells the time of the session', () => {
  // The three restored activities add up: 1000 + 2000 + 3000 = 6000.
  embed('sco-lesson', 'a').dispatch(finishUserActivity());
  expect(posted()).toEqual([{ type: 'UPDATE_SESSION_TIME', time: 6000 }, { type: 'SAVE_LMS_SESSION' }]);
});

it('ends a session once the server has all answers, and closes the pages then', () => {
  // The fake timers have to be there before finishLmsSession starts its interval.
  vi.useFakeTimers();
  // A page that refuses to be closed must not keep the other one open, whose close is expected
  // below.
  page.close.mockImplementation(() => {
    throw new Error('another site’s page');
  });
  const store = embed('sco-lesson', 'a');
  store.dispatch(updateActiveLesson(run('a', RIGHT, 100)));
  store.dispatch(finishLmsSession());
  // The run is still unsent, so a minute of checks every 100 ms ends in no message.
  vi.advanceTimersByTime(60_000);
  expect(posted()).toEqual([]);
  const [sent] = Object.values(store.getState().lessonsActive.lessonsActiveTemp);
  store.dispatch(resolvedAction(SEND_UPDATE_ACTIVE_LESSON, sent, sent));
  // This reaches the next check, which finds nothing unsent and posts. The closing follows 50 ms
  // later, so it has not happened yet.
  vi.advanceTimersByTime(100);
  expect(posted()).toEqual([
    { type: 'UPDATE_STATUS', status: 'passed' },
    { type: 'UPDATE_COMPLETION_STATUS', status: 'completed' },
  ]);
  expect(page.window.close).not.toHaveBeenCalled();
  // The polling ends with the first success: another minute brings one closing and no further
  // messages.
  vi.advanceTimersByTime(60_000);
  expect(page.window.close).toHaveBeenCalledTimes(1);
  expect(posted()).toHaveLength(2);
});
