import { createDownloadResumable, FileSystemSessionType } from 'expo-file-system/legacy';
import { toUri } from '../files/uri';
import { answered, type DownloadOutcome } from './types';

export type { DownloadOutcome };

const UNANSWERED: DownloadOutcome = { kind: 'unanswered' };

/**
 * Downloads an address into a path, whose folder must be there. It never rejects; the signal ends it early. What a
 * failure leaves in the path is for the caller to remove.
 */
export async function download(url: string, path: string, signal?: AbortSignal): Promise<DownloadOutcome> {
  // The library's newer downloads tell neither status nor type, and its plain old ones never end on Android when the
  // connection breaks. In the background a phone would wait for days for a server that is gone.
  const task = createDownloadResumable(url, toUri(path), { sessionType: FileSystemSessionType.FOREGROUND });
  const end = () => void task.cancelAsync().catch(() => undefined);
  if (signal?.aborted) return UNANSWERED;
  signal?.addEventListener('abort', end);
  try {
    const answer = await task.downloadAsync();
    if (!answer || signal?.aborted) return UNANSWERED;
    const headers = new Map(
      Object.entries(answer.headers).map(([name, value]) => [name.toLowerCase(), value]),
    );
    return answered(answer.status, (name) => headers.get(name));
  } catch {
    return UNANSWERED;
  } finally {
    signal?.removeEventListener('abort', end);
    // A task listens for its progress until it is cancelled, even when it is over.
    end();
  }
}
