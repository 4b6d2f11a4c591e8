/** What only the management console asks for, which has no screen on a phone. */
import { readFileSync } from 'node:fs';
import type { sendHttp } from '../../../packages/platform/src/http';
import { BUILT_IN_SERVER } from '../release';
import type { App } from './app';

const DOCUMENT = 'documents/stock-room.pdf';
/**
 * Read once, when the module loads, so a missing file fails at the import and not in the middle of
 * a story.
 */
const stored = readFileSync(new URL(`../../../server/src/content/media/${DOCUMENT}`, import.meta.url));

export async function fetchDocument({ exported }: App): Promise<void> {
  const outcome = await exported<typeof sendHttp>('sendHttp')({
    method: 'GET',
    url: `${BUILT_IN_SERVER}/media/${DOCUMENT}`,
    givesBytes: true,
  });
  // This is false for every outcome but an answer, so the one check below covers a failed request,
  // too.
  const body = outcome.kind === 'answered' && outcome.body;
  if (!(body instanceof Uint8Array) || !stored.equals(body)) throw new Error('A document arrives damaged');
}
