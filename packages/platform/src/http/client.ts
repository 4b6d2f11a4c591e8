import { askForBytes } from './bytes';
import { askForText } from './textInParts';

/** What has begun to arrive. */
export interface Answer extends Pick<Response, 'ok' | 'status' | 'text' | 'arrayBuffer'> {
  readonly headers: Pick<Headers, 'get'>;
  /** Gives the next part of the text as soon as it is there; nothing after the last. */
  readonly nextPart?: () => Promise<string | undefined>;
}

export type Question = RequestInit & { readonly method: string };

/**
 * Asks with the older of the phone's two clients. The newer one, which is `fetch`, may never say on an iPhone that an
 * answer has broken off, and has its texts decoded by the app, letter by letter; but it alone can send files.
 */
export function ask(url: string, question: Question, wantsBytes: boolean): Promise<Answer> {
  const { body } = question;
  if (body && typeof body !== 'string') return fetch(url, question);
  return wantsBytes ? askForBytes(url, question) : askForText(url, question);
}
