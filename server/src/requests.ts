import type { Method } from './route';

/** One request as it came in, and what became of it. */
export type ReceivedRequest = {
  readonly method: string;
  /** Path under the API's base address, without query. */
  readonly path: string;
  readonly query: unknown;
  readonly headers: Readonly<Record<string, string | string[] | undefined>>;
  readonly body: unknown;
  readonly accountId: string | undefined;
  status: number | 'lost';
  /** Why the request was refused as not being what the app should send. */
  complaint?: string;
};

/** `POST /user/battles` or `PUT /user/battles/*`, where a star stands for one part of the path. */
export type RequestPattern = `${Method} /${string}`;

export type Disturbance =
  | { readonly kind: 'refuse'; readonly status: number; readonly answer?: unknown }
  /** The request takes effect, but is answered with this text, as JSON unless another type is named. */
  | { readonly kind: 'answer'; readonly status: number; readonly text: string; readonly type?: string }
  /** Hold the answer back until the promise settles. */
  | { readonly kind: 'delay'; readonly until: Promise<unknown> }
  /** Break the connection, before the request has had its effect or after. */
  | { readonly kind: 'lose'; readonly when: 'before' | 'after' }
  /** The network delivers the request twice; the second answer reaches the app. */
  | { readonly kind: 'twice' };

type Planned = { readonly matches: Matcher; readonly disturbance: Disturbance; left: number };
type Matcher = (method: string, path: string) => boolean;

export function matcher(pattern: RequestPattern): Matcher {
  const [wantedMethod, wantedPath = ''] = pattern.split(' ');
  const wanted = wantedPath.split('/');
  return (method, path) => {
    const parts = path.split('/');
    return (
      method === wantedMethod &&
      parts.length === wanted.length &&
      wanted.every((part, index) => part === '*' || part === parts[index])
    );
  };
}

/** Fault injection: decides for each request as it comes in. */
export type Disturber = (request: ReceivedRequest) => Disturbance | undefined;

export class Disturbances {
  private planned: Planned[] = [];
  /** Asked about what nothing is planned for. */
  disturber: Disturber = () => undefined;

  /** Disturbs the next `times` matching requests, or all until the returned function is called. */
  add(pattern: RequestPattern, disturbance: Disturbance, times = Number.POSITIVE_INFINITY): () => void {
    const entry = { matches: matcher(pattern), disturbance, left: times };
    this.planned.push(entry);
    return () => {
      this.planned = this.planned.filter((other) => other !== entry);
    };
  }

  /** What is to happen to this request. */
  take(request: ReceivedRequest): Disturbance | undefined {
    const { method, path } = request;
    const entry = this.planned.find((candidate) => candidate.left > 0 && candidate.matches(method, path));
    if (!entry) return this.disturber(request);
    entry.left -= 1;
    return entry.disturbance;
  }
}
