import type { Answer } from './client';

export interface Content {
  /** The text, or its beginning when more of it comes. */
  readonly text: string;
  /** Gives the next part; nothing after the last. */
  readonly more?: () => Promise<string | undefined>;
}

/** Records are read while they arrive. */
export async function contentOf(response: Answer): Promise<Content> {
  const { headers, nextPart } = response;
  if (!nextPart || !headers.get('content-type')?.includes('json')) return { text: await response.text() };
  return { text: (await nextPart()) ?? '', more: nextPart };
}
