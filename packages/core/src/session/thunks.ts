/*
 * Turns the ways to log in, the check of an address and the logout into thunks that each send one
 * request. Each function pairs a description from `endpoints` with an action type and hands both
 * to `requestThunk`; dispatching the thunk gives an observable of the answer. Most logins share
 * `LOGIN`, so the state takes in their sessions alike, whichever way the user came.
 */
import type { HttpFields } from '@meridane/platform/http';
import { type RequestThunk, requestThunk } from '../requests/request';
import { CHECK_LOGIN, FACEBOOK_LOGIN, LOGIN, LOGOUT } from '../state/actionTypes';
import * as endpoints from './endpoints';

/** The answer of each login is the session: the profile with its token. */
type LoginThunk = RequestThunk<typeof LOGIN>;
type ParentId = string | null | undefined;

export const doLoginMobile = (login: string, password: string): LoginThunk =>
  requestThunk(endpoints.loginMobile(login, password), LOGIN);

export const doLoginWbt = (parentMemberId: ParentId, login: string, password: string): LoginThunk =>
  requestThunk(endpoints.loginWbt(parentMemberId, login, password), LOGIN);

export const doLoginCrossKn = (parentMemberId: ParentId, login: string, password: string): LoginThunk =>
  requestThunk(endpoints.loginCross(parentMemberId, login, password), LOGIN);

/**
 * The last two arguments are a second pair of credentials, for instance those of an existing
 * account when a new address logs in; a plain login leaves them out.
 */
export const doLoginVELK2 = (
  parentMemberId: ParentId,
  login: string,
  password: string,
  parentLogin?: string,
  parentPassword?: string,
): LoginThunk =>
  requestThunk(endpoints.loginVELK(parentMemberId, login, password, parentLogin, parentPassword), LOGIN);

export const doLoginExtData = (
  parentMemberId: ParentId,
  identifier?: string,
  fields?: HttpFields,
): LoginThunk => requestThunk(endpoints.loginExtData(parentMemberId, identifier, fields), LOGIN);

export const doLoginLdap = (parentMemberId: ParentId, login: string, password: string): LoginThunk =>
  requestThunk(endpoints.loginLdap(parentMemberId, login, password), LOGIN);

export const doLoginGoogle = (userData: unknown, parentMemberId: ParentId): LoginThunk =>
  requestThunk(endpoints.loginGoogleToken(userData, parentMemberId), LOGIN);

interface TokenLogin {
  readonly token: string | null | undefined;
  /**
   * Present while two accounts wait to become one: the login then also merges them.
   */
  readonly mergeToken?: string | null;
  /** In place of `LOGIN`, so that no slice takes the answer. */
  readonly dispatchedAction?: `TRASH_ACTION_${number}`;
}

/**
 * Without a `dispatchedAction` the answer goes out as `LOGIN`. `loginWithToken` passes one when it
 * merges, such as `TRASH_ACTION_5000` at time 5000, and dispatches `LOGIN` itself once the old
 * account has been logged out.
 */
export const doLoginWithToken = ({
  token,
  mergeToken,
  dispatchedAction,
}: TokenLogin): RequestThunk<typeof LOGIN | `TRASH_ACTION_${number}`> =>
  requestThunk(endpoints.loginWithToken(token, mergeToken), dispatchedAction ?? LOGIN);

export const doLogin = (login: string, password: string): LoginThunk =>
  requestThunk(endpoints.login(login, password), LOGIN);

export const doLoginAdmin = (login: string, password: string): LoginThunk =>
  requestThunk(endpoints.loginAdmin(login, password), LOGIN);

/**
 * Has an action type of its own, so code that waits for `LOGIN` alone does not see this answer.
 */
export const doFacebookLogin = (
  answer: endpoints.FacebookAnswer,
  token: string,
): RequestThunk<typeof FACEBOOK_LOGIN> =>
  requestThunk(endpoints.facebookLogin(answer, token), FACEBOOK_LOGIN);

/** Fails with 403 when the address has an account, with 404 when it has none. */
export const checkLogin = (email: string): RequestThunk<typeof CHECK_LOGIN> =>
  requestThunk(endpoints.checkLogin(email), CHECK_LOGIN);

/** Closes a token on the server; the slices reset at once. */
export const doLogout = (accessToken: string): RequestThunk<typeof LOGOUT> =>
  requestThunk(endpoints.logout(accessToken), LOGOUT);
