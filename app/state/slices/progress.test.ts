/*
 * Folds actions through the complete set of reducers and checks the slices for a learner's
 * lessons, viewings, battles, tips, uploads and timed activities. Much of it concerns merging:
 * what a server answer may overwrite, what known only to the device must survive, and when the
 * state must remain the very same object. The rest covers failed requests, restarts, logout and a
 * change of organisation. Each test builds its state from the initial one, sometimes in stages by
 * feeding an earlier result back into the runner.
 */
import type { ActiveLesson } from '@meridane/core/progress/records';
import type { Action } from '@meridane/core/state/actions';
import {
  CHANGE_OWNER_MEMBER_ID,
  CREATE_OR_UPDATE_TIP,
  CREATE_TIP_FILE_UPLOAD,
  CREATE_TIP_LOCAL,
  FETCH_ACTIVE_LESSONS,
  FETCH_BATTLE,
  FETCH_BATTLES,
  FETCH_LESSONS_ACTIVITY,
  FETCH_TIPS,
  FETCH_TIPS_ACTIVE,
  FINISH_USER_ACTIVITY,
  LOGOUT,
  SEND_CREATE_TIPS_ACTIVE,
  SEND_UPDATE_ACTIVE_LESSON,
  START_CONSOLIDATION_SESSION,
  START_USER_ACTIVITY,
  SYNCHRONIZE_USER_ACTIVITIES,
  TIP_UPLOAD_REJECTED,
  TIP_UPLOAD_RESOLVED,
} from '@meridane/core/state/actionTypes';
import { rejectedAction, resolvedAction, startAction } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialState, type RootState, type SliceKey } from '@meridane/core/state/rootState';
import { createTipIconList } from '@meridane/core/tips/factories';
import type { TipRecord } from '@meridane/core/tips/records';
import { expect, it } from 'vitest';
import { buildReducers } from '../reducers';

const reduce = buildReducers();
/**
 * The starting state is a parameter so that a test can continue from an earlier result or compare
 * several continuations of one state.
 */
const run = (state: RootState, ...actions: Action[]): RootState => actions.reduce(reduce, state);
const none = undefined;
const failure = { message: 'no answer', isNetworkError: true, method: 'GET' };

it('takes in what it fetches, and changes nothing when that says nothing new', () => {
  const fetched = (...results: ActiveLesson[]) => resolvedAction(FETCH_ACTIVE_LESSONS, { results }, none);
  const answer = (_questionId: string) => ({ _questionId, values: [1], startTimeStamp: 5 });
  const known = { _lessonId: 'l', _id: 'a', achieved: 100, answers: [answer('q')], lastDate: '2026-02' };
  const received = { ...known, answers: [answer('r')], lastDate: '2026-03' };
  // Both records concern lesson l. The later one brings the answer to r without that to q, and the
  // merged run must hold both, with the newer date as the mark for the next fetch.
  const merged = run(initialState, fetched(known), fetched(received));
  expect(merged.lessonsActive).toMatchObject({
    lessonsActive: { l: { ...received, answers: [answer('q'), answer('r')] } },
    since: '2026-03',
  });
  // Identity of the root state means that no slice was replaced. The repeated record lacks the
  // answer to q, which is still no change because q is already known.
  expect(run(merged, fetched(structuredClone(received)))).toBe(merged);
  expect(run(merged, fetched())).toBe(merged);
});

it('does not go back to what a slow list says of a record confirmed since', () => {
  const sent: ActiveLesson = { _lessonId: 'l', clientId: 'c', achieved: 100 };
  const stored = { ...sent, _id: 'b', lastDate: '2026-02' };
  const confirmed = run(initialState, resolvedAction(SEND_UPDATE_ACTIVE_LESSON, stored, sent));
  // Id a stands for another record of the same lesson and b for the confirmed record itself. Both
  // are dated 2026-01, before the confirmed 2026-02, so their 50 must not replace the 100.
  for (const _id of ['a', 'b']) {
    const results = [{ _lessonId: 'l', _id, achieved: 50, lastDate: '2026-01' }];
    const { lessonsActive } = run(confirmed, resolvedAction(FETCH_ACTIVE_LESSONS, { results }, none));
    expect(lessonsActive.lessonsActive).toEqual({ l: stored });
  }
});

it('keeps what was sent of a run or a viewing when the confirmation leaves it out', () => {
  const answers = [{ _questionId: 'q', values: [1] }];
  const viewing = { clientId: 'v', _tipsId: 't', answers, transmitted: true };
  // The confirmation omits the answers, which are taken from what was sent. The transmitted mark
  // is not carried over into the stored viewing.
  const seen = run(
    initialState,
    resolvedAction(SEND_CREATE_TIPS_ACTIVE, { clientId: 'v', _tipsId: 't', completion: 100 }, viewing),
  );
  expect(seen.tipsActive.tipsActivePersisted.t).toEqual({
    clientId: 'v',
    _tipsId: 't',
    completion: 100,
    answers,
  });
  const sent: ActiveLesson = {
    _lessonId: 'l',
    cid: 'c',
    clientId: 'c',
    answers,
    achieved: 100,
    updateTimeStamp: 5,
  };
  // Parsed JSON is untyped, which lets null stand in for the answers. Null must count as left out,
  // just like the missing achieved value.
  const stored = JSON.parse('{ "_lessonId": "l", "_id": "a", "answers": null, "score": 10 }');
  const { lessonsActive } = run(initialState, resolvedAction(SEND_UPDATE_ACTIVE_LESSON, stored, sent));
  // Score and id come from the server; client id, answers and achieved from the sent run. The sent
  // cid and updateTimeStamp do not reach the stored record.
  expect(lessonsActive.lessonsActive.l).toEqual({ ...stored, clientId: 'c', answers, achieved: 100 });
});

it('keeps what it shows when a request fails', () => {
  const stored = run(
    initialState,
    resolvedAction(FETCH_TIPS, [{ cid: 'a' }], none),
    resolvedAction(FETCH_LESSONS_ACTIVITY, [{ _id: 'l', views: 3 }], none),
    resolvedAction(FETCH_BATTLES, { results: [{ clientId: 'b', _lessonId: 'l', users: [] }] }, none),
  );
  // Each request is started before it fails, so the status has to leave loading as well as the
  // content survive.
  const failed = run(
    stored,
    startAction(FETCH_TIPS, none),
    rejectedAction(FETCH_TIPS, failure, none),
    startAction(FETCH_LESSONS_ACTIVITY, none),
    rejectedAction(FETCH_LESSONS_ACTIVITY, failure, none),
    startAction(FETCH_BATTLES, none),
    rejectedAction(FETCH_BATTLES, failure, none),
  );
  expect(failed.tips).toEqual({ ...stored.tips, status: 'loading-error' });
  expect(failed.lessonsActivity).toEqual({ ...stored.lessonsActivity, status: 'loading-error' });
  expect(failed.battles).toMatchObject({ battles: stored.battles.battles, status: 'loading-error' });
  // A resolved answer without a payload must neither throw nor touch the state.
  expect(run(stored, resolvedAction(FETCH_LESSONS_ACTIVITY, none, none))).toBe(stored);
});

it('changes nothing for a battle that is polled and stands as it was', () => {
  const battle = { clientId: 'b', _lessonId: 'l', users: [{ _userId: 'u', points: 1 }] };
  // Called without an argument it repeats the battle as it was; with one it changes nothing but
  // the users.
  const poll = (users = battle.users) => resolvedAction(FETCH_BATTLE, { ...battle, users }, none);
  const stored = run(initialState, poll());
  // The clone has equal values in new objects, so the comparison must go by content to return the
  // same state. The next poll, with 2 points instead of 1, must get through.
  expect(run(stored, poll(structuredClone(battle.users)))).toBe(stored);
  expect(run(stored, poll([{ _userId: 'u', points: 2 }])).battles.battles.b.users[0].points).toBe(2);
});

it('keeps viewings that an answer does not name, and only the tips that it names', () => {
  const viewing = (id: string) => ({ clientId: id, _tipsId: id });
  // Both slices get a first and then b in separate answers. Viewings add up to a and b, whereas
  // the tip list is replaced and ends with b alone.
  const { tipsActive, tips } = run(
    initialState,
    resolvedAction(FETCH_TIPS_ACTIVE, [viewing('a')], none),
    resolvedAction(FETCH_TIPS_ACTIVE, [viewing('b')], none),
    resolvedAction(FETCH_TIPS, [{ cid: 'a' }], none),
    resolvedAction(FETCH_TIPS, [{ cid: 'b' }], none),
  );
  expect(Object.keys(tipsActive.tipsActivePersisted)).toEqual(['a', 'b']);
  expect(Object.keys(tips.tips)).toEqual(['b']);
});

it('stores a published tip with what only the device knew, and not the mark that sends it', () => {
  const sent: TipRecord = { cid: 't', _canBePublished: true, notion: { name: 'Mine', content: 'Text' } };
  const body: TipRecord = { cid: 't', _id: 's', notion: { name: 'Theirs' } };
  const { memberTips } = run(initialState, resolvedAction(CREATE_OR_UPDATE_TIP, body, sent));
  // The server's name wins over the local one, and the text it does not mention stays. The record
  // is filed under the cid rather than the server's id, and the publishing mark is gone.
  expect(memberTips.tips).toEqual({ t: { cid: 't', _id: 's', notion: { name: 'Theirs', content: 'Text' } } });
});

it('writes the address of an uploaded file into the working copy, and only there', () => {
  // The first asset still waits for its address; the second already has one and must come through
  // untouched.
  const assets = [{ cid: 'one' }, { cid: 'two', url: 'https://two' }];
  const cover = createTipIconList({ localUrl: 'picture' });
  const tip: TipRecord = { cid: 't', notion: { icons: cover, video: [{ videoMetaData: { assets } }] } };
  // The source path identifies an upload in the later events. The asset cid is needed for videos
  // alone, since an image is matched by its local address.
  const upload = (
    sourceFilePath: string,
    type: 'video-asset' | 'notion-image',
    assetCid?: string,
  ): Action => ({
    type: CREATE_TIP_FILE_UPLOAD,
    data: { sourceFilePath, type, assetCid, tipCid: 't' },
  });
  const done = (sourceFilePath: string): Action => ({
    type: TIP_UPLOAD_RESOLVED,
    data: { sourceFilePath, finalUrl: `https://${sourceFilePath}` },
  });
  // The order matters: clip fails first and succeeds afterwards. The upload gone names an asset
  // that the tip does not have, and unknown was never registered, so neither may alter the tip.
  const { memberTips } = run(
    initialState,
    { type: CREATE_TIP_LOCAL, tip },
    upload('clip', 'video-asset', 'one'),
    upload('gone', 'video-asset', 'deleted'),
    upload('picture', 'notion-image'),
    { type: TIP_UPLOAD_REJECTED, data: { sourceFilePath: 'clip' } },
    ...['clip', 'gone', 'picture', 'unknown'].map(done),
  );
  expect(memberTips.tempTips.t.notion).toEqual({
    icons: [{ type: 'original', url: 'https://picture', localUrl: 'picture' }],
    video: [{ videoMetaData: { assets: [{ cid: 'one', url: 'https://clip' }, assets[1]] } }],
  });
  // An event for an unregistered path must not create an entry, while an upload without a matching
  // asset is still tracked.
  expect(Object.keys(memberTips.uploads)).toEqual(['clip', 'gone', 'picture']);
  // Success after a failure sets status and progress, and the error of the failed attempt stays on
  // the entry.
  expect(memberTips.uploads.clip).toMatchObject({ status: 'uploaded', progress: 100, error: '500' });

  // The tip shows another picture than the one uploaded, so the finished address must not be
  // attached to it.
  const icons = createTipIconList({ localUrl: 'better' });
  const replaced = run(
    initialState,
    { type: CREATE_TIP_LOCAL, tip: { cid: 't', notion: { icons } } },
    upload('picture', 'notion-image'),
    done('picture'),
  );
  expect(replaced.memberTips.tempTips.t.notion?.icons).toEqual(icons);
});

it('counts the time of what is open, and forgets at a restart what nobody closed', () => {
  const start = (cid: string, startDate: string): Action => ({
    type: START_USER_ACTIVITY,
    cid,
    activity: { cid, type: 'learn', startDate },
  });
  // Finishing names no activity, only a time, so it closes whatever is open.
  const at = (time: string) => ({ type: FINISH_USER_ACTIVITY, time: Date.parse(time) }) as const;
  // Activity a runs for 90 seconds, giving 90,000 milliseconds. Activity b ends at the instant it
  // starts and is counted as 1 rather than 0. The finish an hour later finds b closed and must not
  // extend it.
  const twice = run(
    initialState,
    start('a', '2026-01-01T10:00:00Z'),
    at('2026-01-01T10:01:30Z'),
    start('b', '2026-01-01T11:00:00Z'),
    at('2026-01-01T11:00:00Z'),
    at('2026-01-01T12:00:00Z'),
  );
  const durations = ({ userActivity }: RootState) =>
    Object.entries(userActivity.userActivities).map(([key, { duration }]) => [key, duration]);
  expect(durations(twice)).toEqual([
    ['a', 90_000],
    ['b', 1],
  ]);
  const sent = twice.userActivity.userActivities.a;
  // Confirmation moves the entry from key a to the server's id s, which puts it behind b. Then c
  // is started and left open, so it has no duration yet.
  const stored = run(
    twice,
    resolvedAction(SYNCHRONIZE_USER_ACTIVITIES, { ...sent, _id: 's' }, sent),
    start('c', '2026-01-01T12:00:00Z'),
  );
  expect(durations(stored)).toEqual([
    ['b', 1],
    ['s', 90_000],
    ['c', undefined],
  ]);
  const { userActivity } = stored;
  // Of the three entries, b alone survives the restart: s has been stored by the server and c was
  // never closed.
  expect(durations(run(initialState, { type: REHYDRATE_STATE, payload: { userActivity } }))).toEqual([
    ['b', 1],
  ]);
});

// Logout must empty both groups of slices, a change of organisation just the shared ones.
it('empties at the logout and at a change of organisation what belongs to each', () => {
  const own: SliceKey[] = ['memberTips', 'userActivity', 'revisions'];
  const shared: SliceKey[] = [
    'lessonsActive',
    'lessonsActivity',
    'lessonSession',
    'battles',
    'tips',
    'tipsActive',
    'tipsMetrics',
  ];
  // The copy equals the initial slice but is a different object. Without it, a slice reset to its
  // initial state could not be told from one left alone.
  const copy = (slice: object) =>
    Object.fromEntries(Object.entries(slice).map(([name, value]) => [name, structuredClone(value)]));
  const used = Object.fromEntries([...own, ...shared].map((key) => [key, copy(initialState[key])]));
  const started = run(
    { ...initialState, ...used },
    { type: START_CONSOLIDATION_SESSION, startTime: 1, questionIds: ['q'] },
  );
  const kept = (action: Action) => {
    const state = run(started, action);
    // A slice counts as kept when it is still the same object, so even a reset to equal content
    // shows up.
    return [...own, ...shared, 'revision' as const].filter((key) => state[key] === started[key]);
  };
  expect(kept({ type: LOGOUT })).toEqual(['revision']);
  // The consolidation session outlives both events, whereas the learner's own slices outlive just
  // this one.
  expect(kept({ type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'o' })).toEqual([...own, 'revision']);
});
