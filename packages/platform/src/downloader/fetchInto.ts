import { answered, type DownloadOutcome } from './types';

/** Downloads with the page's own means; `write` puts the content into the path as it comes. */
export const fetchInto =
  (write: (path: string, content: ReadableStream<Uint8Array>) => Promise<void>) =>
  async (url: string, path: string, signal?: AbortSignal): Promise<DownloadOutcome> => {
    try {
      const response = await fetch(url, { signal, credentials: 'omit' });
      if (response.ok && response.body) await write(path, response.body);
      else await response.body?.cancel();
      return answered(response.status, (name) => response.headers.get(name));
    } catch {
      return { kind: 'unanswered' };
    }
  };
