import { catchError, concat, concatMap, defer, EMPTY, from, type Observable, of, throwError } from 'rxjs';
import { filterValues, without } from '../common/collection';
import { findLocalFile } from '../offline/filePaths';
import type { Thunk } from '../state/store';
import { isPictureOnDevice, storeProfilePicture } from './profilePicture';
import { changeProfile, fetchUser, updateUserProfile } from './thunks';

/** Stores the picture that stands in the changes under its place on the device; `known` is the one that the server has. */
const storeWaitingPicture =
  (known: unknown): Thunk<Observable<unknown>> =>
  (dispatch, getState) => {
    const pictureOf = () => getState().userProfile.unsent.fields?.thumbnail_url;
    const waiting = pictureOf();
    if (!isPictureOnDevice(waiting)) return EMPTY;
    return from(findLocalFile(waiting)).pipe(
      // One whose file has gone can't come any more.
      concatMap((path) => (path ? dispatch(storeProfilePicture(path)) : of(known))),
      concatMap((thumbnail_url) => {
        // Another one may have been chosen, or another user may have come.
        if (pictureOf() === waiting) dispatch(changeProfile({ fields: { thumbnail_url } }));
        return EMPTY;
      }),
    );
  };

/** The API has just answered: it is the file store that fails, and nothing else has to wait for that. */
const asStoreFailure = (error: object) => ({ ...error, status: 500, isNetworkError: true });

/**
 * Sends what waits. The server wants name, address and fields each time: they are fetched first, or a change made on
 * another device would be undone.
 */
export const sendProfileChanges = (): Thunk<Observable<unknown>> => (dispatch, getState) => {
  const send = (known: unknown, failure: object | undefined): Observable<unknown> => {
    const { userProfile } = getState();
    const { alias, email, fields, unsent } = userProfile;
    const changed = filterValues<unknown>({ ...userProfile }, (_, name) => Object.hasOwn(unsent, name));
    if (!failure) return dispatch(updateUserProfile({ alias, email, fields, ...changed }));
    const failing = throwError(() => asStoreFailure(failure));
    if (Object.keys(without({ ...unsent }, ['fields'])).length === 0) return failing;
    const others = { ...changed, alias, email, fields: { ...fields, thumbnail_url: known } };
    return concat(dispatch(updateUserProfile(others)), failing);
  };
  return defer(() => dispatch(fetchUser())).pipe(
    concatMap(({ body }) => {
      const known = body.fields?.thumbnail_url ?? '';
      let failure: object | undefined;
      const storing = dispatch(storeWaitingPicture(known)).pipe(
        catchError((error: object) => {
          failure = error;
          return EMPTY;
        }),
      );
      // A large picture takes its time: somebody else may have come, whose changes are no matter of this pass.
      const isSameUser = () => getState().userProfile._id === body._id;
      return concat(
        storing,
        defer(() => (isSameUser() ? send(known, failure) : EMPTY)),
      );
    }),
  );
};
