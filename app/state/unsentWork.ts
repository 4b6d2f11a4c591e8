import { now } from '@meridane/core/common/clock';
import { filterValues, mapValues } from '@meridane/core/common/collection';
import {
  CHANGE_OWNER_MEMBER_ID,
  CLEAR_PARENT_CONFIG,
  CREATE_USER,
  FACEBOOK_LOGIN,
  LOGIN,
  LOGOUT,
} from '@meridane/core/state/actionTypes';
import { ACCOUNT_REPLACED } from '@meridane/core/state/appActionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { getKeptAside, setKeptAside } from '@meridane/core/state/persistence';
import { REHYDRATE_STATE, type StoredState } from '@meridane/core/state/restore';
import type { RootState } from '@meridane/core/state/rootState';
import { mergeDiscussion } from './slices/joinComments';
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

type Records = Readonly<Record<string, unknown>>;

/** The slices with the collections changed that the work is made of. */
const changed = (
  state: RootState,
  work: StoredState,
  change: (kept: Records, current: Records) => Records,
): StoredState =>
  mapValues<object, object>({ ...work }, (fields, key) => {
    const slice: object = Reflect.get(state, key);
    const collections = Object.entries(fields).map(([name, kept]) => [
      name,
      change(kept, Reflect.get(slice, name)),
    ]);
    return { ...slice, ...Object.fromEntries(collections) };
  });

/** Gives work back: it comes before what has come since. */
function restore({ dispatch, getState }: StoreAccess, work: StoredState): void {
  const state = getState();
  const payload = changed(state, work, (kept, current) => ({ ...kept, ...current }));
  const kept = work.comment?.discussions ?? {};
  // One that was fetched meanwhile lacks the comments that wait.
  const fetched = mapValues(state.comment.discussions, (discussion, id) =>
    mergeDiscussion(kept[id], discussion),
  );
  const comment = { ...state.comment, discussions: { ...kept, ...fetched } };
  dispatch({ type: REHYDRATE_STATE, payload: { ...payload, comment } });
}

/** The same work as that of another account. Each kind of record names its author in another field. */
const signedBy = (userId: string, author: string, work: StoredState): StoredState =>
  JSON.parse(JSON.stringify(work).replaceAll(author, userId));

function giveBack(store: StoreAccess): void {
  const { userProfile } = store.getState();
  if (!userProfile.token) return;
  // What was made for no organisation goes along to the next one.
  for (const place of [`${userProfile._id}/`, placeOf(store.getState())]) {
    const { [place]: work, ...others } = getKeptAside();
    if (!work) continue;
    restore(store, work);
    setKeptAside(others);
  }
}

export const keepUnsentWork = afterReducers((on) => {
  on(LOGOUT, ({ logoutConfig }, _store, before) => {
    if (logoutConfig?.fromAuthError) return putAside(before, workOfUser(before));
    // Who leaves a phone leaves nothing on it.
    const { _id } = before.userProfile;
    if (_id) setKeptAside(filterValues(getKeptAside(), (_, place) => !place.startsWith(`${_id}/`)));
  });
  // The next organisation is still to be chosen, and nothing will tell then for which one this was made.
  on(CLEAR_PARENT_CONFIG, (_action, store, before) => {
    const work = workForOrganisation(before);
    putAside(before, work);
    store.dispatch({ type: REHYDRATE_STATE, payload: changed(before, work, () => ({})) });
  });
  on(CHANGE_OWNER_MEMBER_ID, (_action, store, before) => {
    putAside(before, workForOrganisation(before));
    giveBack(store);
  });
  on(ACCOUNT_REPLACED, ({ before }, store) => {
    const { _id: author } = before.userProfile;
    const { _id: userId } = store.getState().userProfile;
    if (author && userId) restore(store, signedBy(userId, author, workOfUser(before)));
  });
  on([resolve(LOGIN), resolve(CREATE_USER), resolve(FACEBOOK_LOGIN)], (_action, store) => giveBack(store));
});
