import { hasQuizzes } from '@meridane/core/revisions/pool';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, it } from 'vitest';
import { setTopLevelNavigator } from './navigationService';
import { goToMemorize } from './practiceActions';

it.each([
  ['opens once its questions are read', 'home', 1],
  ['does not draw the learner away from a page that was opened meanwhile', 'tip', 0],
])('revising %s', async (_, next, expected) => {
  const { store, restart } = await openStore({ as: 'second learner' });
  await run(fetchAll());
  await restart();
  expect(hasQuizzes(store.getState())).toBe(false);

  let key = 'home';
  const moves: object[] = [];
  const getState = () => ({
    ...{ key: 'root', index: 0, stale: false as const, type: 'stack', routeNames: [] },
    routes: [{ key, name: 'Main' }],
  });
  setTopLevelNavigator({
    getState,
    getRootState: getState,
    addListener: () => () => {},
    dispatch: (action) => void moves.push(action),
  });
  store.dispatch(goToMemorize());
  key = next;
  await expect.poll(() => hasQuizzes(store.getState())).toBe(true);
  // What has read them opens the page in the same turn.
  await new Promise(setImmediate);
  expect(moves).toHaveLength(expected);
});
