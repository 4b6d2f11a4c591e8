import type { Observable } from 'rxjs';
import { catchError, EMPTY, filter, tap } from 'rxjs';
import { now } from '../common/clock';
import { entryOf } from '../common/unknown';
import type { OriginalData, RequestBody, RequestType } from '../state/actions';
import {
  FETCH_ALL_DESIGNS,
  FETCH_LESSON_CATALOG,
  FETCH_USER_ACTIVITIES,
  FETCH_USER_CONFIG,
  FETCH_USER_NOTIFICATIONS,
  FETCH_USER_PROFILE,
  GET_SIGNED_REQUEST_URL,
  GET_UPLOAD_PROFILE_PICTURE,
} from '../state/actionTypes';
import type { Answer, RequestError } from '../state/lifecycle';
import { rejectedAction, resolvedAction, startAction } from '../state/lifecycle';
import type { RootState } from '../state/rootState';
import type { Dispatch, Thunk } from '../state/store';
import type { ApiUrl, PreparedRequest, RequestContext, RequestFactory } from './endpoint';
import type { GetState, ResponseHandler } from './handlers';
import { defaultHandlers, handlersAsObservable } from './handlers';
import { applyHeaders, DefaultHeaders } from './headers';

export type { Answer, RequestFactory };

/** Builds the request at once, and sends it at each subscription. */
type RequestFunction = <Body>(
  dispatch: Dispatch,
  getState: GetState,
  factory: RequestFactory<Body>,
) => Observable<Answer<Body>>;

/** The server named when the app was built. */
export function buildTimeHost(): string {
  const host = process.env.EXPO_PUBLIC_SERVER ?? 'localhost';
  return /^https?:/.test(host) ? host : `https://${host}`;
}

export const defaultApiUrl: ApiUrl = (version = 1) => `${buildTimeHost()}/api/v${version}`;

const textOf = (record: unknown, name: string): string | null => {
  const value = entryOf(record, name);
  return typeof value === 'string' ? value : null;
};

/** What requests tell until the session is set up. */
export const defaultRequestParams = ({ userProfile, appContext }: RootState): RequestContext => ({
  accessToken: textOf(userProfile, 'token'),
  eventId: textOf(Reflect.get(appContext, 'event'), 'id'),
  locale: textOf(appContext, 'locale'),
  appName: textOf(appContext, 'appName'),
  appVersion: textOf(appContext, 'appVersion'),
  locationId: textOf(appContext, 'locationId'),
});

/** Completes a prepared request and hands it to a runner. */
export const doRequest = <Body, R>(
  request: PreparedRequest<Body>,
  addHeaders: (request: PreparedRequest<Body>) => PreparedRequest<Body>,
  run: (request: PreparedRequest<Body>) => R,
): R => run(addHeaders(request));

export const requestAsObservable =
  (
    apiUrl: ApiUrl,
    contextOf: (state: RootState) => RequestContext,
    handlers: readonly ResponseHandler[],
  ): RequestFunction =>
  (dispatch, getState, factory) => {
    const context = contextOf(getState());
    return doRequest(
      factory(apiUrl, context),
      applyHeaders(context, [DefaultHeaders]),
      handlersAsObservable(dispatch, getState, handlers),
    );
  };

let request = requestAsObservable(defaultApiUrl, defaultRequestParams, defaultHandlers);

/** Tells the layer whom it talks to and for whom; called once at the start, before any request. */
export function initRequest(
  apiUrl: ApiUrl = defaultApiUrl,
  contextOf: (state: RootState) => RequestContext = defaultRequestParams,
  handlers: readonly ResponseHandler[] = defaultHandlers,
): void {
  request = requestAsObservable(apiUrl, contextOf, handlers);
}

export type RequestThunk<K extends RequestType> = Thunk<Observable<Answer<RequestBody<K>>>>;

/** Data may be left out only where the request type has none. */
type DataArgument<K extends RequestType> =
  undefined extends OriginalData<K> ? [data?: OriginalData<K>] : [data: OriginalData<K>];

/** What is asked for the user, whatever organisation the user works for. */
const OF_THE_USER: ReadonlySet<string> = new Set([
  FETCH_ALL_DESIGNS,
  FETCH_USER_ACTIVITIES,
  FETCH_USER_CONFIG,
  FETCH_USER_NOTIFICATIONS,
  FETCH_USER_PROFILE,
  GET_SIGNED_REQUEST_URL,
  GET_UPLOAD_PROFILE_PICTURE,
]);

/** What is fetched anew in another language, and then only as it changes: texts that come late would stay. */
const OF_A_LANGUAGE: ReadonlySet<string> = new Set([FETCH_LESSON_CATALOG]);

/**
 * Tells whether an outcome is about an organisation or in a language that the user has left since the call: it must
 * not fill the slices of the next one. What was sent to be stored is always told, or it would be sent again.
 */
function leavingOf(type: string, getState: GetState): (outcome: { readonly method: string }) => boolean {
  const { _ownerMemberId: organisation, preferredLocale: language } = getState().appContextNatif;
  return ({ method }) => {
    const current = getState().appContextNatif;
    const hasLeftOrganisation =
      !!organisation && !OF_THE_USER.has(type) && (current._ownerMemberId || organisation) !== organisation;
    const hasLeftLanguage = OF_A_LANGUAGE.has(type) && current.preferredLocale !== language;
    return method === 'GET' && (hasLeftOrganisation || hasLeftLanguage);
  };
}

/**
 * Runs a request with its lifecycle actions: the start is dispatched now, the request goes out at each subscription
 * and dispatches its outcome. The stream gives the answer and completes, or fails with a `RequestError`; it
 * completes without an answer, and without an action, when the session it was sent under has ended meanwhile or the
 * user has left the organisation that it is about.
 */
export function fsaRequest<K extends RequestType>(
  dispatch: Dispatch,
  getState: GetState,
  factory: RequestFactory<RequestBody<K>>,
  type: K,
  ...[data]: DataArgument<K>
): Observable<Answer<RequestBody<K>>> {
  const opId = now();
  const isLeft = leavingOf(type, getState);
  dispatch(startAction(type, data, opId));
  return request(dispatch, getState, factory).pipe(
    catchError((error: RequestError) => {
      if (isLeft(error)) return EMPTY;
      throw error;
    }),
    filter((answer) => !isLeft(answer)),
    tap({
      next: ({ body }) => dispatch(resolvedAction(type, body, data, opId)),
      error: (error: RequestError) => dispatch(rejectedAction(type, error, data, opId)),
    }),
  );
}

/** The thunk that does nothing but run one request: `fetchTrack = (id) => requestThunk(getTrack(id), FETCH_TRACK)`. */
export const requestThunk =
  <K extends RequestType>(
    factory: RequestFactory<RequestBody<K>>,
    type: K,
    ...data: DataArgument<K>
  ): RequestThunk<K> =>
  (dispatch, getState) =>
    fsaRequest(dispatch, getState, factory, type, ...data);

/** Runs a request without lifecycle actions. */
export const plainRequest = <Body>(
  dispatch: Dispatch,
  getState: GetState,
  factory: RequestFactory<Body>,
): Observable<Answer<Body>> => request(dispatch, getState, factory);
