import { entryOf } from '../common/unknown';
import type { RequestError } from '../state/lifecycle';

const TERMS_CODE = 'MUST_AGREE_WITH_TERMS_OF_SERVICE';

/** These say nothing about the request itself: the session is over, the server was too slow or has too much to do. */
const PASSING: readonly number[] = [401, 408, 429];

type Refusal = Pick<RequestError, 'status' | 'body'>;

/** The user has to accept the terms of use before anything else. */
export const asksToAcceptTerms = ({ status, body }: Refusal): boolean =>
  status === 403 && entryOf(body, 'code') === TERMS_CODE;

/** The server has judged the request, or answered it with something else: sent again as it is, it will hardly fare better. */
export const isDefiniteRefusal = (error: Refusal): boolean => {
  const { status = 0 } = error;
  return status >= 200 && status < 500 && !PASSING.includes(status) && !asksToAcceptTerms(error);
};
