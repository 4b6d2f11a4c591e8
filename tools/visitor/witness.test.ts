/*
 * Plays what a learner does on an opened store and checks which of it the witness reports as lost.
 * Most tests change the store, let the witness look at its state, synchronise and compare with the
 * server. A look at the right moment matters, as the witness knows only what it was shown or told.
 */
import { createRevision } from '@meridane/core/revisions/thunks';
import { FINISH_REVISION_SESSION } from '@meridane/core/state/actionTypes';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { saveProfile } from '@meridane/core/sync/saveProfile';
import { syncTempData } from '@meridane/core/sync/synchronisation';
import { moodChange } from '@meridane/core/tips/moods';
import { getTips, getTipsUserMetrics } from '@meridane/core/tips/selectors';
import { addTipsMetricsAction } from '@meridane/core/tips/thunks';
import { changeProfile } from '@meridane/core/users/thunks';
import { openStore, run } from '@meridane/tests/openStore';
import { worker } from '@meridane/tests/work';
import { expect, test } from 'vitest';
import { Witness } from './witness';

/**
 * Everything is fetched first, since the account is looked up by the profile's id and the moods
 * need a tip to stand on.
 */
async function openWitnessed() {
  const opened = await openStore({ as: 'learner' });
  const { store, server } = opened;
  await run(fetchAll());
  const account = server.state.accounts.get(store.getState().userProfile._id ?? '') ?? expect.fail();
  const witness = new Witness(account);
  const [{ _id: tipId = '' }] = Object.values(getTips(store.getState()));
  return {
    ...opened,
    witness,
    // The metrics are read anew at each press, so a second press starts from the mood that the
    // first one left and takes it back.
    pressUseful: () =>
      store.dispatch(
        addTipsMetricsAction(moodChange(tipId, getTipsUserMetrics(store.getState(), tipId), 'usefull')),
      ),
    look: (time: number) => witness.see(store.getState(), 'phone', time),
    // One store stands in for both devices, so a value that it shows and the server lacks gives a
    // line for each of them.
    compare: () => witness.compare(server.state, { phone: store.getState(), tablet: store.getState() }),
  };
}

test('a mood that was taken back is not missed', async () => {
  const { pressUseful, look, compare } = await openWitnessed();
  pressUseful();
  // Times as small as 1 count, because nothing was killed yet and the witness ignores the phone
  // only up to time 0.
  look(1);
  pressUseful();
  look(2);
  await run(syncTempData());
  expect(compare()).toEqual([]);
});

test('a mood that the app forgets at its end is missed', async () => {
  const { witness, pressUseful, look, compare } = await openWitnessed();
  const time = Date.now();
  pressUseful();
  look(time);
  // Forgiveness starts 2 seconds before the kill, at time + 8,000. The mood was seen at time, long
  // before that, so it is still owed.
  witness.noteKill(time + 10_000);
  // The store was not really restarted: this press removes the mood, as if the app had come back
  // without it. After a kill the witness doesn't take that for a change of mind.
  pressUseful();
  look(time + 11_000);
  await run(syncTempData());
  expect(compare()).toEqual([expect.stringMatching(/^feeling for \w+ mood is missing, not "usefull"$/)]);
});

test('a name that gave way to one from the other device is not missed', async () => {
  const { store, witness, look, compare } = await openWitnessed();
  look(1);
  // No tablet runs here, so its name is noted by hand, between the phone's looks at 1 and 3. The
  // server never gets it, hence the one problem below.
  witness.note('profile alias', 'Call me 7', 'tablet', 2);
  expect(compare()).toHaveLength(1);
  store.dispatch(saveProfile(changeProfile({ alias: 'Anna' })));
  look(3);
  await run(syncTempData());
  expect(compare()).toEqual([]);
});

test('what waits is missed until the server has it', async () => {
  const { store, server, look, compare } = await openWitnessed();
  const by = worker({ store, server });
  for (const make of [by.discuss, by.suggest, by.publish]) make();
  const revision = { ...store.dispatch(createRevision()), endTimeStamp: 2 };
  store.dispatch({ type: FINISH_REVISION_SESSION, revision, pointsWon: 0 });
  look(1);
  // Keeps the first word of each line about something missing. The lines that begin with "the
  // phone shows" or "the tablet shows" don't match and drop out.
  const missing = compare().flatMap((problem) => /^(\w+) .*is missing/.exec(problem)?.[1] ?? []);
  expect(missing.sort()).toEqual(['discussion', 'revision', 'suggestion', 'tip']);
  await run(syncTempData());
  expect(compare()).toEqual([]);
});
