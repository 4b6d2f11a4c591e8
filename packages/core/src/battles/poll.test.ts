/*
 * Plays a battle against the test server and checks that polling brings in the opponent's finish.
 * The order matters: the battle is synchronised before the polling starts, and the learner's own
 * finish is synchronised before the opponent's side changes on the server.
 */
import { quickDuel } from '@meridane/server/content/additions/battles';
import { theo } from '@meridane/server/content/people';
import { battlesOf } from '@meridane/server/routes/battles';
import { openStore, runAll } from '@meridane/tests/openStore';
import { expect, onTestFinished, test } from 'vitest';
import { finishLesson } from '../progress/run';
import { syncTempData } from '../sync/synchronisation';
import { battleCurrentUser, battleOpponent, selectBattles } from './selectors';
import { pollOnBattle, startBattle } from './thunks';

test('who watches a battle sees the opponent finish, also after the own last moves were confirmed', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  const { clientId } = store.dispatch(startBattle({ _id: quickDuel._id }, theo.profile));
  await runAll(syncTempData());
  const watching = store.dispatch(pollOnBattle(clientId)).subscribe();
  // Ends the polling even when an expectation fails.
  onTestFinished(() => watching.unsubscribe());

  // A function, because each poll may put a new record into the state.
  const battle = () => selectBattles(store.getState())[clientId];
  const lessonActive = battleCurrentUser(store.getState(), battle())?.lessonActive ?? expect.fail();
  store.dispatch(finishLesson({ lessonActive }));
  await runAll(syncTempData());

  const stored = battlesOf(server.state).get(clientId) ?? expect.fail();
  const users = stored.users.map((user) => ({
    ...user,
    lessonActive: { ...user.lessonActive, achieved: 100 },
  }));
  // Changes the server's state directly, so only polling can carry the news to the store.
  battlesOf(server.state).set(clientId, { ...stored, users });
  await expect.poll(() => battleOpponent(store.getState(), battle())?.lessonActive?.achieved).toBe(100);
});
