/*
 * Checks, against a test server, what the learner is told while lessons are still arriving. The
 * first test collects the statuses shown during a whole fetch, and the second holds back single
 * answers to look at the state in between.
 */
import { runsOf } from '@meridane/server/routes/activeLessons';
import { holdBack } from '@meridane/tests/login';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, it } from 'vitest';
import { countListedLiveSessions } from '../liveSessions/selectors';
import { fetchAll } from '../sync/fetchAll';
import {
  getMissingAnyLessonsStatus,
  getMissingHistoryStatus,
  getMissingHomeStatus,
  getMissingLessonsStatus,
} from './missing';
import { getNumberOfAchievedLessons, getVisibleLessons } from './selectors';

it('nobody is told that they have no lessons while the first ones are being stored', async () => {
  const { store } = await openStore({ as: 'second learner' });
  const told = new Set<string | null>();
  store.subscribe(() => {
    const state = store.getState();
    // Before this status is set, there is no message to judge.
    if (state.loadingStatus.lessons === null) return;
    if (getVisibleLessons(state).length === 0) told.add(getMissingLessonsStatus(state));
    if (getNumberOfAchievedLessons(state) === 0) told.add(getMissingHistoryStatus(state));
  });
  await run(fetchAll());
  // A set keeps even a status that appeared for one moment only, so a brief claim that there are
  // no lessons would fail here.
  expect([...told]).toEqual(['loading']);
  expect(getMissingHistoryStatus(store.getState())).toBe(null);
});

it.each([
  ['the lessons in progress', false],
  ['the lessons to take next, where none is in progress', true],
])('the home begins with %s, and nothing above them moves when the others come', async (_what, isNew) => {
  const { store, server } = await openStore({ as: 'learner' });
  // With the learner's runs removed on the server, no lesson is in progress.
  if (isNew) runsOf(server.state).clear();
  // The private lessons stay held back until `release`, so the home has to settle without them.
  const release = holdBack(server, 'GET /user/lessons/private/*/*');
  const releaseRatings = holdBack(server, 'GET /user/lesson-activity');
  const above = () => {
    const state = store.getState();
    return { waits: getMissingHomeStatus(state) === 'loading', sessions: countListedLiveSessions(state) };
  };
  const fetching = run(fetchAll());
  await expect.poll(() => store.getState().lessonsActive.status).toBe('loading-success');
  releaseRatings();
  await expect.poll(() => getVisibleLessons(store.getState())).not.toEqual([]);
  await expect.poll(above).toEqual({ waits: false, sessions: 4 });
  // A track or a search that finds none of the first lessons doesn't say that there are none.
  expect(getMissingAnyLessonsStatus(store.getState())).toBe('loading');
  release();
  await fetching;
  // The same values as before the release: the late lessons have moved nothing.
  expect(above()).toEqual({ waits: false, sessions: 4 });
});
