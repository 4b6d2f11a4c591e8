import { finalize, type Observable } from 'rxjs';
import { isDefiniteRefusal, isRequestError } from '../requests/refusals';
import { plainRequest } from '../requests/request';
import { SESSION_CLOSED, SESSION_LEFT } from '../state/appActionTypes';
import type { Thunk } from '../state/store';
import { logout } from './endpoints';

// A session that has ended here goes on at the server until that hears of it: without network, only later.

/** A session that the server no longer knows is closed, too. */
const isOver = (error: unknown): boolean =>
  isRequestError(error) && (error.status === 401 || isDefiniteRefusal(error));

const underWay = new Set<string>();

/** Remembers the session's token until the request that closes it has reached the server. */
export const untilClosed =
  (token: string, closing: Observable<unknown>): Thunk =>
  (dispatch) => {
    const forget = () => dispatch({ type: SESSION_CLOSED, token });
    dispatch({ type: SESSION_LEFT, token });
    underWay.add(token);
    closing
      .pipe(finalize(() => underWay.delete(token)))
      .subscribe({ next: forget, error: (error) => isOver(error) && forget() });
  };

/** Tells nothing to the slices: somebody else may be logged in by now. */
export const closeSession =
  (token: string): Thunk =>
  (dispatch, getState) => {
    dispatch(untilClosed(token, plainRequest(dispatch, getState, logout(token))));
  };

export const closeLeftSessions = (): Thunk => (dispatch, getState) => {
  const { appContextNatif, userProfile } = getState();
  for (const token of appContextNatif.leftSessions ?? []) {
    if (underWay.has(token)) continue;
    // A server may give its user the same session again.
    if (token === userProfile.token) dispatch({ type: SESSION_CLOSED, token });
    else dispatch(closeSession(token));
  }
};
