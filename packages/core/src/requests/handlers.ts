import { sendBeacon, sendHttp } from '@meridane/platform/http';
import { Observable } from 'rxjs';
import { now } from '../common/clock';
import { entryOf } from '../common/unknown';
import {
  LOGOUT,
  MUST_AGREE_WITH_TOS,
  NETWORK_ERROR,
  SERVICE_TEMPORAY_UNAVAILABLE,
} from '../state/actionTypes';
import { SESSION_EXPIRED } from '../state/appActionTypes';
import type { Answer, RequestError } from '../state/lifecycle';
import type { RootState } from '../state/rootState';
import type { Dispatch } from '../state/store';
import type { PreparedRequest, Send } from './endpoint';
import { withTime } from './pages';
import { asksToAcceptTerms } from './refusals';
import { isWanted } from './wanted';

export type GetState = () => RootState;
export type Reject = (error: RequestError, response?: Answer) => void;
export type Resolve = (error: undefined, response: Answer) => void;

/** Looks at an answer; only the last of a list also gets `resolve`, to settle the request. */
export type ResponseHandler = (
  dispatch: Dispatch,
  getState: GetState,
  error: RequestError | undefined,
  response: Answer | undefined,
) => (reject: Reject, resolve?: Resolve) => void;

const KNOWN_FAILURES = new Set([400, 401, 402, 403, 404, 405, 409, 410, 500]);

/** Tells the app what some refusals mean for it as a whole. */
export const errorStatusHandler: ResponseHandler = (dispatch, getState, error, response) => () => {
  if (!error || !response) return;
  // A refused POST may be a login with a wrong password, which ends no session.
  if (response.status === 401 && response.method !== 'POST') {
    const { token } = getState().userProfile;
    dispatch({ type: LOGOUT, logoutConfig: { keepDesign: true, fromAuthError: true } });
    if (token) dispatch({ type: SESSION_EXPIRED });
  } else if (asksToAcceptTerms(response)) {
    dispatch({ type: MUST_AGREE_WITH_TOS, params: entryOf(response.body, 'params') });
  } else if (response.status === 503) {
    dispatch({ type: SERVICE_TEMPORAY_UNAVAILABLE, res: response });
  }
};

export const networkErrorHandler: ResponseHandler = (dispatch, _getState, error) => () => {
  if (error && !KNOWN_FAILURES.has(error.status ?? 0)) dispatch({ type: NETWORK_ERROR });
};

export const settleResponseHandler: ResponseHandler =
  (_dispatch, _getState, error, response) => (reject, resolve) => {
    if (error) reject(error, response);
    else if (response) resolve?.(error, response);
  };

export const defaultHandlers: readonly ResponseHandler[] = [
  errorStatusHandler,
  networkErrorHandler,
  settleResponseHandler,
];

/** Sends a request and says what came of it, without telling the app. */
export const sendRequest: Send = async ({ url, ...request }) => {
  const { method } = request;
  const askedAt = now();
  const outcome =
    url === null
      ? ({ kind: 'unanswered', message: 'An id cannot stand in an address' } as const)
      : await sendHttp({ ...request, url });
  if (outcome.kind === 'unanswered') {
    return { error: { message: outcome.message, isNetworkError: false, method } };
  }
  const { status, time = askedAt } = outcome;
  const body = withTime(outcome.body, time);
  const response = { status, body, method };
  if (status >= 200 && status < 300) return { response };
  const message = `The server answered ${status}`;
  return { response, error: { status, message, isNetworkError: false, method, body } };
};

/**
 * Sends a prepared request and shows the answer to each handler in turn. `ignore` is called in place of them when the
 * answer is no longer wanted when it comes; nor does such a request go out any more. The promise fails only
 * when a handler does.
 */
export const applyHandlers =
  (
    dispatch: Dispatch,
    getState: GetState,
    handlers: readonly ResponseHandler[],
    resolve: Resolve,
    reject: Reject,
    ignore: () => void,
  ) =>
  async (request: PreparedRequest): Promise<void> => {
    const { method, session, sentBy } = request;
    // What an author has written is stored, whatever the author works on by now.
    if (!isWanted(method === 'GET' ? request : { session }, getState())) return ignore();
    if (request.beacon) sendBeacon(request.beacon.url, request.beacon.data);
    const { error, response } = await (sentBy ? sentBy(request, sendRequest) : sendRequest(request));
    if (!isWanted(request, getState())) return ignore();
    handlers.forEach((handler, i) => {
      const settle = handler(dispatch, getState, error, response);
      if (i === handlers.length - 1) settle(reject, resolve);
      else settle(reject);
    });
  };

/** The endpoint builder said what its server answers; from here on the body has that type. */
const typed = <Body>(response: Answer): Answer<Body> => response as Answer<Body>;

/** Each subscription sends the request anew; leaving does not call it back. */
export const handlersAsObservable =
  (dispatch: Dispatch, getState: GetState, handlers: readonly ResponseHandler[]) =>
  <Body>(request: PreparedRequest<Body>): Observable<Answer<Body>> =>
    new Observable((subscriber) => {
      const run = applyHandlers(
        dispatch,
        getState,
        handlers,
        (_, response) => {
          subscriber.next(typed(response));
          subscriber.complete();
        },
        (error) => subscriber.error({ ...error, isNetworkError: true }),
        () => subscriber.complete(),
      );
      run(request).catch((exception: unknown) => subscriber.error(exception));
    });

/** The same as a promise of the body. It stays open when the answer comes after its session ended. */
export const handlersAsPromise =
  (dispatch: Dispatch, getState: GetState, handlers: readonly ResponseHandler[]) =>
  <Body>(request: PreparedRequest<Body>): Promise<Body> =>
    new Promise((resolve, reject) => {
      const settle: Resolve = (_, response) => resolve(typed<Body>(response).body);
      applyHandlers(dispatch, getState, handlers, settle, reject, () => {})(request).catch(reject);
    });
