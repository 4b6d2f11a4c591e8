import { File, type UploadTask, UploadType } from 'expo-file-system';
import { asPath, toUri } from '../files/uri';
import { answered, percentage, UNANSWERED, type Upload, type UploadOutcome } from './types';

export type { Upload, UploadOutcome };

/** A task that nothing refers to is collected, and its upload cancelled. */
const running = new Set<UploadTask>();

/**
 * Puts a file's bytes to an address, with the given headers only. It never rejects.
 *
 * iOS carries the upload on while the app is suspended, and waits when the network drops. On Android it is a plain
 * request that fails after a minute of silence. On both it ends with the app's process.
 */
export async function upload({ path, url, headers, onProgress, signal }: Upload): Promise<UploadOutcome> {
  let task: UploadTask | undefined;
  try {
    task = new File(toUri(asPath(path))).createUploadTask(url, {
      httpMethod: 'PUT',
      uploadType: UploadType.BINARY_CONTENT,
      sessionType: 'background',
      headers,
      signal,
      onProgress: ({ bytesSent, totalBytes }) => onProgress?.(percentage(bytesSent, totalBytes)),
    });
    running.add(task);
    const { status, body } = await task.uploadAsync();
    return answered(status, body);
  } catch {
    // The error may quote the address.
    return UNANSWERED;
  } finally {
    if (task) running.delete(task);
  }
}
