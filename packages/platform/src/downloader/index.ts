import {
  createDownloadResumable,
  type DownloadProgressData,
  FileSystemSessionType,
} from 'expo-file-system/legacy';
import { toUri } from '../files/uri';
import { answered, type DownloadOptions, type DownloadOutcome, headersFor } from './types';

export type { DownloadOutcome };

const UNANSWERED: DownloadOutcome = { kind: 'unanswered' };

/**
 * Downloads an address into a path, whose folder must be there. It never rejects. What a failure or a refusal leaves in
 * the path is for the caller to remove.
 */
export async function download(
  url: string,
  path: string,
  { signal, version, accepts }: DownloadOptions = {},
): Promise<DownloadOutcome> {
  let isRefused = false;
  const onProgress = ({ totalBytesExpectedToWrite: length }: DownloadProgressData) => {
    // An unknown size is a negative one.
    if (isRefused || !accepts || length < 0 || accepts(length)) return;
    isRefused = true;
    end();
  };
  // The library's newer downloads tell neither status nor type, and its plain old ones never end on Android when the
  // connection breaks. In the background a phone would wait for days for a server that is gone.
  const options = { sessionType: FileSystemSessionType.FOREGROUND, headers: headersFor(version) };
  const task = createDownloadResumable(url, toUri(path), options, onProgress);
  const end = () => void task.cancelAsync().catch(() => undefined);
  if (signal?.aborted) return UNANSWERED;
  signal?.addEventListener('abort', end);
  try {
    const answer = await task.downloadAsync();
    if (isRefused) return { kind: 'refused' };
    if (!answer || signal?.aborted) return UNANSWERED;
    const headers = new Map(
      Object.entries(answer.headers).map(([name, value]) => [name.toLowerCase(), value]),
    );
    return answered(answer.status, (name) => headers.get(name));
  } catch {
    return isRefused ? { kind: 'refused' } : UNANSWERED;
  } finally {
    signal?.removeEventListener('abort', end);
    // A task listens for its progress until it is cancelled, even when it is over.
    end();
  }
}
