import type { LogoutConfig } from '../state/actions/context';
import { LOGOUT } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { doLogout } from './thunks';

/**
 * Closes the session on the server, whatever comes of it, and empties the slices of the user. The request's start does
 * that already; the second action says what to keep.
 */
export const logout =
  (logoutConfig?: LogoutConfig, ownerMemberId?: string | null): Thunk =>
  (dispatch, getState) => {
    const { token } = getState().userProfile;
    const leave = { type: LOGOUT, logoutConfig, _ownerMemberId: ownerMemberId } as const;
    // The request's start would delete the unsent work that such a logout keeps.
    if (logoutConfig?.fromAuthError) dispatch(leave);
    if (token) dispatch(doLogout(token)).subscribe({ error: () => undefined });
    dispatch(leave);
  };
