/*
 * Runs the live session room code against a test server and an opened store: `joinRoom` opens a
 * room on the learner's socket, pushes flow through it into the store, and `connectRemote` plays
 * the presenter on a second socket. The tests check what leaving changes: whether the room still
 * follows the presenter, which sessions a new fetch keeps and when the portal may show. Each test
 * ends by disconnecting the sockets it used.
 */
import { sampleId } from '@meridane/server/content/ids';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, it } from 'vitest';
import { canShowAvatarEvolutionPortal } from '../portals/selectors';
import { getLearningSessionSocket, getMemberLearningSessionSocket } from '../session/sockets';
import { UPDATE_USER_PROFILE } from '../state/actionTypes';
import { startAction } from '../state/lifecycle';
import { fetchAll } from '../sync/fetchAll';
import { connectRemote, joinRoom } from './rooms';
import { selectLiveSession } from './selectors';
import { createDefaultStatusData } from './steps';
import { fetchLessonSessions, updateLiveSession } from './thunks';

it('a session that is opened again goes on when the screen before it has gone', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  await run(fetchAll());
  const id = sampleId('session', 2);
  const session = () => selectLiveSession(store.getState(), id);
  const leaveOld = store.dispatch(joinRoom(id));
  const leave = store.dispatch(joinRoom(id));
  await expect.poll(() => session()?.resultData?.users).toBe(1);

  // No push, however odd, costs the room what it shows.
  const namespace = server.sockets.of('/v1/learner/learning-session');
  for (const odd of [
    null,
    'text',
    {},
    { ...session(), presenters: {}, resultData: { users: 2, rankings: [null] } },
  ])
    namespace.emit('updated', odd);
  // Only the last push carries both needed ids, spread from the session. Its `presenters` of the
  // wrong kind is dropped, and the null ranking goes while the count of 2 stays.
  await expect.poll(() => session()?.resultData).toEqual({ users: 2, rankings: [] });
  expect(session()).not.toHaveProperty('presenters');

  // Two screens show the room, so this takes the count from 2 to 1 and must neither tell the
  // server nor close the room.
  leaveOld();
  const remote = connectRemote(id, () => {});
  remote.pushSessionStatusUpdate({ ...createDefaultStatusData(), presenterScreen: 'ranking' });
  await expect.poll(() => session()?.statusData?.presenterScreen).toBe('ranking');
  leave();
  remote.leave();
  getLearningSessionSocket().disconnect();
  getMemberLearningSessionSocket().disconnect();
});

it('a session that only its code opens stays known to those in its room, begun or not', async () => {
  const { store } = await openStore({ as: 'learner' });
  await run(fetchAll());
  const listed = selectLiveSession(store.getState(), sampleId('session', 2)) ?? expect.fail();
  // Put into the store by hand and without a status, so it has not begun and the fetched list does
  // not bring it.
  store.dispatch(updateLiveSession({ ...listed, _id: 'by code', statusData: undefined }));
  const isKnown = () => !!selectLiveSession(store.getState(), 'by code');
  const leave = store.dispatch(joinRoom('by code'));
  await run(fetchLessonSessions());
  expect(isKnown()).toBe(true);
  leave();
  await run(fetchLessonSessions());
  expect(isKnown()).toBe(false);
  getLearningSessionSocket().disconnect();
});

it('the congratulation on a new level waits until the room is left', async () => {
  const { store } = await openStore({ as: 'learner' });
  await run(fetchAll());
  const isDue = () => canShowAvatarEvolutionPortal(store.getState());
  store.dispatch(startAction(UPDATE_USER_PROFILE, { points: 5000 }));
  await expect.poll(isDue).toBe(true);
  const leave = store.dispatch(joinRoom(sampleId('session', 2)));
  expect(isDue()).toBe(false);
  leave();
  // Leaving clears the room in the store at once, so this needs no poll.
  expect(isDue()).toBe(true);
  getLearningSessionSocket().disconnect();
});
