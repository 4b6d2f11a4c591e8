import { entryOf } from '../common/unknown';
import type { RequestError } from '../state/lifecycle';

const TERMS_CODE = 'MUST_AGREE_WITH_TERMS_OF_SERVICE';

/** These say nothing about the request itself: the session is over, the server was too slow or has too much to do. */
const PASSING: readonly number[] = [401, 408, 429];

/** The mark that every failed request has, and no exception of our own. */
export const isRequestError = (error: unknown): error is RequestError =>
  entryOf(error, 'isNetworkError') === true;

type Refusal = Pick<RequestError, 'status' | 'body'>;

/** The user has to accept the terms of use before anything else. */
export const asksToAcceptTerms = ({ status, body }: Refusal): boolean =>
  status === 403 && entryOf(body, 'code') === TERMS_CODE;

/** The server has judged the request, or answered it with something else: sent again as it is, it will hardly fare better. */
export const isDefiniteRefusal = (error: Refusal): boolean => {
  const { status = 0 } = error;
  return status >= 200 && status < 500 && !PASSING.includes(status) && !asksToAcceptTerms(error);
};

/** A gateway's word for a server that doesn't answer, or the server's own that it can't work now. */
const UNAVAILABLE: readonly number[] = [502, 503, 504];

/** Nothing is known of what the server makes of it: it is out of reach, or something else has answered in its place. */
export const isUnanswered = ({ status = 0 }: Refusal): boolean => status < 300;

/**
 * What a failure is about: the record that was sent; the server, which has stumbled, perhaps over this record only; or
 * the way there, on which nothing gets through at present.
 */
export function whatFailed(error: Refusal): 'record' | 'server' | 'way' {
  if (isDefiniteRefusal(error)) return 'record';
  const { status = 0 } = error;
  return status >= 500 && !UNAVAILABLE.includes(status) ? 'server' : 'way';
}
