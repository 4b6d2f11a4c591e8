import { now } from '@meridane/core/common/clock';
import { filterValues } from '@meridane/core/common/collection';
import {
  CHANGE_OWNER_MEMBER_ID,
  CREATE_USER,
  FACEBOOK_LOGIN,
  LOGIN,
  LOGOUT,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { getKeptAside, setKeptAside } from '@meridane/core/state/persistence';
import { REHYDRATE_STATE, type StoredState } from '@meridane/core/state/restore';
import type { RootState } from '@meridane/core/state/rootState';
import { closed } from './slices/userActivity';
import { afterReducers, type StoreAccess } from './sql/afterReducers';

// A session can end, or its organisation change, while work waits for a network. It is kept until its author is back.

/** What exists on this device only and goes with a change of organisation. */
const workForOrganisation = ({
  lessonsActive: { lessonsActiveTemp, lessonsActiveArchiveTemp },
  battles: { battles, tempBattles, battleActiveLessonUpdates },
  tipsActive: { tipsActive },
  tipsMetrics: { actions },
  badges: { badgesToMarkAsRead },
}: RootState): StoredState => ({
  lessonsActive: { lessonsActiveTemp, lessonsActiveArchiveTemp },
  battles: {
    // One that the server has meanwhile stands there with the sides as they were played; here, as they were at first.
    tempBattles: filterValues(tempBattles, ({ clientId }) => !battles[clientId]),
    battleActiveLessonUpdates,
  },
  tipsActive: { tipsActive },
  tipsMetrics: { actions: filterValues(actions, ({ length }) => length > 0) },
  badges: { badgesToMarkAsRead },
});

/** All that exists on this device only. */
const workOfUser = (state: RootState): StoredState => ({
  ...workForOrganisation(state),
  memberTips: {
    tempTips: state.memberTips.tempTips,
    uploads: state.memberTips.uploads,
    frames: state.memberTips.frames,
  },
  // What is being counted ends with the session.
  userActivity: { userActivities: closed(state.userActivity.userActivities, now()) },
  comment: {
    discussions: filterValues(
      state.comment.discussions,
      ({ temp, toCreate, comments }) => !!temp || !!toCreate || !!comments?.some((each) => each.toCreate),
    ),
  },
  lessonsShare: state.lessonsShare,
  lessonsSuggestion: state.lessonsSuggestion,
  revisions: { revisions: filterValues(state.revisions.revisions, ({ endTimeStamp }) => !!endTimeStamp) },
});

const isEmpty = (work: StoredState): boolean =>
  Object.values(work).every((slice) =>
    Object.values(slice).every((records) => Object.keys(records).length === 0),
  );

const placeOf = ({ userProfile, appContextNatif }: RootState): string =>
  `${userProfile._id}/${appContextNatif._ownerMemberId ?? ''}`;

function putAside(state: RootState, work: StoredState): void {
  if (state.userProfile._id && !isEmpty(work)) setKeptAside({ ...getKeptAside(), [placeOf(state)]: work });
}

/** Puts the kept records before those that the slice has by now. */
function addTo<S extends object>(slice: S, kept: object): S {
  const fields = Object.entries(kept).map(([name, records]) => [
    name,
    { ...records, ...Reflect.get(slice, name) },
  ]);
  return { ...slice, ...Object.fromEntries(fields) };
}

function giveBack({ dispatch, getState }: StoreAccess): void {
  const state = getState();
  const { [placeOf(state)]: work, ...others } = getKeptAside();
  if (!work || !state.userProfile.token) return;
  const slices = Object.entries(work).map(([key, kept]) => [key, addTo(Reflect.get(state, key), kept)]);
  dispatch({ type: REHYDRATE_STATE, payload: Object.fromEntries(slices) });
  setKeptAside(others);
}

export const keepUnsentWork = afterReducers((on) => {
  on(LOGOUT, ({ logoutConfig }, _store, before) => {
    if (logoutConfig?.fromAuthError) return putAside(before, workOfUser(before));
    // Who leaves a phone leaves nothing on it.
    const { _id } = before.userProfile;
    if (_id) setKeptAside(filterValues(getKeptAside(), (_, place) => !place.startsWith(`${_id}/`)));
  });
  on(CHANGE_OWNER_MEMBER_ID, (_action, store, before) => {
    putAside(before, workForOrganisation(before));
    giveBack(store);
  });
  on([resolve(LOGIN), resolve(CREATE_USER), resolve(FACEBOOK_LOGIN)], (_action, store) => giveBack(store));
});
