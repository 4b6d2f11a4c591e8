import { randomBytes } from 'node:crypto';
import type { Content, MemberConfiguration, Person } from './content/types';

/** A person of the organisation as the server keeps it. */
export type Account = {
  readonly _id: string;
  login: string;
  password: string;
  /** Groups that the person belongs to, and those whose members the person leads. */
  groups: readonly string[];
  managedGroups: readonly string[];
  readonly configurations?: Person['configurations'];
  lastConnection?: string;
  /** The profile as the app receives it, without its token. */
  profile: Person['profile'];
};

/** All that matters of a mail is its link. */
export type Mail = { readonly to: string; readonly link: string };

/** Everything that this server knows. Content is its own copy: a handler may change it. */
export type LearningState = {
  readonly content: Content;
  readonly accounts: Map<string, Account>;
  /** Signed-in accounts by token. */
  readonly sessions: Map<string, Account>;
  readonly sendMail: (mail: Mail) => void;
};

export function createState(content: Content, sendMail: LearningState['sendMail'] = () => {}): LearningState {
  const own = structuredClone(content);
  const accounts = own.people.map(
    ({ role: _role, shows: _shows, ...person }): Account => ({ _id: person.profile._id, ...person }),
  );
  return {
    content: own,
    accounts: new Map(accounts.map((account) => [account._id, account])),
    sessions: new Map(),
    sendMail,
  };
}

/** The configurations that a person works under; the first is the usual one. */
export const configurationsOf = (state: LearningState, account: Account): readonly MemberConfiguration[] =>
  account.configurations ?? state.content.configurations;

/**
 * A place in the state that one family of routes owns: `const battlesOf = kept(() => new Map<string, Battle>())`,
 * then `battlesOf(state)`. Tests look into it the same way.
 */
export function kept<Value extends object>(
  start: (content: Content) => Value,
): (state: LearningState) => Value {
  const values = new WeakMap<LearningState, Value>();
  return (state) => {
    const known = values.get(state);
    if (known) return known;
    const value = start(state.content);
    values.set(state, value);
    return value;
  };
}

/** A new object id: its first eight digits are its creation time. */
export function newId(): string {
  const seconds = Math.floor(Date.now() / 1000);
  return seconds.toString(16).padStart(8, '0') + randomBytes(8).toString('hex');
}

export function signIn(state: LearningState, account: Account): string {
  const token = randomBytes(24).toString('hex');
  state.sessions.set(token, account);
  account.lastConnection = new Date().toISOString();
  return token;
}

type Dated = { readonly _id: string; readonly lastUpdate?: string };

/** A list answer: what has changed since the date that the asker names, or everything. */
export function changedSince<Item extends Dated>(
  records: readonly Item[],
  since: string | undefined,
  deleted: readonly string[] = [],
): { readonly results: readonly Item[]; readonly deleted: readonly string[] } {
  const results = since ? records.filter((record) => (record.lastUpdate ?? '') > since) : records;
  return { results, deleted };
}

/** Pages are as long as the asker wants them, but never longer than this: a few records can fill several. */
export const longestPageOf = kept(() => ({ length: Number.POSITIVE_INFINITY }));

/** Of a list's answer one page, and the number of the next one. */
export function pageOf(
  state: LearningState,
  answer: unknown,
  { size, page }: Readonly<Record<string, string>>,
): unknown {
  const isList = typeof answer === 'object' && answer !== null && 'results' in answer;
  if (!size || !page || !isList || !Array.isArray(answer.results)) return answer;
  const length = Math.min(Number(size), longestPageOf(state).length);
  const end = length * Number(page);
  const results = answer.results.slice(end - length, end);
  return { ...answer, results, ...(end < answer.results.length && { next: Number(page) + 1 }) };
}

/** What each person has ever been sent of each list. */
const sentOf = kept(() => new Map<string, Set<string>>());

/** The ids of a list that the person was sent once and that are not in it any more. */
export function goneFrom(
  list: string,
  state: LearningState,
  account: Account,
  records: readonly Dated[],
): readonly string[] {
  const key = `${account._id} ${list}`;
  const sent = sentOf(state).get(key) ?? new Set();
  sentOf(state).set(key, sent);
  const current = new Set(records.map(({ _id }) => _id));
  for (const id of current) sent.add(id);
  return [...sent].filter((id) => !current.has(id));
}
