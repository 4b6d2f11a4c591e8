/*
 * Checks what becomes of requests when there is no session, or when it ends midway, by running
 * real thunks against a test store and server. The logout is dispatched before the request in one
 * test and during the handling of its answer in another.
 */
import { nextTurn } from '@meridane/platform/interactions/nextTurn';
import { openStore, runAll } from '@meridane/tests/openStore';
import { expect, test, vi } from 'vitest';
import { fetchLesson } from '../lessons/publicThunks';
import { LOGOUT } from '../state/actionTypes';
import { fetchUserTracks } from '../tracks/thunks';
import { refreshRankingSmallWidgetData } from '../widgets/thunks';

// With `spy` the real `nextTurn` keeps working, and a single test can replace one call of it.
vi.mock('@meridane/platform/interactions/nextTurn', { spy: true });

test('what a screen still asks for after the logout is not sent, and no slice waits for it', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  store.dispatch({ type: LOGOUT });
  expect(await runAll(refreshRankingSmallWidgetData())).toEqual([]);
  expect(server.received('GET /user/widgets/*')).toEqual([]);
  expect(store.getState().widgets.rankingSmall.loading).toBe(false);
});

test('what is public is asked for without a session too', async () => {
  const { server } = await openStore();
  // Only the sending matters here, so a failure of the answer is swallowed.
  await runAll(fetchLesson('drills')).catch(() => undefined);
  expect(server.requests.map(({ path }) => path)).toContainEqual(
    expect.stringMatching(/public\/lessons\/drills/),
  );
});

test('a long list is not stored when its session ends between the check and the storing', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  // 60 records exceed the limit of 50 in `request.ts`, so the answer waits for `nextTurn` before
  // it is stored.
  const results = Array.from({ length: 60 }, (_, i) => ({ _id: `${i}`, lastUpdate: '2026' }));
  server.disturb('GET /user/tracks/*/*', { kind: 'refuse', status: 200, answer: { results } });
  // Logs out within that wait, after the answer was checked; the second look at `isWanted` must
  // then drop it.
  vi.mocked(nextTurn).mockImplementationOnce(async () => {
    store.dispatch({ type: LOGOUT });
  });
  expect(await runAll(fetchUserTracks())).toEqual([]);
  expect(store.getState().tracks.tracks).toEqual({});
});
