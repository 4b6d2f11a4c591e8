import { type Static, type TObject, type TProperties, type TSchema, Type } from '@sinclair/typebox';
import { MEMBER, type Stored, sampleMemberAccount } from '../../content/member';
import {
  acting,
  type Call,
  type Definition,
  type Method,
  Refusal,
  type Route,
  route,
  since,
} from '../../route';
import { type Account, kept, type LearningState } from '../../state';
import { Table } from './table';

/** All that the console reads and writes. It is a copy: learners see nothing of it. */
export const memberOf = kept((content) => {
  const sample = structuredClone(sampleMemberAccount(content));
  /** Each is replaced by whatever is sent. */
  const documents: Record<'profile' | 'author' | 'config', object> = sample;
  return {
    ...sample,
    ...documents,
    lessons: new Table(sample.lessons),
    categories: new Table(sample.categories),
    tracks: new Table(sample.tracks),
    userGroups: new Table(sample.userGroups),
    authorisations: new Table(sample.authorisations),
    notifications: new Table(sample.notifications),
    suggestions: new Table(sample.suggestions),
    cursuses: new Table(sample.cursuses),
    media: new Table([]),
    /** Every save of every lesson, and the edits between them. */
    savedVersions: [] as Stored[],
    history: new Table([]),
    bookmarks: new Set<string>(),
    usersToMerge: new Set<string>(),
  };
});

export type Member = ReturnType<typeof memberOf>;

/** Anybody's profile; the member's comes with what the console needs to know. */
export function withMemberProfile(state: LearningState, account: Account): object {
  if (account._id !== MEMBER) return account.profile;
  const { profile, options, accessingAccounts } = memberOf(state);
  return { ...account.profile, login: account.login, ...profile, options, accessingAccounts };
}

type Handler<Query extends TProperties, Body extends TSchema> = (
  call: Call<Static<TObject<Query>>, Static<Body>> & { readonly account: Account; readonly member: Member },
) => unknown;

/** A request that only the member may send, and only in the member's own name. */
export const ownRoute = <Query extends TProperties = Record<never, never>, Body extends TSchema = TSchema>(
  method: Method,
  definition: Definition<Query, Body>,
  handle: Handler<Query, Body>,
): Route =>
  route(method, definition, (call) => {
    if (call.account._id !== MEMBER) throw new Refusal(403);
    return handle({ ...call, member: memberOf(call.state) });
  });

/** The same with the acting ids allowed, as nearly all requests of the console have them. */
export const memberRoute = <Query extends TProperties = Record<never, never>, Body extends TSchema = TSchema>(
  method: Method,
  definition: Definition<Query, Body>,
  handle: Handler<Query, Body>,
): Route =>
  ownRoute<Query, Body>(
    method,
    { ...definition, query: Object.assign({}, acting, definition.query) },
    handle,
  );

/** The query of the console's lists. */
export const onlineSince = { status: Type.Literal('online'), ...since };

/** A learner as the console lists them. */
export function userOf({ accounts }: LearningState, id: string | undefined) {
  const account = accounts.get(id ?? '');
  if (!account) throw new Refusal(404);
  const { _id, email, alias } = account.profile;
  return { _id, email, alias, login: account.login };
}
