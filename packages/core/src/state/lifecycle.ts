import { now } from '../common/clock';
import type { OriginalData, RequestBody, RequestType } from './actions';

/** Why a request failed, as far as anyone may keep it: never the request's own headers or body. */
export interface RequestError {
  /** The HTTP status; none when no answer came. */
  readonly status?: number;
  readonly message: string;
  readonly isNetworkError: boolean;
  readonly method: string;
  /** The parsed body of the answer. */
  readonly body?: unknown;
}

/** What the server answered, as far as anyone may keep it: never the request's own headers or body. */
export interface Answer<Body = unknown> {
  readonly status: number;
  readonly body: Body;
  readonly method: string;
}

export type Resolved<T extends string> = `${T}_RESOLVED`;
export type Rejected<T extends string> = `${T}_REJECTED`;

/** The action type of a request that succeeded. */
export const resolve = <const T extends string>(type: T): Resolved<T> => `${type}_RESOLVED`;
/** The action type of a request that failed. */
export const reject = <const T extends string>(type: T): Rejected<T> => `${type}_REJECTED`;

const clientIdOf = (data: unknown): string | null =>
  typeof data === 'object' && data !== null && 'cid' in data && typeof data.cid === 'string'
    ? data.cid
    : null;

export function startAction<K extends RequestType>(type: K, data: OriginalData<K>, opId = now()) {
  return { type, payload: data, cid: clientIdOf(data), opId };
}

export function resolvedAction<K extends RequestType>(
  type: K,
  body: RequestBody<K>,
  data: OriginalData<K>,
  opId = now(),
) {
  return { type: resolve(type), payload: body, cid: clientIdOf(data), originalData: data, opId };
}

export function rejectedAction<K extends RequestType>(
  type: K,
  error: RequestError,
  data: OriginalData<K>,
  opId = now(),
) {
  return { type: reject(type), payload: error, originalData: data, opId };
}

/** One of the three actions that a request of this type goes through. */
export type LifecycleAction<K extends RequestType> =
  | ReturnType<typeof startAction<K>>
  | ReturnType<typeof resolvedAction<K>>
  | ReturnType<typeof rejectedAction<K>>;
