/*
 * Checks when the home opens to learners with and without a compulsory track, while lists are
 * missing, partial, failed or kept over a restart. Two questions stay apart: whether the gate can
 * tell yet, and which track holds the learner up. The home counts as open only when the first is
 * settled and the second finds none.
 */
import { introductionLessons, welcome } from '@meridane/server/content/additions/introduction';
import { longestPageOf } from '@meridane/server/state';
import { holdBack } from '@meridane/tests/login';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { hasPrivateLessons } from '../lessons/selectors';
import { fetchAllPrivateLessons } from '../lessons/thunks';
import { updateActiveLessonAndSendRequest } from '../progress/thunks';
import { INVALIDATE_CACHE } from '../state/actionTypes';
import { fetchAll } from '../sync/fetchAll';
import { getIntroductionTrackToFollow, isIntroductionUnknown } from './introduction';
import { getEnabledTracks } from './selectors';
import { fetchUserTracks } from './thunks';

test('the gate waits for tracks and lessons, and a disabled track still holds the learner up', async () => {
  const { store, server } = await openStore({ as: 'starter' });
  const { tracks } = server.state.content;
  // Replaces the entries within the same array, so that the server's content changes too. Only the
  // compulsory track is disabled, and the gate picks compulsory tracks by their type alone.
  tracks.splice(
    0,
    tracks.length,
    ...tracks.map((track) => ({ ...track, disabled: track._id === welcome._id })),
  );
  expect(isIntroductionUnknown(store.getState())).toBe(true);
  await run(fetchUserTracks());
  expect(isIntroductionUnknown(store.getState())).toBe(true);
  await run(fetchAllPrivateLessons());
  const state = store.getState();
  expect(isIntroductionUnknown(state)).toBe(false);
  expect(getIntroductionTrackToFollow(state)?._id).toBe(welcome._id);

  // A launch for a single lesson is exempt, though the rest of the state still has an open
  // compulsory track.
  const embedded = { ...state, appContext: { ...state.appContext, integrationType: 'sco-lesson' as const } };
  expect(getIntroductionTrackToFollow(embedded)).toBeUndefined();
});

test('the lessons that come before the list of all tell nothing of what is compulsory', async () => {
  const { store, server } = await openStore({ as: 'starter' });
  const release = holdBack(server, 'GET /user/lessons/private/*/*');
  const fetching = run(fetchAll());
  // Some lessons must have come by another request first; otherwise the next check would hold
  // merely for want of any lessons.
  await expect.poll(() => hasPrivateLessons(store.getState())).toBe(true);
  expect(isIntroductionUnknown(store.getState())).toBe(true);
  release();
  await fetching;
  expect(isIntroductionUnknown(store.getState())).toBe(false);
  expect(getIntroductionTrackToFollow(store.getState())?._id).toBe(welcome._id);
});

test('no page of a list lets in whoever has finished only what has come so far, and a restart whoever has finished all', async () => {
  const { store, server, restart } = await openStore({ as: 'starter' });
  const finish = ({ _id }: { readonly _id: string }) =>
    run(updateActiveLessonAndSendRequest({ clientId: _id, _lessonId: _id, achieved: 100 }));
  const isHomeOpen = () =>
    !isIntroductionUnknown(store.getState()) && !getIntroductionTrackToFollow(store.getState());
  const [first, ...others] = introductionLessons;
  await finish(first);
  // With one record a page, the finished lesson can arrive while the others are still to come.
  longestPageOf(server.state).length = 1;
  // Gathers the answer after each change of the store, so a home that opens for a moment between
  // two pages would add `true`.
  const shown = new Set<boolean>();
  const stop = store.subscribe(() => shown.add(isHomeOpen()));
  await run(fetchAll());
  stop();
  expect([...shown]).toEqual([false]);

  for (const lesson of others) await finish(lesson);
  store.dispatch({ type: INVALIDATE_CACHE });
  await restart();
  expect(isHomeOpen()).toBe(true);
});

test('without a compulsory track the home waits for the tracks alone, and for nothing after a restart', async () => {
  const { store, restart } = await openStore({ as: 'learner' });
  expect(isIntroductionUnknown(store.getState())).toBe(true);
  await run(fetchUserTracks());
  expect(getEnabledTracks(store.getState())).not.toEqual([]);
  expect(isIntroductionUnknown(store.getState())).toBe(false);

  // These lessons matter after the restart: with enabled tracks and private lessons in the store,
  // the gate can accept `tracks.since` as proof that the list has come, without a new fetch.
  await run(fetchAllPrivateLessons());
  // As another language does, which needs all lessons anew.
  store.dispatch({ type: INVALIDATE_CACHE });
  await restart();
  expect(isIntroductionUnknown(store.getState())).toBe(false);
});

test('a failed request for the tracks lets the learner in', async () => {
  const { store, server } = await openStore({ as: 'starter' });
  server.disturb('GET /user/tracks/*/*', { kind: 'refuse', status: 500 });
  await expect(run(fetchUserTracks())).rejects.toBeDefined();
  // A failed fetch must count as done in `hasFetchTracks`: with no tracks in the store, the gate
  // would otherwise stay unknown and shut the learner out.
  expect(isIntroductionUnknown(store.getState())).toBe(false);
});
