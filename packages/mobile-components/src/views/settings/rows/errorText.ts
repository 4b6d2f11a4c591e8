import { entryOf } from '@meridane/core/common/unknown';

function asJson(thrown: unknown): string {
  try {
    return JSON.stringify(thrown) ?? '';
  } catch {
    // It refers to itself, or holds what JSON can't.
    return '';
  }
}

/** Whatever was thrown, for somebody who looks for a fault. */
export function errorText(thrown: unknown): string {
  const message = entryOf(thrown, 'message');
  return typeof message === 'string' && message ? `${asJson(thrown)}-${message}` : asJson(thrown);
}
