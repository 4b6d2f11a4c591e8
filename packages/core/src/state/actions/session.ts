import type { OwnProfile, UserProfileRecord } from '../../users/profile';
import type {
  ACCEPT_TOS_VERSION,
  ADD_POINTS_FOR_CORRECT_ANSWER,
  ADD_POINTS_SUCCESS_LESSON,
  CHECK_LOGIN,
  CREATE_USER,
  EMAIL_LMS_MERGE,
  FACEBOOK_LOGIN,
  FETCH_SEND_SECURE_ACCOUNT_EMAIL,
  FETCH_USER_PROFILE,
  GET_UPLOAD_PROFILE_PICTURE,
  INIT_MERGE_PROCESS,
  LOGIN,
  QUEUE_PROFILE_CHANGE,
  REQUEST_MERGE_ACCOUNTS,
  SAVE_FCM_TOKEN,
  SEND_PASSWORD_RECOVERY,
  UPDATE_EMAIL,
  UPDATE_MERGE_ACCOUNT_SEEN_DATA,
  UPDATE_TARGET_TIME,
  UPDATE_USER_LAST_AVATAR,
  UPDATE_USER_PROFILE,
} from '../actionTypes';
import type { Request } from '../request';
import type { SupportAndTerms } from './context';

/** The profile with its token, and the terms and help of the organisation. */
export interface LoginAnswer extends UserProfileRecord, SupportAndTerms {}

/** Where a file may be put, and where everybody finds it then. */
export interface UploadAddress {
  readonly signedRequest: string;
  readonly url: string;
}

export interface SessionRequests {
  [LOGIN]: Request<undefined, LoginAnswer>;
  [CREATE_USER]: Request<undefined, LoginAnswer>;
  [FACEBOOK_LOGIN]: Request<undefined, UserProfileRecord | null>;
  /** A login that no slice is to notice: the type is used once. */
  [once: `TRASH_ACTION_${number}`]: Request<undefined, LoginAnswer>;
  [CHECK_LOGIN]: Request<undefined, unknown>;
  [SEND_PASSWORD_RECOVERY]: Request<undefined, unknown>;
  [EMAIL_LMS_MERGE]: Request<undefined, unknown>;
  [SAVE_FCM_TOKEN]: Request<{ readonly token: string }, unknown>;

  [FETCH_USER_PROFILE]: Request<undefined, UserProfileRecord>;
  /** These three show at once, before the server answers. */
  [UPDATE_USER_PROFILE]: Request<UserProfileRecord, unknown>;
  [ACCEPT_TOS_VERSION]: Request<{ readonly tosVersion: number }, unknown>;
  [UPDATE_MERGE_ACCOUNT_SEEN_DATA]: Request<
    { readonly seen: boolean; readonly ownerMemberId: string },
    unknown
  >;
  [GET_UPLOAD_PROFILE_PICTURE]: Request<undefined, UploadAddress>;
  [FETCH_SEND_SECURE_ACCOUNT_EMAIL]: Request<undefined, unknown>;
  [REQUEST_MERGE_ACCOUNTS]: Request<undefined, unknown>;
  [INIT_MERGE_PROCESS]: Request<undefined, unknown>;
  [UPDATE_USER_LAST_AVATAR]: Request<undefined, unknown>;
}

export interface SessionActions {
  /** The start of the request of that name; the console's edit of its own copy carries `user` instead. */
  [UPDATE_USER_PROFILE]:
    | { readonly payload: UserProfileRecord; readonly user?: undefined }
    | { readonly user: UserProfileRecord; readonly payload?: undefined };
  [QUEUE_PROFILE_CHANGE]: { readonly change: OwnProfile };
  [UPDATE_EMAIL]: { readonly email: string };
  /** In milliseconds since the epoch. */
  [UPDATE_TARGET_TIME]: { readonly newTime: number };
  [ADD_POINTS_FOR_CORRECT_ANSWER]: { readonly points: number };
  [ADD_POINTS_SUCCESS_LESSON]: { readonly points: number };
}
