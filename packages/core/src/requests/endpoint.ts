import type { HttpBody, HttpFields, HttpRequest } from '@meridane/platform/http';
import type { Answer, RequestError } from '../state/lifecycle';

/**
 * How to write an endpoint builder: a function of the operation's arguments that gives a request factory.
 *
 *     export const userTracksUrl = (pageSize: number, page: number) =>
 *       endpoint<ListAnswer<TrackRecord>>('GET', path`{user}/tracks/${pageSize}/${page}`);
 *
 *     export const updateBattle = (update: BattleUpdate) =>
 *       endpoint<Battle>('PUT', path`{user}/battles/${update.battleId}`, { json: update });
 *
 * Run it with `requestThunk` or `fsaRequest` (lifecycle actions) or `plainRequest` (none) of `requests/request`. The
 * type argument is what the server answers. A query is `{ query: { since } }`. The user's token goes along unless
 * `bearer: false` is given. Query and form fields that are undefined or null are left out, empty texts are sent. What
 * depends on the session is a function of the context:
 * `endpoint('GET', path`…`, ({ integrationType }) => ({ query: … }))`.
 *
 * Builders stand in their domain's `endpoints.ts`. `endpoints.test.ts` doesn't compile until it has a call of a new one; it
 * sends them all to the learning server, which has to know them too (`tests/README.md`).
 */
export type RequestFactory<Body = unknown> = (
  apiUrl: ApiUrl,
  context: RequestContext,
) => PreparedRequest<Body>;

/** The address of the interface in one of its versions, without a final slash. */
export type ApiUrl = (version?: number) => string;

/** What every request tells of the session, read from the state when the request is built. */
export interface RequestContext {
  readonly accessToken?: string | null;
  readonly locale?: string | null;
  readonly appName?: string | null;
  readonly appVersion?: string | null;
  readonly appFlavour?: string | null;
  readonly integrationType?: string | null;
  readonly previewContext?: unknown;
  readonly _ownerMemberId?: string | null;
  readonly eventId?: string | null;
  readonly locationId?: string | null;
  /** For whom the user acts, and by which right. */
  readonly actingUserId?: string | null;
  readonly actingAuthorisationId?: string | null;
}

declare const answer: unique symbol;

/** What an answer is about; what is left out doesn't matter to it. */
export interface Scope {
  readonly organisation?: string | null;
  readonly language?: string | null;
  readonly actingUserId?: string | null;
  readonly actingAuthorisationId?: string | null;
}

/** What came of a request. A refusal is an error and a response. */
export interface Result {
  readonly error?: RequestError;
  readonly response?: Answer;
}

export type Send = (request: PreparedRequest) => Promise<Result>;

/** A request ready to be sent, as often as needed. */
export interface PreparedRequest<Body = unknown> extends Pick<HttpRequest, 'keepsNulls' | 'givesBytes'> {
  readonly method: Method;
  /** Null when an id cannot stand in an address; such a request fails without being sent. */
  readonly url: string | null;
  readonly query?: HttpFields;
  readonly headers: Readonly<Record<string, string>>;
  readonly body?: HttpBody;
  readonly timeout?: number;
  /** Of a list in pages: where another one is. */
  readonly pageUrl?: (page: number) => string | null;
  /** Sent under the user's own session: an answer that comes after the session ended is ignored. */
  readonly session?: { readonly token: string | null };
  /** The same for what it is about. */
  readonly scope?: Scope;
  readonly beacon?: { readonly url: string; readonly data: unknown };
  /** Sends it, when it cannot simply go out at once. */
  readonly sentBy?: (request: PreparedRequest, send: Send) => Promise<Result>;
  /** Tells the slices of the answer, when something must happen before or after. */
  takenBy?(tell: () => void, body: Body): void;
  /** Only for the compiler: what the server answers. */
  readonly [answer]?: Body;
}

export type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** A path below the interface's address; null when one of its ids cannot stand in an address. */
export type Path = (context: RequestContext) => string | null;

/** At most one of `json`, `form`, `multipart` and `file` is the body. */
export interface EndpointOptions extends Pick<HttpRequest, 'keepsNulls' | 'givesBytes'> {
  readonly query?: HttpFields;
  readonly json?: unknown;
  readonly form?: HttpFields;
  readonly multipart?: Readonly<Record<string, string | Blob>>;
  readonly file?: Blob;
  readonly headers?: Readonly<Record<string, string>>;
  readonly timeout?: number;
  /** False for requests that need no logged user; true by default. */
  readonly bearer?: boolean;
  /** Of the interface; 1 by default. */
  readonly version?: number;
  readonly scope?: Scope;
}

function segmentOf(id: string | number): string | null {
  // Every client resolves these two away, encoded or not, and would reach another address.
  if (id === '.' || id === '..') return null;
  try {
    return encodeURIComponent(id ?? '');
  } catch {
    // Half a surrogate pair is no character.
    return null;
  }
}

const previewWords = /\{(user|users|member)\}/g;

/**
 * A path whose ids are each encoded as one segment, whatever they hold. `{user}`, `{users}` and `{member}` become
 * "preview" in a preview.
 */
export const path =
  (words: TemplateStringsArray, ...ids: readonly (string | number)[]): Path =>
  ({ previewContext }) => {
    const segments = ids.map(segmentOf);
    if (segments.includes(null)) return null;
    const fixed = words.map((part) =>
      part.replace(previewWords, (_, word) => (previewContext ? 'preview' : word)),
    );
    return fixed.reduce((text, part, i) => text + segments[i - 1] + part);
  };

function bodyOf({ json, form, multipart, file }: EndpointOptions): HttpBody | undefined {
  if (json !== undefined) return { kind: 'json', value: json };
  if (form) return { kind: 'form', fields: form };
  if (multipart) return { kind: 'multipart', fields: multipart };
  return file && { kind: 'file', file };
}

/** Describes one request to the interface; see the top of this file. */
export const endpoint =
  <Body = unknown>(
    method: Method,
    path: Path,
    options: EndpointOptions | ((context: RequestContext) => EndpointOptions) = {},
  ): RequestFactory<Body> =>
  (apiUrl, context) => {
    const chosen = typeof options === 'function' ? options(context) : options;
    const token = context.accessToken ?? null;
    const below = path(context);
    // What is public may be asked for by nobody, too.
    const bearer = chosen.bearer !== false && !(token === null && /^\/?public\//.test(below ?? ''));
    return {
      method,
      url: below === null ? null : `${apiUrl(chosen.version)}${below.startsWith('/') ? '' : '/'}${below}`,
      query: chosen.query,
      headers: {
        Accept: 'application/json',
        ...(bearer && token && { authorization: `Bearer ${token}` }),
        ...chosen.headers,
      },
      body: bodyOf(chosen),
      timeout: chosen.timeout,
      keepsNulls: chosen.keepsNulls,
      givesBytes: chosen.givesBytes,
      session: bearer ? { token } : undefined,
      scope: chosen.scope,
    };
  };
