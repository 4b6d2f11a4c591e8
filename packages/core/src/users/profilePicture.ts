import { type UploadOutcome, upload } from '@meridane/platform/uploader';
import { catchError, concatMap, defer, finalize, map, type Observable, of, shareReplay, tap } from 'rxjs';
import { getEdition } from '../config/edition';
import { getFilePathWithPrefix, getLocalFileUrlFromName, moveFileToFileDir } from '../offline/filePaths';
import type { RequestError } from '../state/lifecycle';
import type { Thunk } from '../state/store';
import { getUploadPicUrl } from './thunks';

interface ImageUpload {
  readonly signedRequest: string;
  readonly contentType: string;
  readonly sourceFilePath: string;
}

/** Puts a file of the device to a signed address. Fails unless the storage says that it has it. */
export const uploadProfileImage = ({
  signedRequest,
  contentType,
  sourceFilePath,
}: ImageUpload): Observable<UploadOutcome> =>
  defer(async () => {
    const headers = { 'content-type': contentType, 'x-amz-acl': 'public-read' };
    const outcome = await upload({ path: sourceFilePath, url: signedRequest, headers });
    const status = outcome.kind === 'answered' ? outcome.status : undefined;
    if (status && status >= 200 && status < 300) return outcome;
    const message = 'The picture was not stored';
    throw { status, message, method: 'PUT', isNetworkError: !status } satisfies RequestError;
  });

function publicAddress(url: string): string {
  const { storageHost, cdnHost } = getEdition();
  return storageHost && cdnHost ? url.replace(storageHost, cdnHost) : url;
}

/** Of each store the pictures on their way or stored, by file: a form that has closed leaves its own to the synchronisation. */
const uploadsOf = new WeakMap<object, Map<string, Observable<string>>>();

/** Stores a picture and gives the address under which everybody can see it. The profile doesn't name it yet. */
export const storeProfilePicture =
  (sourceFilePath: string): Thunk<Observable<string>> =>
  (dispatch, getState) =>
    defer(() => {
      const begunUploads = uploadsOf.get(getState) ?? new Map<string, Observable<string>>();
      uploadsOf.set(getState, begunUploads);
      const begun = begunUploads.get(sourceFilePath);
      if (begun) return begun;
      let isStored = false;
      const storing = dispatch(getUploadPicUrl()).pipe(
        concatMap(({ body: { signedRequest, url } }) =>
          uploadProfileImage({ signedRequest, contentType: 'image/jpg', sourceFilePath }).pipe(
            map(() => publicAddress(url)),
          ),
        ),
        tap(() => {
          isStored = true;
        }),
        finalize(() => isStored || begunUploads.delete(sourceFilePath)),
        shareReplay(1),
      );
      begunUploads.set(sourceFilePath, storing);
      return storing;
    });

/** The same for one that was just chosen, which is first brought to where it can wait for a network. */
export const storeChosenPicture =
  (path: string): Thunk<Observable<string>> =>
  (dispatch) =>
    moveFileToFileDir(path).pipe(
      catchError(() => of(path)),
      concatMap((kept) => dispatch(storeProfilePicture(kept))),
    );

const ON_DEVICE = 'file://';

/** How the profile names a chosen picture until it is stored. */
export const placeOnDevice = (path: string): string => getFilePathWithPrefix(getLocalFileUrlFromName(path));

export const isPictureOnDevice = (url: unknown): url is string =>
  typeof url === 'string' && url.startsWith(ON_DEVICE);

/** What a browser's camera has taken, as the file that `uploadProfilePicture` sends. */
export function dataURLtoFile(dataURL: string, name: string): File {
  const [head = '', content = ''] = dataURL.split(',');
  const bytes = Uint8Array.from(atob(content), (character) => character.charCodeAt(0));
  return new File([bytes], name, { type: /:(.*?);/.exec(head)?.[1] });
}
