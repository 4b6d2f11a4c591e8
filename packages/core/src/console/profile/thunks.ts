/*
 * Fetches and saves the member's two profiles, and wraps two requests about a single user. Each
 * profile has a local copy that edits, fetches and saves share. A fetch lays earlier edits over
 * its answer, and a save sends the copy whole. Saving both therefore runs in order: fetch what is
 * missing, then read the state, then send.
 */
import {
  catchError,
  concat,
  defer,
  EMPTY,
  ignoreElements,
  merge,
  type Observable,
  share,
  throwError,
} from 'rxjs';
import { entryOf } from '../../common/unknown';
import type { RequestFactory } from '../../requests/endpoint';
import { type Answer, type RequestThunk, requestThunk } from '../../requests/request';
import { updateProfile } from '../../session/account';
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
import { isStored } from '../ids';
import { type LocalCopy, saveThunk } from '../saves';
import { authorProfileOf, profileOf, updateAuthorProfileLocal } from './edits';
import * as endpoints from './endpoints';

const profileCopy: LocalCopy<UserProfileRecord> = {
  select: (state) => state.memberUserProfile?.profile,
  store: (profile) => (dispatch) => dispatch(updateProfile(profile)),
};

const authorCopy: LocalCopy<AuthorProfileRecord> = {
  select: (state) => state.memberUserProfile?.authorProfile,
  store: (author) => (dispatch) => dispatch(updateAuthorProfileLocal(author)),
};

/** What was edited of a profile before it came is laid over it. */
const under =
  <Body, T extends { readonly _id?: string }>(
    edited: LocalCopy<T>,
    factory: RequestFactory<Body>,
  ): Thunk<RequestFactory<Body>> =>
  (dispatch, getState) =>
  (apiUrl, context) => ({
    ...factory(apiUrl, context),
    // The edits must be read before `tell`, which lets the answer into the state; afterwards the
    // state is read again and the edits go on top. With an edited bio 'New' and a fetched bio
    // 'Old' plus an alias, the copy ends with 'New' and the alias. A copy that was already stored
    // is not laid over the answer.
    takenBy(tell) {
      const edits = edited.select(getState());
      tell();
      if (edits && !isStored(edits)) dispatch(edited.store({ ...edited.select(getState()), ...edits }));
    },
  });

/** Its answer is also merged into the learner's profile. */
export const fetchMemberProfile = (): RequestThunk<typeof FETCH_USER_PROFILE> => (dispatch) =>
  dispatch(requestThunk(dispatch(under(profileCopy, fetchUserUrl())), FETCH_USER_PROFILE));
export const fetchAuthorProfile = (): RequestThunk<typeof FETCH_AUTHOR_PROFILE> => (dispatch) =>
  dispatch(requestThunk(dispatch(under(authorCopy, fetchAuthorUrl())), FETCH_AUTHOR_PROFILE));

export const updateMemberProfile = (record: UserProfileRecord) =>
  saveThunk({ record, endpointOf: updateMemberProfileUrl, copy: profileCopy }, SYNC_UPDATE_USER_PROFILE);
export const updateAuthorProfile = (record: AuthorProfileRecord) =>
  saveThunk({ record, endpointOf: updateAuthorProfileUrl, copy: authorCopy }, SYNC_UPDATE_AUTHOR_PROFILE);

/**
 * Tells a member without a profile from a fetch that failed.
 */
const hasNone = (error: unknown): boolean => entryOf(error, 'status') === 404;

/** Those of the two profiles that the state does not have yet. A member may have none. */
const fetchMissing = (): Thunk<readonly Observable<Answer>[]> => (dispatch, getState) => {
  const fetches = [
    ...(isStored(profileOf(getState())) ? [] : [dispatch(fetchMemberProfile())]),
    ...(isStored(authorProfileOf(getState())) ? [] : [dispatch(fetchAuthorProfile())]),
  ];
  // A 404 becomes an empty stream, so the saving can go on with the edits alone. Other errors are
  // thrown on and stop it.
  return fetches.map((fetch: Observable<Answer>) =>
    fetch.pipe(catchError((error) => (hasNone(error) ? EMPTY : throwError(() => error)))),
  );
};

const saveBoth = (): Thunk<Observable<Answer>> => (dispatch, getState) => {
  // Both records are read from the state here, at dispatch, so this must not run before missing
  // profiles have come.
  const saves = [
    dispatch(updateMemberProfile(profileOf(getState()))),
    dispatch(updateAuthorProfile(authorProfileOf(getState()))),
  ];
  // `merge` drops its other sources at the first error. With `resetOnRefCountZero: false` the
  // shared save keeps running without a subscriber, so its end action still comes.
  return defer(() => merge(...saves.map((save) => save.pipe(share({ resetOnRefCountZero: false })))));
};

/**
 * Saves both profiles together. The server replaces them whole: one of which only the edits are known is fetched first.
 * The stream fails with the first failure; the other request still gets its end action.
 */
export const sendUpdateGlobalProfile = (): Thunk<Observable<Answer>> => (dispatch) => {
  const fetches = dispatch(fetchMissing());
  if (fetches.length === 0) return dispatch(saveBoth());
  // `concat` starts the second part after the fetches complete, and `defer` delays the reading of
  // the state until then. Without it the edits alone would be sent. `ignoreElements` keeps the
  // fetched answers out of the stream, which emits those of the saves.
  return concat(
    merge(...fetches).pipe(ignoreElements()),
    defer(() => dispatch(saveBoth())),
  );
};

export const exportRgpdData = (userId: string) =>
  requestThunk(endpoints.exportRgpdData(userId), EXPORT_RGPD_PDF);

export const updateUserMergeNeeded = (userId: string) =>
  requestThunk(endpoints.updateMergeNeeded(userId), UPDATE_PROFILE_MERGE_NEEDED);
