import { defer, merge, type Observable, share } from 'rxjs';
import { type Answer, requestThunk } from '../../requests/request';
import {
  fetchAuthorUrl,
  fetchUserUrl,
  updateAuthorProfileUrl,
  updateMemberProfileUrl,
} from '../../session/endpoints';
import {
  EXPORT_RGPD_PDF,
  FETCH_AUTHOR_PROFILE,
  FETCH_USER_PROFILE,
  SYNC_UPDATE_AUTHOR_PROFILE,
  SYNC_UPDATE_USER_PROFILE,
  UPDATE_PROFILE_MERGE_NEEDED,
} from '../../state/actionTypes';
import type { Thunk } from '../../state/store';
import type { AuthorProfileRecord } from '../../users/peopleRecords';
import type { UserProfileRecord } from '../../users/profile';
import { authorProfileOf, profileOf } from './edits';
import * as endpoints from './endpoints';

/** Its answer is also merged into the learner's profile. */
export const fetchMemberProfile = () => requestThunk(fetchUserUrl(), FETCH_USER_PROFILE);
export const fetchAuthorProfile = () => requestThunk(fetchAuthorUrl(), FETCH_AUTHOR_PROFILE);

export const updateMemberProfile = (profile: UserProfileRecord) =>
  requestThunk(updateMemberProfileUrl(profile), SYNC_UPDATE_USER_PROFILE);
export const updateAuthorProfile = (author: AuthorProfileRecord) =>
  requestThunk(updateAuthorProfileUrl(author), SYNC_UPDATE_AUTHOR_PROFILE);

/** Saves both profiles together. The stream fails with the first failure; the other request still gets its end action. */
export const sendUpdateGlobalProfile = (): Thunk<Observable<Answer>> => (dispatch, getState) => {
  const saves = [
    dispatch(updateMemberProfile(profileOf(getState()))),
    dispatch(updateAuthorProfile(authorProfileOf(getState()))),
  ];
  return defer(() => merge(...saves.map((save) => save.pipe(share({ resetOnRefCountZero: false })))));
};

export const exportRgpdData = (userId: string) =>
  requestThunk(endpoints.exportRgpdData(userId), EXPORT_RGPD_PDF);

export const updateUserMergeNeeded = (userId: string) =>
  requestThunk(endpoints.updateMergeNeeded(userId), UPDATE_PROFILE_MERGE_NEEDED);
