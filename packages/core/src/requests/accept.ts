import type { OriginalData, RequestBody, RequestType } from '../state/actions';
import { confirms } from './confirmations';
import { inShape } from './shapes';

/** An answer as the app takes it; nothing when it is not what was asked for, or not about what was sent. */
export function accept<K extends RequestType>(
  type: K,
  method: string,
  body: RequestBody<K>,
  asked: OriginalData<K>,
): { readonly body: RequestBody<K> } | undefined {
  const known = inShape(type, body, asked);
  // What was stored is stored, whatever the server says of it.
  const isUsable = known !== undefined || body === undefined || method !== 'GET';
  const taken = known ?? body;
  return isUsable && confirms(type, taken, asked) ? { body: taken } : undefined;
}
