import { LOGIN, LOGOUT } from '../state/actionTypes';
import { rejectedAction } from '../state/lifecycle';
import type { Thunk } from '../state/store';
import { closeSession } from './closing';

const ABANDONED = { message: 'The login was abandoned', isNetworkError: false, method: 'POST' } as const;

/** Undoes what a login has done so far. A session from before it, with `earlierToken`, is left alone. */
export const abandonLogin =
  (earlierToken: string | null): Thunk =>
  (dispatch, getState) => {
    const { token, loading } = getState().userProfile;
    if (token && token !== earlierToken) {
      dispatch(closeSession(token));
      // As when a session runs out: unsent work that the login has brought back is put aside again.
      dispatch({ type: LOGOUT, logoutConfig: { keepDesign: true, fromAuthError: true } });
    } else if (loading) {
      dispatch(rejectedAction(LOGIN, ABANDONED, undefined));
    }
  };
