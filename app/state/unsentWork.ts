import { filterValues, mapValues } from '@meridane/core/common/collection';
import { entryOf } from '@meridane/core/common/unknown';
import type { Action } from '@meridane/core/state/actions';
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
import type { StoredState } from '@meridane/core/state/restore';
import { initialState, type RootState } from '@meridane/core/state/rootState';
import { ALL_QUEUES } from '@meridane/core/sync/queues';
import { isAction, type Middleware } from 'redux';
import { afterReducers, type StoreAccess } from './afterReducers';
import { combine, isEmpty, joined, restoring, workOf } from './localWork';
import { buildReducers } from './reducers';

// A session can end, or its organisation change, while work waits for a network. It is kept until its author is back.

/** Where work is kept that belongs to a user, and perhaps to an organisation. */
const placeOf = (userId: string, organisation?: string | null): string => `${userId}/${organisation ?? ''}`;

function putAside(place: string, work: StoredState): void {
  const kept = getKeptAside();
  if (!isEmpty(work)) setKeptAside({ ...kept, [place]: joined(kept[place] ?? {}, work) });
}

function putOrganisationAside(state: RootState): void {
  const { userProfile, appContextNatif } = state;
  if (userProfile._id) {
    putAside(placeOf(userProfile._id, appContextNatif._ownerMemberId), workOf('organisation', state));
  }
}

/** What was kept comes before what has come since. */
function restore({ dispatch, getState }: StoreAccess, work: StoredState): void {
  const state = getState();
  const all = combine(work, state, (kept, current) => ({ ...kept, ...current }));
  dispatch(restoring(state, all));
}

function giveBack(store: StoreAccess): void {
  const { userProfile, appContextNatif } = store.getState();
  const { _id, token } = userProfile;
  if (!_id || !token) return;
  // What came while no organisation was chosen knew nothing of what had just been put aside: that counts.
  for (const place of [placeOf(_id, appContextNatif._ownerMemberId), placeOf(_id)]) {
    const { [place]: work, ...others } = getKeptAside();
    if (!work) continue;
    restore(store, work);
    setKeptAside(others);
  }
}

/** The same work as that of another account. Each kind of record names its author in another field. */
const signedBy = (userId: string, author: string, work: StoredState): StoredState =>
  JSON.parse(JSON.stringify(work), (_, value) => (value === author ? userId : value));

const reduce = buildReducers();

/** Lets kept work take in an action as the slices do. */
function reduceWork(work: StoredState, action: Action): StoredState {
  const state = reduce(undefined, restoring(initialState, work));
  return combine(work, reduce(state, action), (_, current) => current);
}

export const LOGINS = [resolve(LOGIN), resolve(CREATE_USER), resolve(FACEBOOK_LOGIN)];

const followWork = afterReducers((on) => {
  on(LOGOUT, ({ logoutConfig }, _store, before) => {
    const { _id } = before.userProfile;
    if (!_id) return;
    if (logoutConfig?.fromAuthError) {
      putAside(placeOf(_id), workOf('user', before));
      putOrganisationAside(before);
    } else {
      // Who leaves a phone leaves nothing on it.
      setKeptAside(filterValues(getKeptAside(), (_, place) => !place.startsWith(placeOf(_id))));
    }
  });

  // The next organisation is still to be chosen, and nothing will tell then for which one this was made.
  on(CLEAR_PARENT_CONFIG, (_action, { dispatch }, before) => {
    putOrganisationAside(before);
    dispatch(
      restoring(
        before,
        combine(workOf('organisation', before), before, () => ({})),
      ),
    );
  });
  on(CHANGE_OWNER_MEMBER_ID, (_action, store, before) => {
    putOrganisationAside(before);
    giveBack(store);
  });
  // Answers to what was sent before the change still come, and what they confirm must not go out again.
  on(
    ALL_QUEUES.flatMap(({ confirmedBy }) => confirmedBy.map(resolve)),
    (action, _store, { userProfile: { _id } }) => {
      const isOwn = (place: string) => !!_id && place.startsWith(placeOf(_id));
      const kept = getKeptAside();
      if (!Object.keys(kept).some(isOwn)) return;
      const reduced = mapValues(kept, (work, place) => (isOwn(place) ? reduceWork(work, action) : work));
      setKeptAside(filterValues(reduced, (work) => !isEmpty(work)));
    },
  );

  on(LOGINS, (_action, store) => giveBack(store));
  on(ACCOUNT_REPLACED, ({ before }, store) => {
    const { _id: author } = before.userProfile;
    const { _id: userId } = store.getState().userProfile;
    if (!author || !userId) return;
    // The other account has a name and settings of its own.
    const { userProfile: _, ...work } = workOf('user', before);
    restore(store, signedBy(userId, author, joined(work, workOf('organisation', before))));
  });
});

/** Whose login an action is, if it is one. */
const loginOf = (action: unknown): unknown =>
  isAction(action) && LOGINS.some((type) => type === action.type)
    ? entryOf(entryOf(action, 'payload'), '_id')
    : undefined;

export const keepUnsentWork: Middleware<object, RootState> = (store) => (next) => {
  const follow = followWork(store)(next);
  return (action) => {
    const { userProfile, appContextNatif } = store.getState();
    const comer = loginOf(action);
    // Somebody else logs in: the session of the user before ends as if it had expired.
    if (comer && userProfile._id && comer !== userProfile._id) {
      const logoutConfig = { keepDesign: true, fromAuthError: true };
      store.dispatch({ type: LOGOUT, logoutConfig, _ownerMemberId: appContextNatif._ownerMemberId });
    }
    return follow(action);
  };
};
