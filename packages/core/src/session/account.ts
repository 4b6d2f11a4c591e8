import { type RequestThunk, requestThunk } from '../requests/request';
import {
  ACCEPT_TOS_VERSION,
  CREATE_USER,
  EMAIL_LMS_MERGE,
  SEND_PASSWORD_RECOVERY,
  UPDATE_EMAIL,
  UPDATE_USER_PROFILE,
} from '../state/actionTypes';
import type { Thunk } from '../state/store';
import type { UserProfileRecord } from '../users/profile';
import * as endpoints from './endpoints';

/** Without login and password the account is anonymous. */
export const createUser = (login: string | null, password: string | null): RequestThunk<typeof CREATE_USER> =>
  requestThunk(endpoints.createUserUrl(login, password), CREATE_USER);

/** The new password counts once the user has confirmed it in a mail. */
export const passRecoveryEmail = (
  email: string,
  password: string,
): RequestThunk<typeof SEND_PASSWORD_RECOVERY> =>
  requestThunk(endpoints.sendPasswordUrl(email, password), SEND_PASSWORD_RECOVERY);

/** Shows at once, before the server answers. */
export const acceptTosVersion = (tosVersion: number): RequestThunk<typeof ACCEPT_TOS_VERSION> =>
  requestThunk(endpoints.acceptTosVersionUrl(tosVersion), ACCEPT_TOS_VERSION, { tosVersion });

/** An anonymous user takes the progress along into an account with a name. */
export const mergeUser = (login: string, password: string): RequestThunk<typeof CREATE_USER> =>
  requestThunk(endpoints.mergeUserUrl(login, password), CREATE_USER);

export const emailAssociation = (login: string, password: string): RequestThunk<typeof EMAIL_LMS_MERGE> =>
  requestThunk(endpoints.mergeLmsUserUrl(login, password), EMAIL_LMS_MERGE);

export const updateEmail = (email: string) => ({ type: UPDATE_EMAIL, email }) as const;

/** Only names the user, no slice stores it: a profile is changed by `updateUserProfile` of `users/thunks`. */
export const updateProfile = (user: UserProfileRecord) => ({ type: UPDATE_USER_PROFILE, user }) as const;

/** No edition offers this login any more. */
export const facebookLogin = (): Thunk => () => {};
