import { without } from '@meridane/core/common/collection';
import { entryOf } from '@meridane/core/common/unknown';
import { CHANGE_OWNER_MEMBER_ID, INIT_APP_VERSION, LOGOUT } from '@meridane/core/state/actionTypes';
import { ACCOUNT_REPLACED } from '@meridane/core/state/appActionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { getKeptAside, setKeptAside } from '@meridane/core/state/persistence';
import { REHYDRATE_STATE, type StoredState } from '@meridane/core/state/restore';
import type { RootState } from '@meridane/core/state/rootState';
import { ALL_QUEUES } from '@meridane/core/sync/queues';
import { forgetOrganisations } from '@meridane/core/sync/sending';
import { isAction, type Middleware } from 'redux';
import { afterReducers, type StoreAccess } from './afterReducers';
import { LOGINS } from './conventions';
import { combine, isEmpty, restoring, workOf } from './localWork';

// Work waits for a network, whatever organisation its author looks at meanwhile. When the session ends by itself, it is
// kept until its author is back.

/** Where a user's work is kept. */
const placeOf = (userId: string): string => `${userId}/`;

/** An earlier version of the app had a place for each organisation, too, whose id came last. */
const placesOf = (userId: string): readonly string[] =>
  Object.keys(getKeptAside()).filter((place) => place.startsWith(placeOf(userId)));

const restore = ({ dispatch, getState }: StoreAccess, work: StoredState): void =>
  void dispatch(restoring(getState(), combine(work, getState())));

function giveBack(store: StoreAccess): void {
  const { _id, token } = store.getState().userProfile;
  const places = _id && token ? placesOf(_id) : [];
  if (places.length === 0) return;
  const kept = getKeptAside();
  for (const place of places) restore(store, kept[place]);
  setKeptAside(without(kept, places));
}

/** The same work as that of another account. Each kind of record names its author in another field. */
const signedBy = (userId: string, author: string, work: StoredState): StoredState =>
  JSON.parse(JSON.stringify(work), (_, value) => (value === author ? userId : value));

const OF_ORGANISATION = ALL_QUEUES.filter(({ keptFor }) => keptFor === 'organisation');

const CONFIRMATIONS = ALL_QUEUES.flatMap(({ confirmedBy }) => confirmedBy).map(resolve);

const followWork = afterReducers((on) => {
  on(LOGOUT, ({ logoutConfig }, _store, before) => {
    const { _id } = before.userProfile;
    if (!_id) return;
    // Who leaves a phone leaves nothing on it.
    if (!logoutConfig?.fromAuthError) return setKeptAside(without(getKeptAside(), placesOf(_id)));
    const work = workOf(before);
    if (!isEmpty(work)) setKeptAside({ ...getKeptAside(), [placeOf(_id)]: work });
  });
  on(CHANGE_OWNER_MEMBER_ID, (_action, { dispatch, getState }, before) => {
    if (before.userProfile._id) dispatch(restoring(getState(), workOf(before, OF_ORGANISATION)));
  });
  on([...LOGINS, INIT_APP_VERSION], (_action, store) => giveBack(store));
  on([REHYDRATE_STATE, ...CONFIRMATIONS], (_action, { dispatch }) => dispatch(forgetOrganisations()));
  on(ACCOUNT_REPLACED, ({ before }, store) => {
    const { _id: author } = before.userProfile;
    const { _id: userId } = store.getState().userProfile;
    if (!author || !userId) return;
    // The other account has a name and settings of its own.
    const { userProfile: _, ...work } = workOf(before);
    restore(store, signedBy(userId, author, work));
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
    const { userProfile } = store.getState();
    const comer = loginOf(action);
    // Somebody else logs in: the session of the user before ends as if it had expired.
    if (comer && userProfile._id && comer !== userProfile._id) {
      store.dispatch({ type: LOGOUT, logoutConfig: { keepDesign: true, fromAuthError: true } });
    }
    return follow(action);
  };
};
