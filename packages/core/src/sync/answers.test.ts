/*
 * Checks that queued work is neither lost nor sent too often when answers are odd, empty, lost or
 * refused, or when the app is killed in between. Each test queues work through the worker or by
 * dispatching thunks, disturbs chosen requests on the test server, runs one or more
 * synchronisation passes and then compares the number of waiting items with the state of the store
 * or the server. Tests about a killed app save the state explicitly first, because the moment of
 * that save decides what the restarted app can know.
 */
import * as files from '@meridane/platform/files';
import type { Disturbance, RequestPattern } from '@meridane/server/requests';
import { moodsOf } from '@meridane/server/routes/tips';
import { killApp, startApp } from '@meridane/tests/device';
import { type OpenedStore, openStore, run } from '@meridane/tests/openStore';
import { refusedMinute } from '@meridane/tests/refusedMinute';
import { ANSWERED_WORK, REPLY, type Worker, worker } from '@meridane/tests/work';
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import * as discussions from '../discussions/thunks';
import { createLessonToShare } from '../lessons/thunks';
import type { BattleRecord } from '../progress/records';
import { retryLesson, startLesson } from '../progress/run';
import { selectActiveLesson } from '../progress/selectors';
import { createRevision, finishRevision } from '../revisions/thunks';
import { fastUpdatePersitedData } from '../state/persistence';
import { getTipsUserMetrics } from '../tips/selectors';
import { addTipsMetricsAction } from '../tips/thunks';
import { countWaiting } from './queues';
import { startSynchronisation, syncTempData } from './synchronisation';

// What becomes of the queues when the server answers otherwise than ours does

let store: OpenedStore['store'];
let server: OpenedStore['server'];
let by: Worker;

// A fresh store and server for each test keep queues and disturbances from leaking into the next
// one.
beforeEach(async () => {
  ({ store, server } = await openStore({ as: 'learner' }));
  by = worker({ store, server });
});

/**
 * Reads `store` at the time of the call, so it sees the one that beforeEach has just opened.
 */
const waiting = () => countWaiting(store.getState());
const pass = () => run(syncTempData());

const answered = (status: number, text = ''): Disturbance => ({ kind: 'answer', status, text });

const feel = (type: 'ADD_MOOD' | 'REMOVE_MOOD', moodType: 'like' | 'usefull') =>
  store.dispatch(addTipsMetricsAction({ type, moodType, tipsId: by.tipsId() }));

// Status 200 alone must not empty the queue here. Each of the three answers is used for one pass
// and leaves the item waiting; the undisturbed pass at the end brings the count from 1 to 0.
test.each(ANSWERED_WORK)('%s is confirmed by nothing but its record', async (request, make) => {
  await make(by);
  for (const answer of ['Success', {}, { error: 'Try later' }]) {
    server.disturb(request, { kind: 'refuse', status: 200, answer }, 1);
    await pass();
    expect(waiting(), JSON.stringify(answer)).toBe(1);
  }
  // A record filed under an identifier that the answer lacks would show up as the key "undefined".
  expect(JSON.stringify(store.getState())).not.toContain('"undefined"');
  await pass();
  expect(waiting()).toBe(0);
});

// The second number is a limit that must also be reached: the busiest request goes out exactly 5
// times with 404 and exactly 2 times with null.
test.each([
  [404, 5],
  [null, 2],
])(
  'of all that waits and is answered %s, nothing goes out more than %i times in a minute',
  async (status, most) => {
    for (const [, make] of ANSWERED_WORK) await make(by);
    feel('ADD_MOOD', 'like');
    for (const thunk of [createRevision(), finishRevision(0)]) store.dispatch(thunk);
    store.dispatch(createLessonToShare(by.lesson()._id, by.colleague()._id));
    store.dispatch(discussions.createLike(by.me()._id, by.discussion()));
    const times = await refusedMinute(() => store.dispatch(startSynchronisation()), status);
    // Guards against an empty proof: more kinds of requests than ANSWERED_WORK has must have gone
    // out, so the work added after the loop has to be among them.
    expect(times.size).toBeGreaterThan(ANSWERED_WORK.length);
    expect(Math.max(...times.values())).toBe(most);
  },
);

test.each<[string, Disturbance]>([
  ['whose answer was lost', { kind: 'lose', when: 'after' }],
  ['whose answer says nothing that can be read', answered(200, ' ')],
])('a reply and a like %s are posted once, even if the app is killed', async (_name, disturbance) => {
  await by.comment();
  store.dispatch(discussions.createLike(by.me()._id, by.discussion()));
  // Given no count, the disturbance outlasts the restart and the three passes after it, until
  // calm() ends it. Any repeated post in that time must not leave a second comment or upvote.
  const calm = server.disturb(REPLY, disturbance);
  await pass();
  await fastUpdatePersitedData();
  await killApp();
  await startApp(server.url);
  for (let i = 0; i < 3; i++) await pass();
  calm();
  await pass();
  const stored = server.state.content.discussions.at(-1)?.comments.map(({ type }) => type);
  expect(stored?.sort()).toEqual(['comment', 'upvote']);
  expect(by.discussion().comments).toHaveLength(2);
  expect(waiting()).toBe(0);
});

// An answer is merged field by field: the reply takes the `_id` 's' from it, but keeps its own
// text because the `body` that came is an object. In the same way 'odd' does not replace the
// battle's players or the completion of 1.
test('what the server’s copy lacks or has oddly stays as it was sent', async () => {
  await by.comment();
  server.disturb(REPLY, answered(200, '{"_id":"s","body":{}}'), 1);
  const { clientId, ...battle } = by.challenge();
  server.disturb('POST /user/battles', answered(200, JSON.stringify({ clientId, users: 'odd' })), 1);
  by.watch();
  const viewing = { _tipsId: by.tipsId(), completion: 'odd' };
  by.discuss();
  server.disturb('POST /users/comments/discussions', answered(200, '{"_id":"d","title":{}}'), 1);
  server.disturb('POST /user/active-tips/*', answered(200, JSON.stringify(viewing)), 1);
  await pass();
  expect(by.discussion().comments).toMatchObject([{ _id: 's', type: 'comment', body: 'Because.' }]);
  expect(store.getState().battles.battles[clientId]).toMatchObject(battle);
  expect(store.getState().tipsActive.tipsActivePersisted[by.tipsId()]).toMatchObject({ completion: 1 });
  expect(store.getState().comment.discussions.d).toMatchObject({ title: 'Why?', _lessonId: by.lesson()._id });
  expect(waiting()).toBe(0);
});

// The second case strips each player down to `_userId`, so the answer is well formed but has lost
// the runs.
test.each<[string, (battle: BattleRecord) => unknown]>([
  ['no players', () => [null]],
  ['players who haven’t played', ({ users }) => users.map(({ _userId }) => ({ _userId }))],
])('a battle that is answered with %s stays played', async (_name, users) => {
  await by.playBattle();
  const [battle] = Object.values(store.getState().battles.battles);
  const { clientId } = battle;
  const answer = JSON.stringify({ clientId, users: users(battle) });
  server.disturb('PUT /user/battles/*', answered(200, answer), 1);
  await pass();
  expect(waiting()).toBe(0);
  const sides = store.getState().battles.battles[clientId].users.map(({ lessonActive }) => lessonActive);
  // The learner's side must still show 100 achieved, and the other side must equal what it was
  // before the pass.
  expect(sides).toEqual([expect.objectContaining({ achieved: 100 }), battle.users[1].lessonActive]);
});

test('progress that is answered with another lesson’s keeps no other back', async () => {
  for (const { _id } of server.state.content.lessons.slice(0, 2))
    store.dispatch(startLesson(by.me(), { _id }));
  // Only the first of the two posts gets this answer. Its run stays queued, as nothing has
  // confirmed it, while the second is sent in the same pass and leaves the queue.
  server.disturb('POST /user/active-lessons', answered(200, '{"_id":"1","_lessonId":"another"}'), 1);
  await pass();
  expect(Object.keys(store.getState().lessonsActive.lessonsActiveTemp)).toEqual([by.lesson()._id]);
});

// For the requests in this table no record is expected back, so an empty answer is enough: one
// request, nothing left waiting.
describe.each([200, 204])('an empty %i', (status) => {
  test.each<[RequestPattern, () => unknown]>([
    [
      'POST /user/lessons/*/share/*',
      () => store.dispatch(createLessonToShare(by.lesson()._id, by.colleague()._id)),
    ],
    ['POST /user/tips/*/rate', () => feel('ADD_MOOD', 'like')],
    [
      'POST /user/revision',
      () => [createRevision(), finishRevision(0)].map((thunk) => store.dispatch(thunk)),
    ],
  ])('confirms %s', async (request, make) => {
    make();
    server.disturb(request, answered(status));
    await pass();
    expect([server.received(request).length, waiting()]).toEqual([1, 0]);
  });

  // With no copy in the answer, the comment leaves the queue and stops counting as being sent, but
  // keeps its local text. Fetching the discussion then has to replace it, not add a second one.
  test('leaves a comment as it was written, until the server’s copy takes its place', async () => {
    await by.comment();
    server.disturb(REPLY, answered(status));
    await pass();
    expect(waiting()).toBe(0);
    expect(by.discussion().comments).toMatchObject([{ body: 'Because.', sending: false }]);
    await run(
      discussions.fetchDicussionComments({ _id: by.discussion()._id, _discussionId: by.discussion()._id }),
    );
    expect(by.discussion().comments).toEqual(server.state.content.discussions.at(-1)?.comments);
  });
});

// The save falls between the two moods, so the restarted app may know of either one. The test
// takes back whichever the state shows, and in both cases the server must end up with no mood of
// this learner.
test('a mood that reached the server just before the app was killed can be taken back', async () => {
  feel('ADD_MOOD', 'usefull');
  await pass();
  await fastUpdatePersitedData();
  feel('ADD_MOOD', 'like');
  await pass();
  await killApp();
  await startApp(server.url);
  feel('REMOVE_MOOD', getTipsUserMetrics(store.getState(), by.tipsId())?.like ? 'like' : 'usefull');
  await pass();
  expect([...moodsOf(server.state).values()].filter(({ accountId }) => accountId === by.me()._id)).toEqual(
    [],
  );
});

// The explicit save is made while the first run is current, and the retry comes after it. The
// restarted app must still not offer that first run, recognised by its `clientId`.
test('a run that the server has put aside just before the app was killed is not taken up again', async () => {
  const current = () => store.getState().lessonsActive.lessonsActiveTemp[by.lesson()._id];
  store.dispatch(startLesson(by.me(), by.lesson()));
  await fastUpdatePersitedData();
  const first = current();
  store.dispatch(retryLesson(by.lesson(), first));
  await pass();
  await killApp();
  await startApp(server.url);
  expect(selectActiveLesson(store.getState(), by.lesson()._id)?.clientId).not.toBe(first.clientId);
});

// With every append to a file failing, the first pass sends the progress and leaves just the mood,
// hence [1, 1]. The 20 further passes are an upper bound for giving up the wait, not the exact
// number.
test('while the disk is full a mood waits, but not for ever, and progress not at all', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(files, 'appendText').mockRejectedValue(new Error('no room'));
  // Restores the spies even when an expectation fails, so that later tests can write files again.
  onTestFinished(() => void vi.restoreAllMocks());
  feel('ADD_MOOD', 'like');
  store.dispatch(startLesson(by.me(), by.lesson()));
  await pass();
  expect([server.received('POST /user/active-lessons').length, waiting()]).toEqual([1, 1]);
  for (let i = 0; i < 20; i++) await pass();
  expect(waiting()).toBe(0);
});
