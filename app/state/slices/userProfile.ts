/*
 * Keeps the signed-in user's profile and reconciles three sources: what the server answers, what
 * the user has changed but not yet sent (`unsent`), and what was confirmed while a fetch was under
 * way (`confirmedMeanwhile`). A change is queued into both the profile and `unsent`, then leaves
 * `unsent` when its send is confirmed or definitely refused. Answers from the server are laid
 * under the unsent changes, so these stay visible until they are settled.
 */
import { filterValues } from '@meridane/core/common/collection';
import { mergeDeep, replaceWith } from '@meridane/core/common/merge';
import { isDefiniteRefusal } from '@meridane/core/requests/refusals';
import {
  ACCEPT_TOS_VERSION,
  ADD_POINTS_FOR_CORRECT_ANSWER,
  ADD_POINTS_SUCCESS_LESSON,
  CREATE_USER,
  FACEBOOK_LOGIN,
  FETCH_USER_PROFILE,
  FINISH_REVISION_SESSION,
  LOGIN,
  QUEUE_PROFILE_CHANGE,
  UPDATE_EMAIL,
  UPDATE_MERGE_ACCOUNT_SEEN_DATA,
  UPDATE_TARGET_TIME,
  UPDATE_USER_PROFILE,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialUserProfile, type UserProfileState } from '@meridane/core/state/slices/userProfile';
import { changesIn, withChanges } from '@meridane/core/users/ownChanges';
import type { OwnProfile } from '@meridane/core/users/profile';
import { change, resetWithUser } from '../conventions';
import { isConfirmedSince, noteConfirmed, noteList } from '../queue';
import { sliceReducer } from '../sliceReducer';

const withPoints = (state: UserProfileState, points: number): UserProfileState => ({
  ...state,
  points: (state.points ?? 0) + points,
});

/**
 * Takes the key out instead of setting it to undefined, so the state holds no trace of the last
 * failure.
 */
const withoutError = ({ error: _error, ...state }: UserProfileState): UserProfileState => state;

/** A change made during the send waits for its own. */
const settle = (state: UserProfileState, sent: OwnProfile): UserProfileState =>
  change(state, { unsent: replaceWith(state.unsent, changesIn(state.unsent, sent)) });

export const userProfile = sliceReducer(initialUserProfile, (on) => {
  on([LOGIN, CREATE_USER, FACEBOOK_LOGIN], (state) => ({ ...withoutError(state), loading: true }));
  // The unsent changes go on last, or a login would show the server's older values over them.
  on([resolve(LOGIN), resolve(CREATE_USER)], (state, { payload }) => ({
    ...withChanges({ ...state, ...payload }, state.unsent),
    loading: false,
  }));
  on(resolve(FACEBOOK_LOGIN), (state, { payload }) => ({ ...state, ...payload }));
  on([reject(LOGIN), reject(CREATE_USER)], (state, { payload }) => ({
    ...state,
    loading: false,
    error: payload,
  }));
  on(FETCH_USER_PROFILE, (state, { opId }) => ({
    ...state,
    loading: true,
    confirmedMeanwhile: noteList(state.confirmedMeanwhile, opId),
  }));
  on(resolve(FETCH_USER_PROFILE), (state, { payload, opId }) => {
    // Picks from the present state the fields confirmed after this request began; the answer may
    // have been read before them.
    const newer = filterValues<unknown>({ ...state }, (_, name) =>
      isConfirmedSince(state.confirmedMeanwhile, name, opId),
    );
    // The order decides who wins: the answer over the old state, confirmed fields over the answer,
    // unsent changes over all. Points without a confirmation come from the answer.
    return { ...withChanges({ ...state, ...payload, ...newer }, state.unsent), loading: false };
  });
  on(reject(FETCH_USER_PROFILE), (state) => ({ ...state, loading: false, status: 'loading-error' }));

  on(UPDATE_USER_PROFILE, (state, { payload }) => ({ ...state, ...payload }));
  on(QUEUE_PROFILE_CHANGE, (state, { change: own }) => {
    // What was only shown must not come back over what the server says meanwhile.
    const changed = changesIn(own, state);
    // Only real differences are queued, and they go into the shown profile and `unsent` alike. A
    // change that alters nothing gives back the same state.
    return Object.keys(changed).length > 0
      ? { ...withChanges(state, changed), unsent: withChanges(state.unsent, changed) }
      : state;
  });
  // If alias `A` was sent and the user has since typed `B`, `B` stays in `unsent`. The names that
  // were sent are noted, so a fetch already under way cannot bring their old values back.
  on(resolve(UPDATE_USER_PROFILE), (state, { originalData }) => ({
    ...settle(state, originalData),
    confirmedMeanwhile: Object.keys(originalData).reduce(noteConfirmed, state.confirmedMeanwhile),
  }));
  // After a definite refusal the same change would be refused again, so it is dropped. After other
  // failures it stays in `unsent` for another try.
  on(reject(UPDATE_USER_PROFILE), (state, { payload, originalData }) =>
    isDefiniteRefusal(payload) ? settle(state, originalData) : state,
  );
  // Noted at the start of the request, without waiting for its answer: a fetch begun earlier may
  // still bring version 2 after 3 was accepted.
  on(ACCEPT_TOS_VERSION, (state, { payload }) => ({
    ...state,
    acceptedTosVersion: payload.tosVersion,
    confirmedMeanwhile: noteConfirmed(state.confirmedMeanwhile, 'acceptedTosVersion'),
  }));
  on(UPDATE_MERGE_ACCOUNT_SEEN_DATA, (state, { payload: { seen, ownerMemberId } }) =>
    state.accountsMerge?.length
      ? {
          ...state,
          accountsMerge: state.accountsMerge.map((merge) =>
            merge._ownerId === ownerMemberId ? { ...merge, seen } : merge,
          ),
        }
      : state,
  );
  on(UPDATE_EMAIL, (state, { email }) => ({ ...withoutError(state), email }));
  on(UPDATE_TARGET_TIME, (state, { newTime }) => ({ ...state, nextTimeTarget: newTime }));

  on([ADD_POINTS_FOR_CORRECT_ANSWER, ADD_POINTS_SUCCESS_LESSON], (state, { points }) =>
    withPoints(state, points),
  );
  on(FINISH_REVISION_SESSION, (state, { pointsWon }) => withPoints(state, pointsWon));

  // Merging over the initial profile fills in what the stored one lacks. The notes are cleared
  // because they refer to requests from before the restart, while `unsent` is kept, as those
  // changes still have to go out.
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.userProfile
      ? {
          ...withChanges(
            mergeDeep(initialUserProfile, payload.userProfile),
            payload.userProfile.unsent ?? {},
          ),
          loading: false,
          confirmedMeanwhile: undefined,
        }
      : state,
  );
  resetWithUser(on, initialUserProfile);
});
