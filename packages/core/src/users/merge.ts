import { catchError, concatMap, defaultIfEmpty, map, type Observable, of } from 'rxjs';
import { updateRefreshKey } from '../context/actions';
import { getCurrentOwnerMemberId } from '../context/organisation';
import type { RequestError } from '../state/lifecycle';
import type { Thunk } from '../state/store';
import { fetchAll } from '../sync/fetchAll';
import { isLoggedIn } from './selectors';
import {
  fetchTokenCustomStatus,
  fetchUser,
  initMergeProcess,
  sendMergeAccountEmail,
  updateMergeAccountSeenData,
} from './thunks';

// Two accounts of one person become one when the link in a mail is followed.

type Step = Thunk<Observable<unknown>>;

const thenFetchUser =
  (request: Step): Step =>
  (dispatch) =>
    dispatch(request).pipe(concatMap(() => dispatch(fetchUser())));

export const initMergeProcessAndUpdateData = (into: { readonly mergeIntoUserId: string }): Step =>
  thenFetchUser(initMergeProcess(into));

export const sendMergeEmailAndUpdateData = (): Step => thenFetchUser(sendMergeAccountEmail());

/** Goes on by itself: the fetch takes away the modal that asked. */
const takeInMergedAccount = (): Thunk => (dispatch, getState) => {
  const { token } = getState().userProfile;
  dispatch(fetchAll()).subscribe({
    complete: () => {
      if (getState().userProfile.token === token) dispatch(updateRefreshKey());
    },
  });
};

/**
 * Asks whether the link was followed, and emits `false` while it was not. Fails only when the server knows no such merge
 * and sends no profile either.
 */
export const checkMergeStatusAndFetchData =
  ({ mergeTokenId }: { readonly mergeTokenId: string }): Step =>
  (dispatch) =>
    dispatch(fetchTokenCustomStatus({ tokenId: mergeTokenId })).pipe(
      map(({ body }) => {
        if (body?.status !== 'success') return false;
        dispatch(takeInMergedAccount());
        return null;
      }),
      catchError(({ status }: RequestError) => (status === 404 ? dispatch(fetchUser()) : of(null))),
      defaultIfEmpty(null),
    );

/** The user has closed a modal about the merge. Should the server not hear of it, the next profile brings it back. */
export const markMergeSeen = (): Thunk => (dispatch, getState) => {
  if (!isLoggedIn(getState())) return;
  const ownerMemberId = getCurrentOwnerMemberId(getState()) ?? '';
  dispatch(updateMergeAccountSeenData({ seen: true, ownerMemberId })).subscribe({ error: () => undefined });
};
