import { typeOfFile } from '@meridane/platform/mediaTypes';
import { upload } from '@meridane/platform/uploader';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  filter,
  finalize,
  from,
  type Observable,
  of,
  repeat,
  type Subscription,
} from 'rxjs';
import { now } from '../common/clock';
import { findLocalFile, getFileNameFromUrl } from '../offline/filePaths';
import { isRequestError, whatFailed } from '../requests/refusals';
import type { UploadAddress } from '../state/actions/session';
import type { Thunk } from '../state/store';
import { getCostlySetbacks, getSetbacks } from '../sync/setbacks';
import {
  tipFileUploadError,
  tipFileUploadProgress,
  tipFileUploadSuccess,
  tipStartFileUpload,
} from './localThunks';
import { getLargeFileSignedRequest } from './memberThunks';
import { FILE_IS_GONE, getLocalUploadFiles, getRemainingFilesToUpload } from './uploads';

// In milliseconds.
const BETWEEN_PASSES = 3000;
const BETWEEN_REPORTS = 250;

/** Under which name a file's setbacks are kept. */
const keyOf = (sourceFilePath: string): string => `file ${sourceFilePath}`;

interface Attempt {
  /** The file's public address; empty when the server gave none. */
  readonly url: string;
}

const transfer =
  (sourceFilePath: string, path: string, address: Partial<UploadAddress> | null): Thunk<Promise<Attempt>> =>
  async (dispatch) => {
    const { signedRequest, url = '' } = address ?? {};
    if (!signedRequest || !url) {
      dispatch(tipFileUploadError({ sourceFilePath, error: 'The server gave no address' }));
      return { url: '' };
    }
    const setbacks = dispatch(getCostlySetbacks());
    const key = keyOf(sourceFilePath);
    let reportedAt = Number.NEGATIVE_INFINITY;
    let isSent = false;
    const outcome = await upload({
      path,
      url: signedRequest,
      headers: { 'content-type': typeOfFile(path), 'x-amz-acl': 'public-read' },
      onProgress: (progress) => {
        isSent = progress === 100;
        if (now() - reportedAt < BETWEEN_REPORTS) return;
        reportedAt = now();
        dispatch(tipFileUploadProgress({ sourceFilePath, progress }));
      },
    });
    const status = outcome.kind === 'answered' ? outcome.status : 0;
    const isStored = status >= 200 && status < 300;
    if (isStored) setbacks.forget(key);
    // Whatever the answer was, and even without one, the whole film has gone up for nothing.
    else if (status || isSent) setbacks.add(key, sourceFilePath);
    dispatch(
      isStored
        ? tipFileUploadSuccess({ sourceFilePath, finalUrl: url })
        : tipFileUploadError({ sourceFilePath, error: status ? String(status) : 'No answer' }),
    );
    return { url };
  };

/** One attempt. Its outcome is in the file's entry; only a failed request for the address fails the stream. */
export const uploadFile =
  (sourceFilePath: string): Thunk<Observable<Attempt>> =>
  (dispatch, getState) =>
    defer(() => findLocalFile(sourceFilePath)).pipe(
      concatMap((path) => {
        const entry = getLocalUploadFiles(getState())[sourceFilePath];
        // Its user has left since the pass began: the file must not go up under the next one's login.
        if (!entry) return EMPTY;
        if (!path) {
          if (entry.error !== FILE_IS_GONE)
            dispatch(tipFileUploadError({ sourceFilePath, error: FILE_IS_GONE }));
          return of({ url: '' });
        }
        dispatch(tipStartFileUpload({ sourceFilePath }));
        return dispatch(getLargeFileSignedRequest(getFileNameFromUrl(sourceFilePath), typeOfFile(path))).pipe(
          concatMap(({ body }) => dispatch(transfer(sourceFilePath, path, body))),
        );
      }),
    );

const uploadFiles =
  (isDue: (sourceFilePath: string) => boolean): Thunk<Observable<Attempt>> =>
  (dispatch, getState) => {
    const setbacks = dispatch(getSetbacks());
    const conclude = (sourceFilePath: string, error: unknown) => {
      const key = keyOf(sourceFilePath);
      if (getLocalUploadFiles(getState())[sourceFilePath]?.status === 'uploaded') setbacks.forget(key);
      // Without network a file may be tried as soon as there is one.
      else setbacks.add(key, sourceFilePath, !isRequestError(error) || whatFailed(error) !== 'way');
    };
    return defer(() => from(getRemainingFilesToUpload(getState()))).pipe(
      filter(({ sourceFilePath }) => isDue(sourceFilePath)),
      concatMap(({ sourceFilePath }) => {
        let failure: unknown;
        return dispatch(uploadFile(sourceFilePath)).pipe(
          catchError((error) => {
            failure = error;
            return EMPTY;
          }),
          finalize(() => conclude(sourceFilePath, failure)),
        );
      }),
    );
  };

/** One pass: what is pending when it begins, one file after the other, whatever becomes of each. */
export const uploadPendingFiles = (): Thunk<Observable<Attempt>> => uploadFiles(() => true);

/** A film that is refused each time would go up again and again: it pauses as refused records do, and longer. */
export const uploadDueFiles = (): Thunk<Observable<Attempt>> => (dispatch) => {
  const setbacks = [dispatch(getSetbacks()), dispatch(getCostlySetbacks())];
  return dispatch(uploadFiles((path) => !setbacks.some((each) => each.isPausing(keyOf(path), path))));
};

let loop: Subscription | undefined;

/** From the first call on, passes follow each other until the app ends. */
export const startTipUploadProcess = (): Thunk<Subscription> => (dispatch) => {
  if (loop && !loop.closed) return loop;
  loop = dispatch(uploadDueFiles())
    .pipe(repeat({ delay: BETWEEN_PASSES }))
    .subscribe();
  return loop;
};
