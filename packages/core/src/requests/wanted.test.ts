import { openStore, runAll } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { fetchLesson } from '../lessons/publicThunks';
import { LOGOUT } from '../state/actionTypes';
import { refreshRankingSmallWidgetData } from '../widgets/thunks';

test('what a screen still asks for after the logout is not sent, and no slice waits for it', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  store.dispatch({ type: LOGOUT });
  expect(await runAll(refreshRankingSmallWidgetData())).toEqual([]);
  expect(server.received('GET /user/widgets/*')).toEqual([]);
  expect(store.getState().widgets.rankingSmall.loading).toBe(false);
});

test('what is public is asked for without a session too', async () => {
  const { server } = await openStore();
  await runAll(fetchLesson('drills')).catch(() => undefined);
  expect(server.requests.map(({ path }) => path)).toContainEqual(
    expect.stringMatching(/public\/lessons\/drills/),
  );
});
