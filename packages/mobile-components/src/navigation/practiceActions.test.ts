/*
 * Checks that a practice page whose data is still being read or loaded opens by itself afterwards,
 * and only if the learner is still where they asked for it. A stub navigator takes the root's
 * place; its recorded actions show whether a page change was requested.
 */
import { hasQuizzes } from '@meridane/core/revisions/pool';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { holdBack } from '@meridane/tests/login';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, it } from 'vitest';
import { setTopLevelNavigator } from './navigationService';
import { goToMemorize, goToObjective } from './practiceActions';

/** Shows a page, and notes each request to change it. */
function navigate() {
  const seen = { page: 'home', moves: [] as object[] };
  // Reads `seen.page` on each call, so assigning it later changes the key that `unlessLeft`
  // compares.
  const getState = () => ({
    ...{ key: 'root', index: 0, stale: false as const, type: 'stack', routeNames: [] },
    routes: [{ key: seen.page, name: 'Main' }],
  });
  setTopLevelNavigator({
    getState,
    getRootState: getState,
    addListener: () => () => {},
    dispatch: (action) => void seen.moves.push(action),
  });
  return seen;
}

it.each([
  ['opens once its questions are read', 'home', 1],
  ['does not draw the learner away from a page that was opened meanwhile', 'tip', 0],
])('revising %s', async (_, next, expected) => {
  const { store, restart } = await openStore({ as: 'second learner' });
  await run(fetchAll());
  await restart();
  // With questions already in the state, the page would open during the dispatch, before
  // `seen.page` changes, and the 'tip' case would record 1 move.
  expect(hasQuizzes(store.getState())).toBe(false);

  const seen = navigate();
  store.dispatch(goToMemorize());
  seen.page = next;
  await expect.poll(() => hasQuizzes(store.getState())).toBe(true);
  // What has read them opens the page in the same turn.
  await new Promise(setImmediate);
  expect(seen.moves).toHaveLength(expected);
});

it.each([
  ['revise', goToMemorize],
  ['learn against the clock', goToObjective],
])('who wants to %s while lessons are loading gets there once they have come', async (_, go) => {
  const { store, server } = await openStore({ as: 'second learner' });
  const seen = navigate();
  // Holding the answer keeps the status at 'loading', the one case in which `refuse` waits and
  // searches again.
  const answer = holdBack(server, 'GET /user/active-lessons/*');
  const loaded = run(fetchAll());
  await expect.poll(() => store.getState().lessonsActive.status).toBe('loading');
  store.dispatch(go());
  const notices = () => store.getState().notificationSystem.notifications;
  expect(notices()).toMatchObject([{ text: 'Loading...' }]);
  answer();
  await loaded;
  await expect.poll(() => seen.moves).toHaveLength(1);
  // The notice goes before the second search, so it is gone once the move is seen.
  expect(notices()).toEqual([]);
});
