import { type UploadOutcome, upload } from '@meridane/platform/uploader';
import { concatMap, defer, map, type Observable } from 'rxjs';
import { getEdition } from '../config/edition';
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

/** Stores a picture and gives the address under which everybody can see it. The profile doesn't name it yet. */
export const storeProfilePicture =
  (sourceFilePath: string): Thunk<Observable<string>> =>
  (dispatch) =>
    dispatch(getUploadPicUrl()).pipe(
      concatMap(({ body: { signedRequest, url } }) =>
        uploadProfileImage({ signedRequest, contentType: 'image/jpg', sourceFilePath }).pipe(
          map(() => publicAddress(url)),
        ),
      ),
    );

/** What a browser's camera has taken, as the file that `uploadProfilePicture` sends. */
export function dataURLtoFile(dataURL: string, name: string): File {
  const [head = '', content = ''] = dataURL.split(',');
  const bytes = Uint8Array.from(atob(content), (character) => character.charCodeAt(0));
  return new File([bytes], name, { type: /:(.*?);/.exec(head)?.[1] });
}
