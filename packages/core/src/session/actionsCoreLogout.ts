import type { LogoutConfig } from '../state/actions/context';
import { LOGOUT } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { untilClosed } from './closing';
import { doLogout } from './thunks';

/**
 * Closes the session on the server, later if that is out of reach, and empties the slices of the user. The request's
 * start does that already; the second action says what to keep.
 */
export const logout =
  (logoutConfig?: LogoutConfig): Thunk =>
  (dispatch, getState) => {
    const { token } = getState().userProfile;
    const leave = { type: LOGOUT, logoutConfig } as const;
    // The request's start would delete the unsent work that such a logout keeps.
    if (logoutConfig?.fromAuthError) dispatch(leave);
    if (token) dispatch(untilClosed(token, dispatch(doLogout(token))));
    dispatch(leave);
  };
