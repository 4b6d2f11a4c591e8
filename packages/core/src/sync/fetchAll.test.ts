/*
 * Runs the passes that bring a device up to date against a test server, and checks both the
 * requests that were sent and what the state holds afterwards. Each test begins with `newDevice`,
 * directly or through `learnElsewhere`, because the other helpers read the server and store that
 * it opens. `pass` then runs one full fetch, and snapshots from `held` are compared before and
 * after. Disturbances on the server stand for refusals and lost connections, and minutes pass by
 * moving the shared clock, which is put back after each test.
 */
import { sampleContent } from '@meridane/server/content/sample';
import type { Content, Lesson } from '@meridane/server/content/types';
import { earnedBadgesOf } from '@meridane/server/routes/badges';
import type { LearningServer } from '@meridane/server/server';
import { longestPageOf } from '@meridane/server/state';
import { holdBack } from '@meridane/tests/login';
import { type OpenedStore, openStore, run, runAll } from '@meridane/tests/openStore';
import { afterEach, expect, test } from 'vitest';
import { sendCreateBattle, startBattle } from '../battles/thunks';
import { now, setClock } from '../common/clock';
import { findChapters } from '../lessons/actions';
import { fetchLessonSessionByCode } from '../liveSessions/thunks';
import { startLesson } from '../progress/run';
import { updateActiveLessonAndSendRequest } from '../progress/thunks';
import { CHANGE_OWNER_MEMBER_ID, LOGOUT } from '../state/actionTypes';
import type { RootState } from '../state/rootState';
import * as tips from '../tips/thunks';
import { fetchTrack } from '../tracks/thunks';
import { catchUp, fetchAll, fetchMissing } from './fetchAll';

const lesson = (_id: string, more: Partial<Lesson> = {}): Lesson => ({
  _id,
  title: _id,
  lang: 'en',
  status: 'online',
  lastUpdate: '2026-01-02',
  chapters: [{ _id: `${_id}-1`, type: 'standard', name: 'One', content: 'two words' }],
  _accessingUserGroupIds: sampleContent().groups.map((group) => group._id),
  ...more,
});

/**
 * The lessons are spread over three slices: a and b are private, `external` goes to the external
 * lessons, and c, which no group may access, is found through the catalog only.
 */
function content(): Content {
  const lessons = [
    lesson('a'),
    lesson('b'),
    lesson('external', { _externalId: '7' }),
    lesson('c', { visibility: 'catalog', _accessingUserGroupIds: [] }),
  ];
  const session = {
    _id: 'session',
    _lessonId: 'a',
    lastUpdate: '2026-01-02',
    startDate: '2026-01-02',
    code: 'p/7?x',
    codes: [],
    presenters: [],
    visibilityModes: [],
  };
  const sample = sampleContent();
  // Those of one group would leave with it.
  const tips = sample.tips.filter(({ _accessingUserGroupIds: ids }) => ids.length === 0);
  return { ...sample, tips, lessons, liveSessions: [session] };
}

let server: LearningServer;
let store: OpenedStore['store'];

/** A device that nobody has used, with the learner logged in. */
async function newDevice(): Promise<void> {
  ({ server, store } = await openStore({
    as: 'learner',
    content: content(),
    config: { _ownerMemberId: '' },
  }));
}

const isLoading = () => store.getState().appContextNatif['global-loading'];
/**
 * Polls, because `fetchAll` ends the loading on the next frame, after its stream has completed.
 */
const ended = () => expect.poll(isLoading).toBe(false);

/** Runs a pass to its end and gives the requests that it sent. */
async function pass() {
  const before = server.requests.length;
  const running = run(fetchAll());
  // The flag is up before anything is awaited: `catchUp` relies on it to tell that a pass is under
  // way.
  expect(isLoading()).toBe(true);
  await running;
  await ended();
  return server.requests.slice(before);
}

/** What the learner has on the device. */
const held = (state: RootState) => ({
  designs: state.memberDesign.allDesigns,
  groups: state.userGroups.userGroups,
  categories: state.categories.categories,
  tracks: state.tracks.tracks,
  lessons: state.lessonsPrivate.lessonsPrivate,
  externalLessons: state.lessonsExternal.lessons,
  activity: state.lessonsActivity.lessonsActivity,
  progress: state.lessonsActive.lessonsActive,
  badges: state.badges.badges,
  customBadges: state.badges.badgesCustom,
  badgeRules: state.badgeRules.badgeRules,
  avatars: state.avatars.avatars,
  battles: state.battles.battles,
  liveSessions: state.lessonSession.lessonSessions,
  notifications: state.userNotifications.userNotifications,
  tips: state.tips.tips,
  viewings: state.tipsActive.tipsActivePersisted,
  moods: state.tipsMetrics.metrics,
  rules: state.timelineRules.rules,
});

/**
 * Names the kinds of which the device has no record. The catalog is not among them, as the first
 * pass does not ask for it.
 */
const missing = () =>
  Object.entries(held(store.getState())).flatMap(([name, records]) =>
    Object.keys(records).length > 0 ? [] : [name],
  );

/** Leaves something of each kind on the server, as the learner would on another device. */
async function learnElsewhere(): Promise<void> {
  await newDevice();
  const [maya, theo] = server.state.accounts.values();
  // Earned badges are put straight into the server's state; the progress, battle, viewing and
  // moods below go through the store and its requests.
  earnedBadgesOf(server.state).set(maya?._id ?? '', [{ _id: 'x', _categoryId: 'y', lastUpdate: '2026' }]);
  store.dispatch(startLesson(store.getState().userProfile, { _id: 'a' }));
  await run(updateActiveLessonAndSendRequest(store.getState().lessonsActive.lessonsActiveTemp.a));
  await run(sendCreateBattle(store.dispatch(startBattle({ _id: 'a' }, { _id: theo?._id }))));

  const [tip] = server.state.content.tips;
  const _tipsId = tip?._id ?? '';
  store.dispatch(tips.createActiveTips({ clientId: 'viewing', _tipsId, completion: 100, transmitted: true }));
  await run(tips.sendCreateOrUpdateActiveTips(store.getState().tipsActive.tipsActive[_tipsId]));
  const mood = { moodType: 'like', tipsId: _tipsId } as const;
  // Liked, taken back and liked again: sent one by one in this order, the count goes 1, 0, 1. Sent
  // in another order, it could end without the like.
  for (const type of ['ADD_MOOD', 'REMOVE_MOOD', 'ADD_MOOD'] as const) {
    store.dispatch(tips.addTipsMetricsAction({ ...mood, type }));
  }
  // The list is read once, before the loop. Each action that succeeds leaves the state, which is
  // why `actions` is empty at the end.
  for (const action of store.getState().tipsMetrics.actions[_tipsId] ?? []) {
    await run(tips.handleTipsMetricsAction(action));
  }
  expect(store.getState().tipsActive.tipsActive).toEqual({});
  expect(store.getState().tipsMetrics).toMatchObject({
    metrics: { [_tipsId]: { like: 1 } },
    actions: { [_tipsId]: [] },
  });
}

afterEach(() => {
  setClock();
  expect(server.complaints()).toEqual([]);
});

test('one pass after the login brings everything, the next one what has changed', async () => {
  await learnElsewhere();
  await newDevice();
  const first = await pass();
  const isOneLesson = ({ path }: (typeof first)[number]) => /^\/user\/lessons\/[^/]+$/.test(path);
  // Without the catalog a pass has 2 + 10 + 11 = 23 fetches. The one for the lessons ahead asks
  // for single lessons, which the filter leaves out, so 22 requests remain while each list fits on
  // one page.
  expect(first.filter((request) => !isOneLesson(request))).toHaveLength(22);
  expect(missing()).toEqual([]);
  // `Reflect.has` throws on anything but an object, so `Object()` makes an empty one of an
  // undefined query. Nothing is known yet, hence no request may ask for changes only.
  expect(first.filter(({ query }) => Reflect.has(Object(query), 'since'))).toEqual([]);
  // The state keeps a lesson without its chapters; `findChapters` still has to find them.
  expect(store.getState().lessonsPrivate.lessonsPrivate.a).toMatchObject({ chapters: [], duration: 1 });
  expect(Object.keys(await store.dispatch(findChapters(['a'])))).toEqual(['a']);

  const { lessons, tracks, groups } = server.state.content;
  const [maya] = server.state.accounts.values();
  // Lesson a disappears from the server and the learner leaves all groups but the first. Fetches
  // that ask only for changes must still notice both.
  lessons.splice(0, 1);
  if (maya) maya.groups = maya.groups.slice(0, 1);
  const before = held(store.getState());
  const second = await pass();
  // The answer of the first pass has switched the catalog on.
  expect(second).toHaveLength(23);
  expect(second.at(-1)?.path).toBe('/user/lessons/catalog/200/1');
  const queries = Object.fromEntries(second.map(({ path, query }) => [path, query]));
  // Read after the pass, yet equal to what the requests carried, because no newer record came with
  // it.
  const { categories, lessonsActive, avatars } = store.getState();
  expect(queries).toMatchObject({
    '/user/user-groups/300/1': { since: groups[0]?.lastUpdate },
    '/user/categories/200/1': { since: categories.since },
    '/user/active-lessons/200/1': { since: lessonsActive.since },
    '/public/avatars/pro/200/1': { since: avatars.since },
    '/user/lesson-external': {
      alreadyAccessedTracksIds: tracks
        .filter(({ trackType }) => !trackType)
        .map(({ _id }) => _id)
        .join(','),
    },
    '/user/lessons/private/200/1': { since: '2026-01-02', status: 'online' },
  });
  const after = held(store.getState());
  // Lesson a is gone, while `external` and c are held in slices of their own.
  expect(Object.keys(after.lessons)).toEqual(['b']);
  expect(Object.keys(after.groups)).toHaveLength(1);
  expect(Object.keys(store.getState().lessonsCatalog.lessons)).toEqual(['c']);
  // What was known comes out as the same objects: nothing to draw, nothing to write.
  for (const name of ['tracks', 'avatars', 'progress', 'battles', 'tips', 'rules'] as const) {
    expect(after[name], name).toBe(before[name]);
  }
});

test('what a refused request was to bring stays as it was, the others arrive', async () => {
  await learnElsewhere();
  await newDevice();
  // The last argument limits the refusal to one request, so the pass after it gets the battles.
  server.disturb('GET /user/battles', { kind: 'refuse', status: 500 }, 1);
  await pass();
  expect(missing()).toEqual(['battles']);
  await pass();
  const { battles } = held(store.getState());
  server.disturb('GET /user/battles', { kind: 'refuse', status: 500 }, 1);
  await pass();
  expect(held(store.getState()).battles).toBe(battles);
  // Two empty collections would prove little above, so there must be battles to keep.
  expect(battles).not.toEqual({});
});

test('without a network everything stays and the loading ends', async () => {
  await newDevice();
  await pass();
  const before = held(store.getState());
  await server.close();
  // An empty list means that the stream completed without a value and without an error.
  expect(await runAll(fetchAll())).toEqual([]);
  await ended();
  expect(held(store.getState())).toEqual(before);
});

test('somebody who comes back after some minutes gets the news once, and later if there was no network', async () => {
  await newDevice();
  await pass();
  let time = now();
  setClock(() => time);
  const comeBackAfter = async (minutes: number) => {
    time += minutes * 60_000;
    const before = server.received('GET /user/battles').length;
    // Two calls at once must cost one pass: the second finds the loading begun a moment ago and
    // asks for nothing.
    await Promise.all([run(catchUp()), run(catchUp())]);
    await ended();
    return server.received('GET /user/battles').length - before;
  };
  expect([await comeBackAfter(1), await comeBackAfter(7), await comeBackAfter(1)]).toEqual([0, 1, 0]);
  // The patterns cover paths of two to five segments. The requests are counted although they are
  // lost, but bring no news.
  const cuts = ['*/*', '*/*/*', '*/*/*/*', '*/*/*/*/*'].map((path) =>
    server.disturb(`GET /${path}`, { kind: 'lose', when: 'before' }),
  );
  expect(await comeBackAfter(7)).toBe(1);
  for (const mend of cuts) mend();
  // No time passes, yet the last news is eight minutes old (1 + 7), as the lost pass did not renew
  // it. The first call therefore fetches everything, and the second finds it fresh.
  expect([await comeBackAfter(0), await comeBackAfter(0)]).toEqual([1, 0]);
});

test('somebody who left in the middle of a pass and comes back after some minutes gets the news, too', async () => {
  await newDevice();
  const release = holdBack(server, 'GET /user/notification-history');
  const asked = () => expect.poll(() => server.received('GET /user/battles').length);
  // Not awaited: the held notifications keep this pass loading until `release`, and the return has
  // to fall into that time.
  const passes = [run(fetchAll())];
  await asked().toBe(1);
  const time = now() + 7 * 60_000;
  setClock(() => time);
  passes.push(run(catchUp()));
  await asked().toBe(2);
  release();
  await Promise.all(passes);
});

test('a list that broke off in the middle is fetched to its end without a further pass, less often while it fails', async () => {
  await newDevice();
  // With one lesson a page, a arrives on page 1 and b waits on page 2, which is refused.
  longestPageOf(server.state).length = 1;
  const mend = server.disturb('GET /user/lessons/private/200/2', { kind: 'refuse', status: 500 });
  await pass();
  // Lessons that were fetched singly lie in the same slice and are left out, so only what the list
  // brought counts.
  const lessons = () =>
    Object.values(store.getState().lessonsPrivate.lessonsPrivate).flatMap(({ _id, fetchedAlone }) =>
      fetchedAlone === undefined ? _id : [],
    );
  expect(lessons()).toEqual(['a']);
  let time = now();
  setClock(() => time);
  const before = server.requests.length;
  // 40 steps of 15 seconds make ten minutes. Without pauses that would be 40 attempts of two
  // pages, 80 requests; fewer than 24 means fewer than twelve full attempts.
  for (let quarters = 0; quarters < 40; quarters += 1) {
    time += 15_000;
    await run(fetchMissing());
  }
  const asked = server.requests.slice(before).map(({ path }) => path);
  expect(new Set(asked)).toEqual(new Set(['/user/lessons/private/200/1', '/user/lessons/private/200/2']));
  expect(asked.length).toBeLessThan(2 * 12);
  mend();
  // Five more minutes outlast the pause that has grown by then.
  time += 300_000;
  await run(fetchMissing());
  expect(lessons()).toEqual(['a', 'b']);
  expect(await runAll(fetchMissing())).toEqual([]);
});

test.each([
  ['the session', { type: LOGOUT }],
  ['the organisation', { type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'next' }],
] as const)('nothing of %s that the learner has left fills the state', async (_, leaving) => {
  await newDevice();
  store.dispatch({ type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'first' });
  const running = run(fetchAll());
  // Dispatched without waiting, so the answers to the running pass come after the learner has
  // left.
  store.dispatch(leaving);
  const emptied = held(store.getState());
  await running;
  await ended();
  const { designs, notifications, ...ofTheOrganisation } = held(store.getState());
  // `toEqual` ignores undefined properties, so this compares everything except the two kinds that
  // are checked below.
  expect(ofTheOrganisation).toEqual({ ...emptied, designs: undefined, notifications: undefined });
  // These are the learner's in every organisation.
  const stays = leaving.type === CHANGE_OWNER_MEMBER_ID;
  expect([designs, notifications].map((records) => Object.keys(records).length > 0)).toEqual([stays, stays]);
});

test('a code and an id reach nothing but their own address', async () => {
  await newDevice();
  // Put into the address as it is, the slash would begin a new segment and the question mark a
  // query.
  await run(fetchLessonSessionByCode('p/7?x'));
  expect(Object.keys(held(store.getState()).liveSessions)).toEqual(['session']);
  const before = server.requests.length;
  // Two dots stay dots when encoded and would lead to the parent path. The error has no status
  // because no server answered: the code is turned down before a request is made.
  await expect(run(fetchLessonSessionByCode('..'))).rejects.not.toHaveProperty('status');
  expect(server.requests).toHaveLength(before);

  const [track] = server.state.content.tracks;
  const [tip] = server.state.content.tips;
  await run(fetchTrack(track?._id ?? ''));
  await run(tips.fetchSingleTip(tip?.cid ?? ''));
  expect(Object.keys(held(store.getState()).tracks)).toEqual([track?._id]);
  expect(Object.keys(held(store.getState()).tips)).toEqual([tip?.cid]);
});
