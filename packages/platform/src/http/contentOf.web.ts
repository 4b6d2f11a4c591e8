import type { Content } from './contentOf';

// In bytes. Browsers make room for long texts one by one, which takes many times longer than to fill it.
const LARGE = 1_000_000;
const PORTION = 32_000;

/** Large records come part by part: turned into text at once, they would keep the page from answering touches. */
export async function contentOf(response: Response): Promise<Content> {
  const { headers } = response;
  const length = headers.get('content-length');
  const isSmall = length !== null && Number(length) <= LARGE;
  if (isSmall || !headers.get('content-type')?.includes('json')) return { text: await response.text() };

  const content = await response.blob();
  const decoder = new TextDecoder();
  let bytes = new Uint8Array();
  let fetched = 0;
  const more = async () => {
    if (bytes.length === 0) {
      if (fetched >= content.size) return undefined;
      bytes = new Uint8Array(await content.slice(fetched, fetched + LARGE).arrayBuffer());
      fetched += bytes.length;
    }
    const portion = bytes.subarray(0, PORTION);
    bytes = bytes.subarray(PORTION);
    return decoder.decode(portion, { stream: true });
  };
  return { text: (await more()) ?? '', more };
}
