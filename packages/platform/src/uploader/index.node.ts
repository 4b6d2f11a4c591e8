import { openAsBlob } from 'node:fs';
import { asPath } from '../files/uri';
import { answered, UNANSWERED, type Upload, type UploadOutcome } from './types';

export type { Upload, UploadOutcome };

export async function upload({ path, url, headers, onProgress, signal }: Upload): Promise<UploadOutcome> {
  try {
    const response = await fetch(url, {
      method: 'PUT',
      headers,
      body: await openAsBlob(asPath(path)),
      signal,
    });
    const body = await response.text();
    onProgress?.(100);
    return answered(response.status, body);
  } catch {
    return UNANSWERED;
  }
}
