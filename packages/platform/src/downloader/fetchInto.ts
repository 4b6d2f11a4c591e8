import { answered, type DownloadOptions, type DownloadOutcome, headersFor, lengthIn } from './types';

/** Downloads with the page's own means; `write` puts the content into the path as it comes. */
export const fetchInto =
  (write: (path: string, content: ReadableStream<Uint8Array>) => Promise<void>) =>
  async (
    url: string,
    path: string,
    { signal, version, accepts = () => true }: DownloadOptions = {},
  ): Promise<DownloadOutcome> => {
    try {
      const response = await fetch(url, { signal, credentials: 'omit', headers: headersFor(version) });
      const length = lengthIn(response.headers.get('content-length'));
      const isRefused = response.ok && length !== undefined && !accepts(length);
      if (response.ok && response.body && !isRefused) await write(path, response.body);
      else await response.body?.cancel();
      return isRefused
        ? { kind: 'refused' }
        : answered(response.status, (name) => response.headers.get(name));
    } catch {
      return { kind: 'unanswered' };
    }
  };
