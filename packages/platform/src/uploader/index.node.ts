import { openAsBlob } from 'node:fs';
import { asPath } from '../files/uri';
import { UNANSWERED, type Upload, type UploadOutcome } from './types';

export type { Upload, UploadOutcome };

export async function upload({ path, url, headers, onProgress, signal }: Upload): Promise<UploadOutcome> {
  try {
    const response = await fetch(url, {
      method: 'PUT',
      headers,
      body: await openAsBlob(asPath(path)),
      signal,
    });
    await response.body?.cancel();
    onProgress?.(100);
    return { kind: 'answered', status: response.status };
  } catch {
    return UNANSWERED;
  }
}
