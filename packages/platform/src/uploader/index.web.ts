import { readFile } from '../files/index.web';
import { asPath } from '../files/uri';
import { answered, percentage, UNANSWERED, type Upload, type UploadOutcome } from './types';

export type { Upload, UploadOutcome };

/** `fetch` tells no progress. */
const send = (file: File, { url, headers = {}, onProgress, signal }: Upload) =>
  new Promise<UploadOutcome>((resolve) => {
    const request = new XMLHttpRequest();
    const abort = () => request.abort();
    request.open('PUT', url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.upload.onprogress = ({ loaded, total }) => onProgress?.(percentage(loaded, total));
    request.onloadend = () => {
      signal?.removeEventListener('abort', abort);
      resolve(request.status ? answered(request.status, request.responseText) : UNANSWERED);
    };
    signal?.addEventListener('abort', abort);
    request.send(file);
  });

/** See the phone's module. */
export async function upload(options: Upload): Promise<UploadOutcome> {
  try {
    const file = await readFile(asPath(options.path));
    return options.signal?.aborted ? UNANSWERED : await send(file, options);
  } catch {
    return UNANSWERED;
  }
}
