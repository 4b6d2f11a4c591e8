import type { Content } from './contentOf';

/** In bytes, what a browser turns into text within a frame. */
const PORTION = 1_000_000;

/** Large records come part by part: turned into text at once, they would keep the page from answering touches. */
export async function contentOf(response: Response): Promise<Content> {
  const { headers } = response;
  const length = headers.get('content-length');
  const isSmall = length !== null && Number(length) <= PORTION;
  if (isSmall || !headers.get('content-type')?.includes('json')) return { text: await response.text() };

  const content = await response.blob();
  const decoder = new TextDecoder();
  let start = 0;
  const more = async () => {
    if (start >= content.size) return undefined;
    const portion = await content.slice(start, start + PORTION).arrayBuffer();
    start += PORTION;
    return decoder.decode(portion, { stream: start < content.size });
  };
  const text = (await more()) ?? '';
  return start < content.size ? { text, more } : { text };
}
