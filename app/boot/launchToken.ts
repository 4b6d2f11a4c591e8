import type { AppCreationParams } from '@meridane/core/config/records';
import { loginWithToken } from '@meridane/core/session/tokenLogin';
import { LOGOUT } from '@meridane/core/state/actionTypes';
import { getDispatch } from '@meridane/core/state/store';
import { catchError, defer, map, type Observable, of } from 'rxjs';

/**
 * A page that embeds the app says with a token who is using it: whoever was logged in before goes, without
 * having asked to.
 */
export const logoutUserIfNeeded = ({ urlLaunchParams }: AppCreationParams): Observable<null> =>
  defer(() => {
    if (urlLaunchParams?.token) getDispatch()({ type: LOGOUT, logoutConfig: { fromAuthError: true } });
    return of(null);
  });

/** A token that no longer counts leaves the user on the login screen. */
export const loginUserIfNeeded = ({ urlLaunchParams }: AppCreationParams): Observable<null> =>
  defer(() => {
    const token = urlLaunchParams?.token;
    if (!token) return of(null);
    return getDispatch()(loginWithToken({ token })).pipe(
      map(() => null),
      catchError(() => of(null)),
    );
  });
