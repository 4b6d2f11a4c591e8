import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import { isAction, type Middleware } from 'redux';
import { lastValueFrom } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { setClock } from '../common/clock';
import { createLessonToShare } from '../lessons/thunks';
import { initRequest } from '../requests/request';
import { LOGIN, LOGOUT, SEND_SHARE_LESSON, UPDATE_ACTIVE_LESSON } from '../state/actionTypes';
import { resolve, resolvedAction } from '../state/lifecycle';
import { addTipsMetricsAction } from '../tips/thunks';
import { markBadgeAsRead } from '../users/badgeThunks';
import { changeProfile } from '../users/thunks';
import { countWaiting } from './queues';
import { saveProfile } from './saveProfile';
import {
  getLastNeedSyncDate,
  getLastSuccessSyncDate,
  getLastSyncDate,
  getLastSyncError,
  resetSynchronisation,
  startSynchronisation,
  stopSynchronisation,
  syncTempData,
} from './synchronisation';

/** What the server answers to an address: a status, or one with a body; nothing when no answer comes. */
type Answers = Readonly<Record<string, number | readonly [status: number, body: object] | null>>;

let answers: Answers;
let sent: string[];
const fetch = vi.fn(async (url: unknown, { method, body }: RequestInit = {}) => {
  const request = `${method} ${String(url).replace('https://server/', '')}${body ?? ''}`;
  sent.push(request);
  const answer = Object.entries(answers).find(([part]) => request.includes(part))?.[1];
  if (answer === null) throw new TypeError('no network');
  const [status, content] = typeof answer === 'object' ? answer : [answer ?? 200, {}];
  return new Response(JSON.stringify(content), { status });
});

/** The store of a user, in which some actions fail. */
function createStore(failing: readonly string[] = []) {
  const fail: Middleware = () => (next) => (action) => {
    if (isAction(action) && failing.includes(action.type)) throw new Error(`no ${action.type}`);
    return next(action);
  };
  const store = configureStore([fail])(buildReducers());
  store.dispatch(resolvedAction(LOGIN, { token: 'zoe’s' }, undefined));
  return store;
}

let store: ReturnType<typeof createStore>;
const pass = async () => {
  sent = [];
  await lastValueFrom(store.dispatch(syncTempData()), { defaultValue: null });
  return sent;
};
const share = (...lessons: readonly string[]) => {
  for (const lesson of lessons) store.dispatch(createLessonToShare(lesson, 'u'));
};
/** Does something while the next request is on its way. */
function duringNextSend(deed: () => void): void {
  const answer = fetch.getMockImplementation() ?? fetch;
  fetch.mockImplementationOnce((...request) => {
    deed();
    return answer(...request);
  });
}
const shareOf = (lesson: string) => `POST user/lessons/${lesson}/share/u`;

beforeEach(() => {
  initRequest(
    () => 'https://server',
    ({ userProfile: { token } }) => ({ accessToken: token }),
  );
  vi.stubGlobal('fetch', fetch);
  answers = {};
  sent = [];
  store = createStore();
});
afterEach(() => {
  store.dispatch(stopSynchronisation());
  setClock();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('has no date to tell at the start of the app', async () => {
  vi.resetModules();
  const started = await import('./synchronisation');
  expect(started.getLastSyncDate()).toBe('No synchronisation date');
});

it('tells when it last looked, found something and got through', async () => {
  const times = () => [getLastSyncDate(), getLastNeedSyncDate(), getLastSuccessSyncDate()];
  const at = (hour: number) => setClock(() => new Date(2026, 0, 5, hour, 4, 5).getTime());
  const [, need, success] = times();
  at(8);
  expect(await pass()).toEqual([]);
  expect(times()).toEqual(['8:04:05 AM', need, success]);
  answers = { share: 500 };
  share('a');
  await pass();
  expect(times()).toEqual(['8:04:05 AM', '8:04:05 AM', success]);
  answers = {};
  at(21);
  await pass();
  expect(times()).toEqual(['9:04:05 PM', '9:04:05 PM', '9:04:05 PM']);
});

it.each([
  ['goes on behind what fails alone', [400, 403, 404, 409, 410, 422, 500], ['a', 'b', 'c'], ['b']],
  [
    'waits with the rest while nothing gets through, and then goes last',
    [401, 408, 429, 502, 503, null],
    ['a', 'b'],
    ['c', 'b'],
  ],
])('%s', async (_name, statuses, first, second) => {
  for (const status of statuses) {
    store = createStore();
    answers = { '/b/share': status };
    share('a', 'b', 'c');
    expect(await pass(), `${status}`).toEqual(first.map(shareOf));
    expect(getLastSyncError()).toMatchObject(status === null ? { isNetworkError: true } : { status });
    answers = {};
    expect(await pass(), `${status}`).toEqual(second.map(shareOf));
    expect(await pass()).toEqual([]);
  }
});

it('waits while the terms are not accepted', async () => {
  answers = { '/a/share': [403, { code: 'MUST_AGREE_WITH_TERMS_OF_SERVICE' }] };
  share('a', 'b');
  expect(await pass()).toEqual([shareOf('a')]);
});

it('tries others first when it begins anew, be it that many fail', async () => {
  answers = { '/a/': 500, '/b/': 500, '/c/': null };
  share('a', 'b', 'c', 'd');
  expect(await pass()).toEqual(['a', 'b'].map(shareOf));
  expect(await pass()).toEqual(['c'].map(shareOf));
  expect(await pass()).toEqual(['d', 'a', 'b'].map(shareOf));
});

it('keeps the changes of a mood in their order', async () => {
  const change = (type: 'ADD_MOOD' | 'REMOVE_MOOD', tipsId: string) =>
    store.dispatch(addTipsMetricsAction({ type, moodType: 'like', tipsId }));
  change('ADD_MOOD', 'a');
  change('REMOVE_MOOD', 'a');
  change('ADD_MOOD', 'b');
  answers = { 'POST user/tips/a': 404 };
  const [addA, removeA, addB] = [
    'POST user/tips/a/rate{"moodType":"like"}',
    'DELETE user/tips/a/rate?moodType=like',
    'POST user/tips/b/rate{"moodType":"like"}',
  ];
  expect(await pass()).toEqual([addA, addB]);
  answers = {};
  expect(await pass()).toEqual([addA, removeA]);
});

it.each([
  ['while a record is prepared', SEND_SHARE_LESSON, []],
  ['while an answer is stored', resolve(SEND_SHARE_LESSON), ['a', 'b'].map(shareOf)],
])('reports a fault of our own %s once, and all else goes on', async (_name, type, sentShares) => {
  const reports = [
    vi.spyOn(console, 'warn').mockImplementation(() => {}),
    vi.spyOn(console, 'error').mockImplementation(() => {}),
  ];
  store = createStore([type]);
  share('a', 'b');
  store.dispatch(markBadgeAsRead('badge'));
  answers = { badges: 500 };
  for (let i = 0; i < 2; i++) {
    expect((await pass()).sort()).toEqual(['POST user/badges/badge/read', ...sentShares]);
  }
  expect(reports.map(({ mock }) => mock.calls)).toEqual([
    [['Exception caught in polling']],
    [[new Error(`no ${type}`)]],
  ]);
});

it('runs in one loop, three seconds from the end of a pass to the next, until it is stopped', async () => {
  vi.useFakeTimers();
  answers = { share: 404 };
  share('a');
  const sentAfter = async (time: number) => {
    await vi.advanceTimersByTimeAsync(time);
    return sent.length;
  };
  store.dispatch(startSynchronisation());
  store.dispatch(startSynchronisation());
  expect(await sentAfter(2990)).toBe(1);
  expect(await sentAfter(20)).toBe(2);
  store.dispatch(resetSynchronisation());
  expect(await sentAfter(10)).toBe(3);
  expect(await sentAfter(3000)).toBe(4);
  store.dispatch(stopSynchronisation());
  expect(await sentAfter(60_000)).toBe(4);
});

it.each([404, 500, 503, null])('pauses longer and longer after %s', async (status) => {
  vi.useFakeTimers();
  const MINUTE = 60_000;
  const sentWithin = async (time: number) => {
    sent = [];
    await vi.advanceTimersByTimeAsync(time);
    return sent.length;
  };
  answers = { share: status };
  share('a');
  store.dispatch(startSynchronisation());
  expect(await sentWithin(MINUTE)).toBe(5);
  expect(await sentWithin(10 * MINUTE)).toBeLessThan(5);
  share('b');
  await sentWithin(3000);
  expect(sent).toEqual([shareOf('b')]);
  await sentWithin(5 * MINUTE);
  // The network is back.
  store.dispatch(resetSynchronisation());
  expect(await sentWithin(10)).toBeGreaterThan(0);
  answers = {};
  await sentWithin(5 * MINUTE);
  expect(countWaiting(store.getState())).toBe(0);
});

it('tries a changed record at once, and so after the clock was set back', async () => {
  vi.useFakeTimers();
  const next = async () => {
    sent = [];
    await vi.advanceTimersByTimeAsync(3100);
    return sent.map((request) => request.split(' ')[0]);
  };
  answers = { active: 404 };
  const read = (count: number) =>
    store.dispatch({
      type: UPDATE_ACTIVE_LESSON,
      payload: { _lessonId: 'l', clientId: 'c', achieved: count },
      timestamp: Date.now(),
    });
  read(1);
  store.dispatch(startSynchronisation());
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await next()).toEqual([]);
  read(2);
  expect(await next()).toEqual(['POST']);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await next()).toEqual([]);
  setClock(() => Date.now() - 86_400_000);
  // By this clock the run has waited for a day, and may have been gone on with elsewhere.
  expect(await next()).toEqual(['GET', 'POST']);
});

it('sends a saved profile without a pause', async () => {
  vi.useFakeTimers();
  store.dispatch(startSynchronisation());
  await vi.advanceTimersByTimeAsync(100);
  store.dispatch(saveProfile(changeProfile({ alias: 'Zoe' })));
  await vi.advanceTimersByTimeAsync(10);
  expect(sent).toEqual(['GET member/users/me', 'PUT user/profile{"alias":"Zoe"}']);
});

it('sends nothing more for a user who has left meanwhile', async () => {
  share('a', 'b');
  duringNextSend(() => {
    store.dispatch({ type: LOGOUT });
    store.dispatch(resolvedAction(LOGIN, { token: 'tom’s' }, undefined));
  });
  expect(await pass()).toEqual([shareOf('a')]);
});

it('hears the answer to what was on its way when it was stopped, and sends nothing more', async () => {
  share('a', 'b');
  duringNextSend(() => store.dispatch(stopSynchronisation()));
  store.dispatch(startSynchronisation());
  await vi.waitFor(() => expect(countWaiting(store.getState())).toBe(1), 10_000);
  expect(sent).toEqual([shareOf('a')]);
});

it('sends nothing twice when it starts anew during a pass', async () => {
  share('a', 'b');
  duringNextSend(() => {
    store.dispatch(resetSynchronisation());
    store.dispatch(resetSynchronisation());
  });
  store.dispatch(startSynchronisation());
  await vi.waitFor(() => expect(countWaiting(store.getState())).toBe(0), 10_000);
  expect(sent).toEqual([shareOf('a'), shareOf('b')]);
});
