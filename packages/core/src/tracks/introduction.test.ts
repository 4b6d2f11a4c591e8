import { welcome } from '@meridane/server/content/additions/introduction';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { fetchAllPrivateLessons } from '../lessons/thunks';
import { getIntroductionTrackToFollow, isIntroductionUnknown } from './introduction';
import { getEnabledTracks } from './selectors';
import { fetchUserTracks } from './thunks';

test('the gate waits for tracks and lessons, and a disabled track still holds the learner up', async () => {
  const { store, server } = await openStore({ as: 'starter' });
  const { tracks } = server.state.content;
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

  const embedded = { ...state, appContext: { ...state.appContext, integrationType: 'sco-lesson' as const } };
  expect(getIntroductionTrackToFollow(embedded)).toBeUndefined();
});

test('without a compulsory track the home waits for the tracks alone', async () => {
  const { store } = await openStore({ as: 'learner' });
  expect(isIntroductionUnknown(store.getState())).toBe(true);
  await run(fetchUserTracks());
  expect(getEnabledTracks(store.getState())).not.toEqual([]);
  expect(isIntroductionUnknown(store.getState())).toBe(false);
});

test('a failed request for the tracks lets the learner in', async () => {
  const { store, server } = await openStore({ as: 'starter' });
  server.disturb('GET /user/tracks/*/*', { kind: 'refuse', status: 500 });
  await expect(run(fetchUserTracks())).rejects.toBeDefined();
  expect(isIntroductionUnknown(store.getState())).toBe(false);
});
