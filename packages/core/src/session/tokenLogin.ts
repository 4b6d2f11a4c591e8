import { concat, concatMap, defer, ignoreElements, type Observable, of, takeUntil, timer } from 'rxjs';
import { now } from '../common/clock';
import { getMergeTokenValue } from '../context/selectors';
import { LOGIN } from '../state/actionTypes';
import { ACCOUNT_REPLACED } from '../state/appActionTypes';
import { resolvedAction } from '../state/lifecycle';
import type { Thunk } from '../state/store';
import { fetchAll } from '../sync/fetchAll';
import { sendAllNow } from '../sync/synchronisation';
import { removeMergeToken } from './actions';
import { logout } from './actionsLogout';
import { closeSession } from './closing';
import { doLoginWithToken } from './thunks';

/** After so many milliseconds the accounts are merged all the same. */
const LONGEST_WAIT = 8000;

interface TokenLogin {
  readonly token: string | undefined;
}

/**
 * Logs in with the token of a sign-on page. While two accounts wait to become one, that login also merges them: the
 * one in use ends, and the other takes its place.
 */
export const loginWithToken =
  ({ token }: TokenLogin): Thunk<Observable<unknown>> =>
  (dispatch, getState) => {
    const mergeToken = getMergeTokenValue(getState());
    if (!mergeToken) {
      const before = getState().userProfile;
      const fill = (): Observable<unknown> => {
        const { _id, token: current } = getState().userProfile;
        if (before.token && before.token !== current) dispatch(closeSession(before.token));
        // Somebody else finds empty slices behind the screens that are open.
        return before._id && before._id !== _id ? dispatch(fetchAll()) : of(null);
      };
      return dispatch(doLoginWithToken({ token })).pipe(concatMap(fill));
    }
    const merge = defer(() => {
      // No slice may take the new account in before the old one has gone.
      const dispatchedAction = `TRASH_ACTION_${now()}` as const;
      return dispatch(doLoginWithToken({ token, mergeToken, dispatchedAction }));
    }).pipe(
      concatMap(({ body }): Observable<unknown> => {
        const before = getState();
        // All in one task, so that no screen is drawn without a user and leads to the login.
        dispatch(removeMergeToken());
        dispatch(logout());
        dispatch(resolvedAction(LOGIN, body, undefined));
        dispatch({ type: ACCOUNT_REPLACED, before });
        return dispatch(fetchAll());
      }),
    );
    // The server merges what it has by then.
    const sending = dispatch(sendAllNow()).pipe(ignoreElements(), takeUntil(timer(LONGEST_WAIT)));
    return concat(sending, merge);
  };
