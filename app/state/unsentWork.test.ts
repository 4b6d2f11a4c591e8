/*
 * Drives a store with keepUnsentWork through logins, expiries, logouts and changes of
 * organisation, and checks what is then in the state and what is kept aside. work() fills the
 * slices, workOf() reduces them to a summary, and NOTHING and ALL are the summaries to compare it
 * with. The clock and the work kept aside live outside the store, so they are put back after each
 * test.
 */
import { startUserActivity } from '@meridane/core/activity/thunks';
import { setClock } from '@meridane/core/common/clock';
import { writeMessage } from '@meridane/core/discussions/actions';
import { writeSuggestion } from '@meridane/core/lessons/actions';
import { createLessonToShare } from '@meridane/core/lessons/thunks';
import { startLesson } from '@meridane/core/progress/run';
import { changeParentMember } from '@meridane/core/session/parentMember';
import {
  ADD_MOOD_TO_TIPS,
  CREATE_BATTLE,
  INIT_APP_VERSION,
  LOGIN,
  LOGOUT,
  SEND_UPDATE_BATTLE,
} from '@meridane/core/state/actionTypes';
import { ACCOUNT_REPLACED } from '@meridane/core/state/appActionTypes';
import { resolvedAction } from '@meridane/core/state/lifecycle';
import { getKeptAside, setKeptAside } from '@meridane/core/state/persistence';
import type { RootState } from '@meridane/core/state/rootState';
import { createNewTip } from '@meridane/core/tips/factories';
import { createLocalTip, createTipsFileUpload } from '@meridane/core/tips/localThunks';
import { addTipsMetricsAction } from '@meridane/core/tips/thunks';
import { markBadgeAsRead } from '@meridane/core/users/badgeThunks';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { configureStore } from './configureStore';
import { buildReducers } from './reducers';
import { keepUnsentWork } from './unsentWork';

let store: ReturnType<ReturnType<typeof configureStore>>;
/**
 * The token is needed: giveBack restores nothing for a profile that has an _id but no token.
 */
const logIn = (_id: string) => store.dispatch(resolvedAction(LOGIN, { _id, token: `${_id}’s` }, undefined));
const workFor = (_memberId: string) => store.dispatch(changeParentMember({ _memberId }));
/**
 * fromAuthError is what makes a LOGOUT an expiry: the work is put aside instead of dropped.
 */
const expire = () => store.dispatch({ type: LOGOUT, logoutConfig: { fromAuthError: true } });

/** A lesson begun and shared, a message and a question half written, a draft with its clip, and time that is still being counted. */
function work() {
  // The activity starts at 1000 and the clock then moves to 91_000, so closing it gives 90_000,
  // the time in ALL.
  setClock(() => 1000);
  const draft = createNewTip();
  store.dispatch(startLesson({ _id: 'zoe' }, { _id: 'lesson' }));
  store.dispatch(createLessonToShare('lesson', 'tom'));
  store.dispatch(writeMessage('lesson', { text: 'Half' }));
  store.dispatch(writeSuggestion({ title: 'Why' }));
  store.dispatch(createLocalTip(draft));
  store.dispatch(createTipsFileUpload({ filePath: '/clip', tipCid: draft.cid, uploadType: 'video-asset' }));
  store.dispatch(startUserActivity('lesson', 'learn'));
  setClock(() => 91_000);
}
/**
 * An activity that still goes on has no duration, so it shows in times as undefined. That tells it
 * from a closed one, and from no activity at all.
 */
const workOf = ({
  comment,
  lessonsActive,
  lessonsShare,
  lessonsSuggestion,
  memberTips,
  userActivity,
}: RootState) => ({
  lessons: Object.keys(lessonsActive.lessonsActiveTemp),
  shares: Object.values(lessonsShare.lessonsSharedTemp).map(({ _userId }) => _userId),
  texts: [comment.begunMessages.lesson?.text, lessonsSuggestion.begunQuestion.title],
  drafts: Object.keys(memberTips.tempTips).length,
  uploads: Object.keys(memberTips.uploads),
  times: Object.values(userActivity.userActivities).map(({ duration }) => duration),
});
const NOTHING = { lessons: [], shares: [], texts: [undefined, undefined], drafts: 0, uploads: [], times: [] };
const ALL = {
  lessons: ['lesson'],
  shares: ['tom'],
  texts: ['Half', 'Why'],
  drafts: 1,
  uploads: ['/clip'],
  times: [90_000],
};

beforeEach(() => {
  store = configureStore([keepUnsentWork])(buildReducers());
  logIn('zoe');
});
afterEach(() => {
  setClock();
  setKeptAside({});
});

it('gives a user back what waited when the session expired, whoever used the phone meanwhile', () => {
  work();
  expire();
  expect(workOf(store.getState())).toEqual(NOTHING);
  // Tom leaves once on purpose and once by expiry. The first removes only places that start with
  // his own id, the second finds no work and writes nothing, so neither touches what waits for
  // zoe.
  for (const leave of [() => store.dispatch({ type: LOGOUT }), expire]) {
    logIn('tom');
    expect(workOf(store.getState())).toEqual(NOTHING);
    leave();
  }
  logIn('zoe');
  expect(workOf(store.getState())).toEqual(ALL);
  // What was given back is removed from its place, or the next login would restore it a second
  // time.
  expect(getKeptAside()).toEqual({});
});

it('puts the work aside when somebody else logs in over its author', () => {
  workFor('one');
  work();
  // The same user logging in again is no change of user: no LOGOUT is dispatched, and the activity
  // stays open with its duration undefined.
  logIn('zoe');
  expect(workOf(store.getState())).toEqual({ ...ALL, times: [undefined] });
  // The middleware dispatches an expiry for zoe before it passes on tom’s login, so her work is
  // put aside while the state still holds it.
  logIn('tom');
  expect(workOf(store.getState())).toEqual(NOTHING);
  expect(store.getState().userProfile).toMatchObject({ _id: 'tom', token: 'tom’s' });
  logIn('zoe');
  expect(workOf(store.getState())).toEqual(ALL);
});

it('signs the work of a merged account anew, but leaves its addresses alone', () => {
  // The id stands in _creatorId as the whole value and in the address as a part of it. Only values
  // equal to the author’s id are replaced.
  const tip = { cid: 'tip', _creatorId: 'zoe', notion: { content: 'https://files.example/zoe/clip.mp4' } };
  store.dispatch(createLocalTip(tip));
  const before = store.getState();
  // A logout on purpose keeps nothing, so the tip can come back only from the state taken before
  // it.
  store.dispatch({ type: LOGOUT });
  logIn('tom');
  store.dispatch({ type: ACCOUNT_REPLACED, before });
  expect(store.getState().memberTips.tempTips.tip).toMatchObject({ ...tip, _creatorId: 'tom' });
});

it('leaves out a battle that the server has, with the moves that it knows of', () => {
  const battle = { clientId: 'battle', _lessonId: 'lesson', users: [] };
  const side = { _lessonId: 'lesson', type: 'battle' as const, battleId: 'battle' };
  store.dispatch({ type: CREATE_BATTLE, battle, timestamp: 1 });
  // The server’s answer covers the battle and its moves, so no work is left and the expiry writes
  // no place at all.
  store.dispatch(resolvedAction(SEND_UPDATE_BATTLE, battle, side));
  expire();
  expect(getKeptAside()).toEqual({});
});

it('does not bring a battle back as it began when its moves were confirmed after the organisation was left', () => {
  const battle = { clientId: 'battle', _lessonId: 'lesson', users: [] };
  const side = { _lessonId: 'lesson', type: 'battle' as const, battleId: 'battle' };
  workFor('one');
  store.dispatch({ type: CREATE_BATTLE, battle, timestamp: 1 });
  workFor('two');
  // The answer arrives while the state is that of the other organisation. Going back to the first
  // must not bring up the battle from before it.
  store.dispatch(resolvedAction(SEND_UPDATE_BATTLE, battle, side));
  workFor('one');
  expect(store.getState().battles.tempBattles).toEqual({});
});

it('keeps nothing of a user who logs out', () => {
  work();
  // This place has the older form with an organisation at its end. It starts with zoe/ as well, so
  // the logout must remove it too.
  setKeptAside({ 'zoe/one': { badges: { badgesToMarkAsRead: { badge: 'badge' } } } });
  store.dispatch({ type: LOGOUT });
  expect(getKeptAside()).toEqual({});
  logIn('zoe');
  expect(workOf(store.getState())).toEqual(NOTHING);
});

it('lets all that waits go along into another organisation', () => {
  workFor('one');
  work();
  workFor('two');
  // A change of organisation does not end the session, so the time is still being counted and has
  // no duration yet.
  expect(workOf(store.getState())).toEqual({ ...ALL, times: [undefined] });
  store.dispatch(startLesson({ _id: 'zoe' }, { _id: 'other' }));
  workFor('one');
  // The lesson begun in the second organisation joins the one brought along from the first.
  expect(workOf(store.getState()).lessons).toEqual(['lesson', 'other']);
});

it('gives back what an earlier version has kept for another organisation', () => {
  setKeptAside({ 'zoe/one': { badges: { badgesToMarkAsRead: { badge: 'badge' } } } });
  // No login happens here: zoe is in the state since beforeEach, and the start of the app alone
  // has to trigger the giving back.
  store.dispatch({ type: INIT_APP_VERSION, appVersion: '12' });
  expect(store.getState().badges.badgesToMarkAsRead).toEqual({ badge: 'badge' });
  expect(getKeptAside()).toEqual({});
});

it('sends nothing again that was confirmed after the organisation was left', () => {
  const mood = { type: 'ADD_MOOD', moodType: 'like', tipsId: 'tip' } as const;
  workFor('one');
  store.dispatch(addTipsMetricsAction(mood));
  store.dispatch(markBadgeAsRead('badge'));
  workFor('two');
  // Only the mood is confirmed, while the second organisation is shown. The badge is not, and its
  // return shows that unsent work still comes along.
  store.dispatch(resolvedAction(ADD_MOOD_TO_TIPS, {}, mood));
  workFor('one');
  const { tipsMetrics, badges } = store.getState();
  expect(tipsMetrics.actions).toEqual({});
  expect(badges.badgesToMarkAsRead).toEqual({ badge: 'badge' });
});
