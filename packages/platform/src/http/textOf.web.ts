/** In bytes, what a browser turns into text within a frame. */
const PORTION = 1_000_000;

/** The content of an answer as text. All at once, a large one would keep the page from answering touches. */
export async function textOf(response: Response): Promise<string> {
  const length = response.headers.get('content-length');
  if (length !== null && Number(length) < PORTION) return response.text();
  const content = await response.blob();
  const decoder = new TextDecoder();
  let text = '';
  for (let start = 0; start < content.size; start += PORTION) {
    const portion = await content.slice(start, start + PORTION).arrayBuffer();
    text += decoder.decode(portion, { stream: true });
  }
  return text + decoder.decode();
}
