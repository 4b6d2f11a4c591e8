/*
 * Runs the whole fetch of a learner's first login against a test server whose answers are held
 * back and let go one at a time. logIn opens the store, picks a lesson that is begun but not
 * finished, and hands out the releases together with readers of the store. The tests start
 * fetchAll, release the runs, the list and the single lesson in a chosen order, and poll what the
 * store shows in between. They change the server's own lesson array to play a lesson that is
 * altered or withdrawn meanwhile.
 */
import { setTimeout } from 'node:timers/promises';
import { runsOf } from '@meridane/server/routes/activeLessons';
import { longestPageOf } from '@meridane/server/state';
import { holdBack } from '@meridane/tests/login';
import { openStore, run } from '@meridane/tests/openStore';
import { afterEach, expect, test, vi } from 'vitest';
import { getWidgetCarouselBlocList } from '../design/switches';
import type { RootState } from '../state/rootState';
import { fetchAll } from '../sync/fetchAll';
import { getLessonsActivities } from './activity';
import { getAllOngoingLessons, getLessonFromId, getVisibleLessons } from './selectors';

// One test fakes the timers, and if it failed halfway they would stay faked for the tests after
// it.
afterEach(() => void vi.useRealTimers());

/**
 * Undefined as long as no activities have arrived, which the first test uses to wait for them.
 * Missing views count as 0.
 */
const getMostViewed = (state: RootState): string | undefined =>
  Object.values(getLessonsActivities(state)).sort((a, b) => (b.views ?? 0) - (a.views ?? 0))[0]?._id;

/** A learner's first login, with a lesson in progress. */
async function logIn() {
  const { store, server } = await openStore({ as: 'learner' });
  const { lessons } = server.state.content;
  const { _id: learner } = store.getState().userProfile;
  const begun = [...runsOf(server.state).values()].filter(({ _userId }) => _userId === learner);
  // A run without a value for achieved counts as in progress too, since Number(undefined) is NaN
  // and differs from 100.
  const place = lessons.findIndex(({ _id }) =>
    begun.some(({ _lessonId, achieved }) => _lessonId === _id && Number(achieved) !== 100),
  );
  // With no match the place is -1 and the lesson undefined, so the next line stops the test
  // instead of letting it pass on nothing.
  const lesson = lessons[place];
  if (!lesson) throw new Error('The learner has no lesson in progress');
  // The request is held from this call on, so logIn has to be finished before anything is fetched.
  // A held request already counts as asked.
  const late = (request: `GET /${string}`) => ({
    release: holdBack(server, request),
    isAsked: () => server.received(request).length > 0,
  });
  return {
    store,
    server,
    lesson,
    runs: late('GET /user/active-lessons/*/*'),
    list: late('GET /user/lessons/private/*/*'),
    alone: late(`GET /user/lessons/${lesson._id}`),
    /** From now on the server tells of the lesson as it was, or as it has become. */
    tell: (version: 'before' | 'later') => {
      // The lesson is swapped at its old place in the server's array, while the constant keeps the
      // earlier version to go back to.
      const later = { ...lesson, title: 'Later', lastUpdate: new Date().toISOString() };
      lessons.splice(place, 1, version === 'later' ? later : lesson);
    },
    shown: () => getAllOngoingLessons(store.getState()).some(({ _id }) => _id === lesson._id),
    title: () => getLessonFromId(store.getState(), lesson._id)?.title,
  };
}

test('the lessons in progress and the most viewed ones stand there before the list of all lessons has come', async () => {
  const { store, runs, list, alone, shown } = await logIn();
  // Not awaited here, because the fetch cannot end before the held answers are released.
  const fetching = run(fetchAll());
  // With many of them, the runs take long.
  await expect.poll(() => getMostViewed(store.getState())).toBeDefined();
  // The featured lessons are worked out from the store once those in progress are done, so the
  // blocks have to be there before the runs are let go.
  await expect.poll(() => getWidgetCarouselBlocList(store.getState())).not.toEqual([]);
  runs.release();
  alone.release();
  await expect.poll(shown).toBe(true);
  const visible = () => getVisibleLessons(store.getState()).map(({ _id }) => _id);
  await expect.poll(visible).toContain(getMostViewed(store.getState()));
  // Still loading, so what was visible above cannot have come with the list.
  expect(store.getState().lessonsPrivate.loading).toBe(true);
  list.release();
  await fetching;
  const { lessonsPrivate } = store.getState().lessonsPrivate;
  // Lessons saved alone carry the key fetchedAlone with the value false, so the test looks for the
  // key and not for a true value. The finished list must have replaced them all.
  expect(Object.values(lessonsPrivate).filter((each) => 'fetchedAlone' in each)).toEqual([]);
});

test('the list of all lessons waits as long as the runs come, but not for a server that stalls over them', async () => {
  const { server, runs, list, alone } = await logIn();
  // Short pages spread the runs over several requests, so that the one ending in 2 can be held
  // after the others are released.
  longestPageOf(server.state).length = 1;
  const release = holdBack(server, 'GET /user/active-lessons/*/2');
  // Only intervals and the clock are faked; whatever waits with setTimeout goes on in real time.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
  const fetching = run(fetchAll());
  await expect.poll(runs.isAsked).toBe(true);
  await vi.advanceTimersByTimeAsync(9000);
  runs.release();
  await expect.poll(() => server.received('GET /user/active-lessons/*/2')).toHaveLength(1);
  // By now 18 seconds have passed in all, but only 9 since the runs last moved on, so the list
  // must still wait. The 2 seconds added below make it 11 without progress, and then the list is
  // asked for.
  await vi.advanceTimersByTimeAsync(9000);
  // As long as a request takes to reach the server.
  await setTimeout(300);
  expect(list.isAsked()).toBe(false);
  await vi.advanceTimersByTimeAsync(2000);
  await expect.poll(list.isAsked).toBe(true);
  for (const end of [release, list.release, alone.release]) end();
  await fetching;
});

test.each([
  ['the list', 'list'],
  ['the answer about it alone', 'alone'],
] as const)('a lesson keeps its later version when %s is late with an earlier one', async (_name, late) => {
  const phone = await logIn();
  phone.runs.release();
  const fetching = run(fetchAll());
  // The late request has to be under way before the lesson changes, or it would not be the older
  // of the two.
  await expect.poll(phone[late].isAsked).toBe(true);
  phone.tell('later');
  (late === 'list' ? phone.alone : phone.list).release();
  await expect.poll(phone.title).toBe('Later');
  // Put back before the release, so that the held request is answered with the earlier version
  // after the later one is in the store.
  phone.tell('before');
  phone[late].release();
  await fetching;
  expect(phone.title()).toBe('Later');
});

test.each([
  ['is withdrawn', { status: 'saved' }],
  ['is meant for others by now', { _accessingUserGroupIds: [] }],
])('a lesson in progress that %s does not come back alone', async (_name, change) => {
  const { server, lesson, shown, ...late } = await logIn();
  const { lessons } = server.state.content;
  // The lesson is found by identity, which works because logIn returned the very object in the
  // server's array.
  lessons.splice(lessons.indexOf(lesson), 1, { ...lesson, ...change });
  for (const { release } of [late.runs, late.list, late.alone]) release();
  await run(fetchAll());
  // That it was asked for matters as well: otherwise the lesson could be missing merely because
  // nobody fetched it.
  expect([late.alone.isAsked(), shown()]).toEqual([true, false]);
});
