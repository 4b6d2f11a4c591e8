import { from, map, type Observable, ReplaySubject } from 'rxjs';
import { sendRequest } from '../requests/handlers';
import { type Answer, plainRequest, type RequestThunk, requestThunk } from '../requests/request';
import type { UploadAddress } from '../state/actions/session';
import {
  ACCEPT_TOS_VERSION,
  FETCH_SEND_SECURE_ACCOUNT_EMAIL,
  FETCH_USER_PROFILE,
  GET_UPLOAD_PROFILE_PICTURE,
  INIT_MERGE_PROCESS,
  QUEUE_PROFILE_CHANGE,
  REQUEST_MERGE_ACCOUNTS,
  UPDATE_MERGE_ACCOUNT_SEEN_DATA,
  UPDATE_USER_LAST_AVATAR,
  UPDATE_USER_PROFILE,
} from '../state/actionTypes';
import type { Thunk } from '../state/store';
import * as endpoints from './endpoints';
import { switchNotifications } from './notificationSettings';
import type { NotificationsSettings, OwnProfile, UserProfileRecord } from './profile';

export const fetchUser = (): RequestThunk<typeof FETCH_USER_PROFILE> =>
  requestThunk(endpoints.fetchUserUrl(), FETCH_USER_PROFILE);

export const refreshUser = fetchUser;

export const updateUserProfile = (profile: UserProfileRecord): RequestThunk<typeof UPDATE_USER_PROFILE> =>
  requestThunk(endpoints.updateUserProfileUrl(profile), UPDATE_USER_PROFILE, profile);

/** Shows at once, and waits until the server has it. */
export const changeProfile = (change: OwnProfile) => ({ type: QUEUE_PROFILE_CHANGE, change }) as const;

const toggle = (profile: UserProfileRecord, kind: keyof NotificationsSettings) =>
  changeProfile({ notificationsSettings: switchNotifications(profile, kind).notificationsSettings });

export const toggleEmailNotif = (profile: UserProfileRecord = {}) => toggle(profile, 'emails');

export const toggleNativeNotif = (profile: UserProfileRecord = {}) => toggle(profile, 'notifications');

export const getUploadPicUrl = (mimeType?: string): RequestThunk<typeof GET_UPLOAD_PROFILE_PICTURE> =>
  requestThunk(endpoints.getUploadPicSignedUrl(mimeType), GET_UPLOAD_PROFILE_PICTURE);

/** Sends the picture at once, whether anyone waits for the outcome or not. */
export const uploadProfilePicture =
  (file: Blob, address: Pick<UploadAddress, 'signedRequest'>): Thunk<Observable<Answer>> =>
  () => {
    const outcome = new ReplaySubject<Answer>();
    from(sendRequest(endpoints.uploadProfilePictureUrl(file, address)))
      .pipe(
        map(({ response, error }) => {
          if (error || !response) throw error;
          return response;
        }),
      )
      .subscribe(outcome);
    return outcome.asObservable();
  };

export const sendSecureAccountEmail = (): RequestThunk<typeof FETCH_SEND_SECURE_ACCOUNT_EMAIL> =>
  requestThunk(endpoints.sendSecureAccountEmailUrl(), FETCH_SEND_SECURE_ACCOUNT_EMAIL);

export const requestMergeAccount = (): RequestThunk<typeof REQUEST_MERGE_ACCOUNTS> =>
  requestThunk(endpoints.requestMergeAccountsUrl(), REQUEST_MERGE_ACCOUNTS);

/** The merge's outcome has been shown; the modal closes without waiting for the server. */
export const updateMergeAccountSeenData = (data: {
  readonly seen: boolean;
  readonly ownerMemberId: string;
}): RequestThunk<typeof UPDATE_MERGE_ACCOUNT_SEEN_DATA> =>
  requestThunk(endpoints.updateMergeAccountSeenDataUrl(), UPDATE_MERGE_ACCOUNT_SEEN_DATA, data);

export const sendMergeAccountEmail = (): Thunk<Observable<Answer>> => (dispatch, getState) =>
  plainRequest(dispatch, getState, endpoints.sendMergeAccountEmailUrl());

export const initMergeProcess = (into: {
  readonly mergeIntoUserId: string;
}): RequestThunk<typeof INIT_MERGE_PROCESS> =>
  requestThunk(endpoints.initMergeProcessUrl(into), INIT_MERGE_PROCESS);

export const fetchTokenCustomStatus =
  (token: { readonly tokenId: string }): Thunk<Observable<Answer<endpoints.TokenStatus>>> =>
  (dispatch, getState) =>
    plainRequest(dispatch, getState, endpoints.fetchTokenCustomStatusUrl(token));

export const acceptCgus = (tosVersion: number): RequestThunk<typeof ACCEPT_TOS_VERSION> =>
  requestThunk(endpoints.acceptCgus(tosVersion), ACCEPT_TOS_VERSION, { tosVersion });

/** The user has seen the avatar of these points. */
export const updateUserLastAvatar = (points: number): RequestThunk<typeof UPDATE_USER_LAST_AVATAR> =>
  requestThunk(endpoints.getUpdateUserLastAvatarUrl(points), UPDATE_USER_LAST_AVATAR);
