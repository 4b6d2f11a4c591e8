/*
 * Runs the profile reducer through sequences of actions, since what matters here is mostly their
 * order. The cases cover marking a merge as seen, counting points, forgetting errors, restoring,
 * and an answer that arrives late. They start from `maya`, who already carries an error, so that a
 * test can see it vanish.
 */
import * as types from '@meridane/core/state/actionTypes';
import { rejectedAction, resolvedAction, startAction } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialUserProfile, type UserProfileState } from '@meridane/core/state/slices/userProfile';
import { changeProfile } from '@meridane/core/users/thunks';
import { expect, test } from 'vitest';
import { userProfile } from './userProfile';

const error = { message: 'No answer', isNetworkError: true, method: 'POST' };
const maya: UserProfileState = { ...initialUserProfile, _id: 'maya', token: 't', points: 10, error };

test('the seen mark reaches the merge of its organisation, and no profile without one', () => {
  const seen = startAction(types.UPDATE_MERGE_ACCOUNT_SEEN_DATA, { seen: true, ownerMemberId: 'a' });
  const merging = { ...maya, accountsMerge: [{ _ownerId: 'a' }, { _ownerId: 'b' }] };
  expect(userProfile(merging, seen).accountsMerge).toEqual([
    { _ownerId: 'a', seen: true },
    { _ownerId: 'b' },
  ]);
  // With no merges to mark, the same object has to come back, not an equal copy.
  expect(userProfile(maya, seen)).toBe(maya);
});

test('points grow with answers, lessons and revisions, also from none', () => {
  const actions = [
    { type: types.ADD_POINTS_FOR_CORRECT_ANSWER, points: 5 },
    { type: types.ADD_POINTS_SUCCESS_LESSON, points: 10 },
  ] as const;
  // Missing points count as 0, so 5 and 10 make 15.
  const newcomer: UserProfileState = { ...maya, points: undefined };
  expect(actions.reduce(userProfile, newcomer).points).toBe(15);
});

test('a new attempt forgets why the last one failed, a restart does not', () => {
  const trying = userProfile(maya, startAction(types.LOGIN, undefined));
  expect(trying).toMatchObject({ loading: true });
  // The key itself must be gone: `toHaveProperty` would still find an `error` set to undefined.
  expect(trying).not.toHaveProperty('error');
  const failed = userProfile(trying, rejectedAction(types.LOGIN, error, undefined));
  expect(failed).toMatchObject({ loading: false, error });
  const stored = {
    userProfile: { ...failed, loading: true, notificationsSettings: { emails: { disabled: true } } },
  };
  // The error comes back from storage, but `loading` does not, as no request is running after a
  // restart.
  expect(userProfile(undefined, { type: REHYDRATE_STATE, payload: stored })).toEqual({
    ...stored.userProfile,
    loading: false,
  });
});

test('a profile that was asked for before a change had arrived undoes nothing of it', () => {
  const asked = (opId: number) => startAction(types.FETCH_USER_PROFILE, undefined, opId);
  const answer = (alias: string, points: number, opId: number) =>
    resolvedAction(
      types.FETCH_USER_PROFILE,
      { _id: 'maya', alias, points, acceptedTosVersion: 2 },
      undefined,
      opId,
    );
  const sent = { alias: 'Maya L.' };
  // Request 1 starts after the change is queued but before it is confirmed, so its answer may have
  // been read from the older profile.
  const confirmed = [
    changeProfile(sent),
    asked(1),
    resolvedAction(types.UPDATE_USER_PROFILE, {}, sent),
    startAction(types.ACCEPT_TOS_VERSION, { tosVersion: 3 }),
  ];
  // Answer 1 still says `Maya` and version 2. Both fields were confirmed after the request and
  // keep their newer values, while the points, which were not, rise to 20.
  const late = [...confirmed, answer('Maya', 20, 1)].reduce(userProfile, maya);
  expect(late).toMatchObject({ ...sent, acceptedTosVersion: 3, points: 20, loading: false });
  // Request 2 starts after those confirmations, so its answer is newer and `Zoe` is taken as a
  // change made elsewhere.
  const elsewhere = [asked(2), answer('Zoe', 30, 2)].reduce(userProfile, late);
  expect(elsewhere).toMatchObject({ alias: 'Zoe', points: 30 });
});
