/*
 * Runs a store against a test learning server and checks what a change of organisation does to the
 * user's place, to the requests and to the work that waits to be sent. `open` sets the scene: an
 * account with two configurations, and helpers that switch organisation, start a lesson or change
 * the memberships the server knows of. In the sync tests work is made under one organisation, the
 * view moves to another and the server is disturbed. `syncTempData` is run by hand or `leave`
 * sends the work, and the waiting items and notifications are counted.
 */
import { runsOf } from '@meridane/server/routes/activeLessons';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { fetchConfig } from '../design/thunks';
import { createComment, fetchDiscussionsForLesson } from '../discussions/thunks';
import { createLessonToShare } from '../lessons/thunks';
import { finishLesson, startLesson } from '../progress/run';
import { REHYDRATE_STATE } from '../state/restore';
import { countWaiting } from '../sync/queues';
import { syncTempData } from '../sync/synchronisation';
import { fetchUserTracks } from '../tracks/thunks';
import { logout } from './actionsLogout';
import { leave } from './leaving';
import { changeParentMember } from './parentMember';

/**
 * Method and path, with `*` in place of an id. The same string can serve `server.disturb` and
 * `server.received`, as this one does.
 */
const RUN = 'POST /user/active-lessons';
const SHARE = 'POST /user/lessons/*/share/*';
const DISCUSSION = 'GET /users/comments/discussions/*';
const COMMENT = 'POST /users/comments/discussions/*/comment';
const CONFIG = 'GET /users/me/config';

/** Somebody who has left the edition's organisation for the other one. */
async function open() {
  const app = await openStore({ as: 'two organisations' });
  const { store, server } = app;
  // `allConfigs` is read below, so the configurations have to be fetched first.
  await run(fetchConfig());
  const account = [...server.state.accounts.values()].find(
    ({ configurations }) => configurations?.length === 2,
  );
  // Kept apart, because `belongTo` overwrites the account's own list. Filtering the full one lets
  // a later call bring back a membership that an earlier call took away.
  const all = account?.configurations;
  const [edition, other] = store.getState().appContext.allConfigs ?? [];
  return {
    ...app,
    edition,
    other,
    // Changes the account on the server only; the store learns of it with the next `fetchConfig`.
    belongTo: (...ids: readonly string[]) =>
      Object.assign(account ?? {}, {
        configurations: all?.filter(({ _memberId }) => ids.includes(_memberId)),
      }),
    workFor: (config: typeof edition) => store.dispatch(changeParentMember(config)),
    begin: () => {
      const [{ _id }] = server.state.content.lessons;
      store.dispatch(startLesson(store.getState().userProfile, { _id }));
    },
    // Where the user stands according to both slices, in the order of `placeOf`. A switch that
    // reached only one of them would show here.
    place: () => {
      const { appContext, appContextNatif } = store.getState();
      const { selectedConfigId, selectedDesign } = appContext;
      return [appContextNatif._ownerMemberId, selectedConfigId, selectedDesign];
    },
  };
}

/**
 * The member id comes twice because `selectedConfigId` holds the organisation's id, while the
 * design is known by the configuration's own `_id`.
 */
const placeOf = ({ _id, _memberId }: { readonly _id: string; readonly _memberId: string }) => [
  _memberId,
  _memberId,
  _id,
];

test('a user stays in the chosen organisation with all that the device holds, until the logout', async () => {
  const { store, server, edition, other, workFor, place, restart, logIn } = await open();
  workFor(other);
  await run(fetchUserTracks());
  const { tracks } = store.getState().tracks;
  expect(tracks).not.toEqual({});
  await restart();
  expect(place()).toEqual(placeOf(other));
  // Choosing the same organisation again returns before `CHANGE_OWNER_MEMBER_ID`, so the tracks
  // must survive it.
  workFor(other);
  expect(store.getState().tracks.tracks).toEqual(tracks);
  // A single refusal. Its rejection is swallowed below, since only the place matters: a failed
  // reading must not move the user.
  server.disturb(CONFIG, { kind: 'refuse', status: 500, answer: {} }, 1);
  await run(fetchConfig()).catch(() => undefined);
  expect(place()).toEqual(placeOf(other));

  store.dispatch(logout());
  // Only the organisation is compared right after the logout; the configuration and the design are
  // compared once they have been fetched again.
  expect(place()[0]).toBe(edition._memberId);
  await logIn('two organisations');
  await run(fetchConfig());
  expect(place()).toEqual(placeOf(edition));
});

test('who no longer belongs to the chosen organisation goes where the server says, and is told so once', async () => {
  const { store, edition, other, workFor, place, belongTo, logIn } = await open();
  const told = () => store.getState().notificationSystem.notifications.map(({ title }) => title);
  workFor(other);
  belongTo(edition._memberId);
  await run(fetchConfig());
  expect(place()).toEqual(placeOf(edition));
  // This second reading finds the user already moved, so the list below must still hold one title
  // and not two.
  await run(fetchConfig());
  expect(told()).toEqual([expect.stringContaining('Greenhollow Nurseries')]);

  // Whoever logs in begins in the edition's organisation, and may never have belonged to it.
  store.dispatch(logout());
  belongTo(other._memberId);
  await logIn('two organisations');
  await run(fetchConfig());
  expect(place()).toEqual(placeOf(other));
  expect(told()).toEqual([]);
});

test('the requests of whoever comes after a session that has expired name no organisation of the user before', async () => {
  // With an organisation named by the edition, `contextOf` would never get as far as the chosen
  // one, and a choice left behind would go unseen.
  const config = { _ownerMemberId: '', appFlavour: 'kavrimo-training' };
  const { store, server, logIn } = await openStore({ as: 'two organisations', config });
  await run(fetchConfig());
  const [, other] = store.getState().appContext.allConfigs ?? [];
  store.dispatch(changeParentMember(other));
  // The server forgets the token, so the session ends by a 401 and not by a `logout` that the test
  // dispatches.
  server.state.sessions.clear();
  await expect(run(fetchConfig())).rejects.toMatchObject({ status: 401 });
  await logIn('learner');
  // Two logins were received: that of `openStore` and that of the learner. The second is the one
  // that could still carry `other`.
  const named = server.received('POST /login').map(({ headers }) => headers['x-kavrimo-owner-member-id']);
  expect(named).toEqual([undefined, undefined]);
});

test('work for one organisation is sent while another is in view', async () => {
  const { store, server, other, workFor, begin } = await open();
  // Started before the switch, so the run belongs to the edition's organisation when it is sent.
  begin();
  workFor(other);
  await run(syncTempData());
  expect(server.received(RUN)).toHaveLength(1);
  expect(countWaiting(store.getState())).toBe(0);
});

test('a comment that may have arrived before goes out, though its author changes organisations meanwhile', async () => {
  const { store, server, other, workFor } = await open();
  const [discussion] = server.state.content.discussions;
  await run(fetchDiscussionsForLesson(discussion._lessonId));
  store.dispatch(createComment(store.getState().userProfile._id, discussion, 'Anyone?'));
  // The first sending is lost, which leaves the app unable to tell whether the comment arrived.
  server.disturb(COMMENT, { kind: 'lose', when: 'before' }, 1);
  await run(syncTempData());
  let answer = () => {};
  // Holds back the answer about the discussion until `answer` is called. A promise runs its
  // function at once, so `answer` is already the real one when it is needed.
  const until = new Promise<void>((resolve) => {
    answer = resolve;
  });
  server.disturb(DISCUSSION, { kind: 'delay', until }, 1);
  const sending = run(syncTempData());
  // Waits until the second sync has asked for the discussion, so that the switch falls in the
  // middle of the sending and not before it.
  await expect.poll(() => server.received(DISCUSSION)).toHaveLength(1);
  workFor(other);
  answer();
  await sending;
  expect(countWaiting(store.getState())).toBe(0);
});

test('what an organisation refuses is dropped once its author has left it, and holds up no logout', async () => {
  const { store, server, edition, other, workFor, begin, belongTo } = await open();
  const told = () => store.getState().notificationSystem.notifications.length;
  const share = () => {
    const [{ _id }] = server.state.content.lessons;
    store.dispatch(createLessonToShare(_id, _id));
  };
  workFor(other);
  begin();
  share();
  workFor(edition);
  // No count is given, so both routes go on refusing through the later syncs of this test.
  for (const path of [RUN, SHARE] as const) server.disturb(path, { kind: 'refuse', status: 403, answer: {} });
  await run(syncTempData());
  // The user still belongs to the other organisation, so the refused run and share both wait on
  // and nothing is told.
  expect([countWaiting(store.getState()), told()]).toEqual([2, 0]);

  belongTo(edition._memberId);
  // What was made for another organisation stays, whatever becomes of it.
  share();
  await run(syncTempData());
  // The run and the share for the organisation left are gone, with one notification for both. The
  // one that waits is the share just made for the edition's organisation.
  expect([countWaiting(store.getState()), told()]).toEqual([1, 1]);
  begin();
  await run(syncTempData());
  // The new run is refused as well, but its organisation has not been left: 1 + 1 items wait, and
  // no second notification comes.
  expect([countWaiting(store.getState()), told()]).toEqual([2, 1]);
  store.dispatch(leave());
  await expect.poll(() => store.getState().appContextNatif.leaving).toBe('asking');
});

test.each([
  ['', false],
  [' by an earlier version', true],
])(
  'who goes on with a lesson that was sent%s for an organisation left since loses nothing by a refusal',
  async (_, isStored) => {
    const { store, server, edition, other, workFor, begin, belongTo } = await open();
    workFor(other);
    begin();
    workFor(edition);
    // Read while the run still waits, because the second case puts this record back after the
    // sync.
    const { organisationsOfWork } = store.getState().appContext;
    await run(syncTempData());
    const appContext = { ...store.getState().appContext, organisationsOfWork };
    if (isStored) store.dispatch({ type: REHYDRATE_STATE, payload: { appContext } });
    belongTo(edition._memberId);
    const [lessonActive] = Object.values(store.getState().lessonsActive.lessonsActive);
    store.dispatch(finishLesson({ lessonActive }));
    // Refuses once, so the next sync can show whether the finished lesson was kept.
    server.disturb('PUT /user/active-lessons/*/', { kind: 'refuse', status: 404, answer: {} }, 1);
    await run(syncTempData());
    expect(countWaiting(store.getState())).toBe(1);
    await run(syncTempData());
    expect([...runsOf(server.state).values()].at(-1)).toMatchObject({ achieved: 100 });
  },
);

test('what was dropped while a logout sent it is told after the logout, and not to the next user', async () => {
  const { store, server, edition, other, workFor, begin, belongTo, logIn } = await open();
  const told = () => store.getState().notificationSystem.notifications.length;
  workFor(other);
  begin();
  workFor(edition);
  belongTo(edition._memberId);
  server.disturb(RUN, { kind: 'refuse', status: 403, answer: {} });
  store.dispatch(leave());
  // `leave` sends the work by itself and then logs out, so the end of the token is the sign that
  // both are over.
  await expect.poll(() => store.getState().userProfile.token).toBeFalsy();
  expect(told()).toBe(1);
  await logIn('learner');
  expect(told()).toBe(0);
});
