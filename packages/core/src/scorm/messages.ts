import { entryOf } from '../common/unknown';

export const SCORM_DRIVER_CALL = 'SCORM_DRIVER_CALL';
export const SCORM_FRAME_EMPTIED = 'SCORM_FRAME_EMPTIED';

/** What a package has called. It passes texts as a rule, but also numbers or nothing. */
export type ScormCall =
  { readonly kind: 'write'; readonly key: string; readonly value: unknown } | { readonly kind: 'end' };

/** "emptied": the package is unloaded, and has said all that it had to say. */
export type ScormMessage = ScormCall | { readonly kind: 'emptied' | 'other' };

/** Decoded only when it has to be: a percent sign in a value is just that. */
function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return JSON.parse(decodeURIComponent(text));
  }
}

/** Reads what the frame page has posted. Throws when it is no JSON. */
export function readScormMessage(text: string): ScormMessage {
  const message = parse(text);
  const [type, method, key] = ['type', 'method', 'action'].map((name) => entryOf(message, name));
  if (type === SCORM_FRAME_EMPTIED) return { kind: 'emptied' };
  if (type !== SCORM_DRIVER_CALL) return { kind: 'other' };
  if (method !== 'SetValue') return { kind: method === 'Terminate' ? 'end' : 'other' };
  return { kind: 'write', key: typeof key === 'string' ? key : '', value: entryOf(message, 'value') };
}
