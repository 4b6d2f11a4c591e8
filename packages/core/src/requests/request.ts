import { nextTurn } from '@meridane/platform/interactions/nextTurn';
import {
  catchError,
  concat,
  concatMap,
  defaultIfEmpty,
  defer,
  EMPTY,
  filter,
  from,
  identity,
  map,
  type Observable,
  type OperatorFunction,
  of,
  tap,
  throwError,
} from 'rxjs';
import { now } from '../common/clock';
import { entryOf } from '../common/unknown';
import type { OriginalData, RequestBody, RequestType } from '../state/actions';
import type { Answer, RequestError } from '../state/lifecycle';
import { rejectedAction, resolvedAction, startAction } from '../state/lifecycle';
import type { RootState } from '../state/rootState';
import type { Dispatch, Thunk } from '../state/store';
import { accept } from './accept';
import type { ApiUrl, PreparedRequest, RequestContext, RequestFactory } from './endpoint';
import type { GetState, ResponseHandler } from './handlers';
import { defaultHandlers, handlersAsObservable } from './handlers';
import { applyHeaders, DefaultHeaders } from './headers';
import { followPages } from './pages';
import { isWanted, scopeOf } from './wanted';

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
export type DataArgument<K extends RequestType> =
  undefined extends OriginalData<K> ? [data?: OriginalData<K>] : [data: OriginalData<K>];

/** The last call of each request type. */
const lastCalls = new Map<string, { readonly opId: number; readonly data: unknown }>();

let lastOpId = 0;

/** The time of a call; but a later call has the greater one, whatever the clock does. */
function noteCall(type: string, data: unknown): number {
  lastOpId = Math.max(now(), lastOpId + 1);
  lastCalls.set(type, { opId: lastOpId, data });
  return lastOpId;
}

function wasAskedAgain(type: string, data: unknown, opId: number): boolean {
  const last = lastCalls.get(type);
  return last?.opId !== opId && JSON.stringify(last?.data) === JSON.stringify(data);
}

const LONG = 50;

const lengthOf = (body: unknown): number => {
  const list = entryOf(body, 'results') ?? body;
  return Array.isArray(list) ? list.length : 0;
};

/** Passes a failure on only when all that came before it has been worked through. */
const failLast = <T, R>(source: Observable<T>, work: OperatorFunction<T, R>): Observable<R> =>
  defer(() => {
    let failure: Observable<never> = EMPTY;
    const held = source.pipe(
      catchError((error: unknown) => {
        failure = throwError(() => error);
        return EMPTY;
      }),
    );
    return concat(
      held.pipe(work),
      defer(() => failure),
    );
  });

/**
 * Runs a request with its lifecycle actions: the start is dispatched now, the request goes out at each subscription
 * and dispatches its outcome. The stream gives the answer and completes, or fails with a `RequestError`, or with what
 * a slice threw at the answer. It completes without an answer when that is no longer wanted (`wanted.ts`). Each further
 * page of a list (`pages.ts`) has its own start and outcome, and gives its own answer.
 */
export const fsaRequest = <K extends RequestType>(
  dispatch: Dispatch,
  getState: GetState,
  factory: RequestFactory<RequestBody<K>>,
  type: K,
  ...[data]: DataArgument<K>
): Observable<Answer<RequestBody<K>>> => fsaRequestInto(dispatch, getState, factory, type, data, identity);

/** The same for answers that take long to store. A failure, also one in this work, is told only once it has ended. */
export function fsaRequestInto<K extends RequestType, R>(
  dispatch: Dispatch,
  getState: GetState,
  factory: RequestFactory<RequestBody<K>>,
  type: K,
  data: OriginalData<K>,
  work: OperatorFunction<Answer<RequestBody<K>>, R>,
): Observable<R> {
  const opId = noteCall(type, data);
  const userId = getState().userProfile._id;
  const scope = scopeOf(type, getState());
  const start = () => void dispatch(startAction(type, data, opId));
  start();

  let method = '';
  let prepared: PreparedRequest<RequestBody<K>> | undefined;
  const scoped: typeof factory = (apiUrl, context) => {
    prepared = factory(apiUrl, context);
    method = prepared.method;
    // What was sent to be stored is always told, or it would be sent again.
    if (method === 'GET') prepared = { ...prepared, scope: { ...prepared.scope, ...scope } };
    return prepared;
  };
  const fail = (error: RequestError) => dispatch(rejectedAction(type, error, data, opId));
  /** No slice must go on waiting for an answer that it doesn't get. */
  const giveUp = (message: string) => fail({ message, method, isNetworkError: false });

  const take = (answer: Answer<RequestBody<K>> | undefined) => {
    if (!answer) {
      // After a logout the slices wait for nothing, and after another call for that one.
      const isAwaited = getState().userProfile._id === userId && !wasAskedAgain(type, data, opId);
      if (isAwaited) giveUp('The answer is no longer wanted');
      return;
    }
    const tell = () => void dispatch(resolvedAction(type, answer.body, data, opId));
    if (prepared?.takenBy) prepared.takenBy(tell, answer.body);
    else tell();
  };

  /** To check a long list takes about a frame, and so does storing it: in between, others have their turn. */
  const takeBreath = <A extends Answer>(answer: A): Observable<A> => {
    if (lengthOf(answer.body) < LONG) return of(answer);
    const isStillWanted = () => !!prepared && isWanted(prepared, getState());
    return from(nextTurn()).pipe(
      filter(isStillWanted),
      map(() => answer),
    );
  };

  const ask = (asked: typeof factory) =>
    request(dispatch, getState, asked).pipe(
      map((answer) => {
        const { status, body } = answer;
        const taken = accept(type, method, body, data);
        if (taken) return { ...answer, ...taken };
        const message = 'The answer is not what was sent';
        throw { status, body, method, message, isNetworkError: true } satisfies RequestError;
      }),
      concatMap(takeBreath),
      defaultIfEmpty(undefined),
    );
  const pageAt = (page: number) => {
    const list = prepared;
    if (!list?.pageUrl) return undefined;
    const url = list.pageUrl(page);
    return defer(() => {
      start();
      return ask(() => ({ ...list, url }));
    });
  };
  const answers = followPages(ask(scoped), pageAt).pipe(
    tap(take),
    filter((answer) => answer !== undefined),
  );
  const error = (failure: RequestError | Error) =>
    failure instanceof Error ? giveUp('The answer cannot be used') : fail(failure);
  return failLast(answers, work).pipe(tap({ error }));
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
