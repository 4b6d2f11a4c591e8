/** From here on, in bytes, a browser puts a text together faster when it has arrived as a whole. */
const LARGE = 1_000_000;

/** The content of an answer as text. Browsers put a large one together piece by piece, and the page stands still. */
export async function textOf(response: Response): Promise<string> {
  const length = response.headers.get('content-length');
  return length !== null && Number(length) < LARGE ? response.text() : (await response.blob()).text();
}
