import { type Static, type TObject, type TProperties, type TSchema, Type } from '@sinclair/typebox';
import { Value } from '@sinclair/typebox/value';
import type { Account, LearningState } from './state';

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/** A request after the checks that all requests share: known path, headers, signed-in account. */
export type RawCall = {
  readonly state: LearningState;
  readonly account: Account | undefined;
  readonly params: Readonly<Record<string, string>>;
  readonly query: unknown;
  readonly body: unknown;
  /** The address under which the asker reaches this server, for links in answers. */
  readonly origin: string;
};

export type Call<Query, Body> = Omit<RawCall, 'account' | 'query' | 'body'> & {
  readonly query: Query;
  readonly body: Body;
};

export type Route = {
  readonly method: Method;
  readonly path: string;
  readonly version?: number;
  readonly open: boolean;
  readonly body: 'none' | 'json' | 'form' | 'multipart';
  readonly run: (call: RawCall) => unknown;
};

/** An answer other than 200. */
export class Refusal extends Error {
  readonly status: number;
  readonly answer: unknown;
  constructor(status: number, answer: unknown = {}) {
    super(`refused with ${status}`);
    this.status = status;
    this.answer = answer;
  }
}

/** What the app sent is not what it should send: answered 400 and kept among the server's complaints. */
export class WrongRequest extends Refusal {
  readonly complaint: string;
  constructor(complaint: string, status = 400) {
    super(status, { message: complaint });
    this.complaint = complaint;
  }
}

/** A list's query may ask for what has changed since a date. */
export const since = { since: Type.Optional(Type.String()) };

/** Whoever works for somebody else's account says so, and by which right. */
export const acting = {
  actingUserId: Type.Optional(Type.String({ minLength: 1 })),
  actingAuthorisationId: Type.Optional(Type.String({ minLength: 1 })),
};

export type Definition<Query extends TProperties, Body extends TSchema> = {
  /**
   * Path under the API's base address. `{user}`, `{users}` and `{member}` also stand for `preview`;
   * `:name` is a parameter.
   */
  readonly path: string;
  /** Of the interface; 1 by default. */
  readonly version?: number;
  /** Allowed query fields; any other one is refused. */
  readonly query?: Query;
  /** What the body has to be. Without it, a body is refused. */
  readonly body?: Body;
  /** The body comes form-encoded, not as JSON. */
  readonly form?: boolean;
  /** The body comes as a form with files, each of which arrives as its `name` and `text`. */
  readonly multipart?: boolean;
};

function checked<Schema extends TSchema>(what: string, schema: Schema, value: unknown): Static<Schema> {
  if (Value.Check(schema, value)) return value;
  const faults = [...Value.Errors(schema, value)].map((fault) => `${fault.path || '/'} ${fault.message}`);
  throw new WrongRequest(`${what}: ${faults.slice(0, 5).join('; ')}`);
}

function reader<Query extends TProperties, Body extends TSchema>(definition: Definition<Query, Body>) {
  const query: TObject<Query> = Type.Object(definition.query ?? ({} as Query), {
    additionalProperties: false,
  });
  const body = definition.body;
  return (call: RawCall): Call<Static<TObject<Query>>, Static<Body>> => ({
    state: call.state,
    params: call.params,
    origin: call.origin,
    query: checked('query', query, call.query),
    body: checked('body', body ?? (Type.Undefined() as TSchema as Body), call.body),
  });
}

function bodyKind({ body, form, multipart }: Omit<Definition<TProperties, TSchema>, 'query'>): Route['body'] {
  if (!body) return 'none';
  if (multipart) return 'multipart';
  return form ? 'form' : 'json';
}

/** A request that anybody may send. */
export function openRoute<Query extends TProperties = Record<never, never>, Body extends TSchema = TSchema>(
  method: Method,
  definition: Definition<Query, Body>,
  handle: (call: Call<Static<TObject<Query>>, Static<Body>>) => unknown,
): Route {
  const read = reader(definition);
  const { path, version } = definition;
  return { method, path, version, open: true, body: bodyKind(definition), run: (call) => handle(read(call)) };
}

/** A request that needs the token of a signed-in account. */
export function route<Query extends TProperties = Record<never, never>, Body extends TSchema = TSchema>(
  method: Method,
  definition: Definition<Query, Body>,
  handle: (call: Call<Static<TObject<Query>>, Static<Body>> & { readonly account: Account }) => unknown,
): Route {
  const read = reader(definition);
  return {
    method,
    path: definition.path,
    version: definition.version,
    open: false,
    body: bodyKind(definition),
    run: (call) => {
      if (!call.account) throw new Refusal(401);
      return handle({ ...read(call), account: call.account });
    },
  };
}
