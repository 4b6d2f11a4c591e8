import { Type } from '@sinclair/typebox';
import { openRoute, Refusal, route } from '../route';
import { type Account, type LearningState, newId, signIn } from '../state';

const text = Type.String();

function findAccount(state: LearningState, login: string): Account | undefined {
  const wanted = login.toLowerCase();
  return [...state.accounts.values()].find((account) => account.login.toLowerCase() === wanted);
}

/** What a login, an account creation and a merge answer: the profile with the token and the terms. */
export function session(state: LearningState, account: Account) {
  const [configuration] = state.content.configurations;
  return {
    ...account.profile,
    token: signIn(state, account),
    support: configuration?.support,
    tosVersion: configuration?.tosVersion,
    tosContent: configuration?.tosContent,
  };
}

function logIn(state: LearningState, login: string, password: string) {
  const account = findAccount(state, login);
  if (account?.password !== password) throw new Refusal(401);
  return session(state, account);
}

function createAccount(state: LearningState, login: string | null, password: string | null): Account {
  if (login && findAccount(state, login)) throw new Refusal(409);
  const _id = newId();
  const account: Account = {
    _id,
    login: login ?? _id,
    password: password ?? newId(),
    groups: state.content.groups.slice(0, 1).map((group) => group._id),
    managedGroups: [],
    profile: {
      _id,
      email: login ?? '',
      alias: login?.split('@')[0] ?? '',
      points: 0,
      acceptedTosVersion: 0,
      acceptedCguVersion: 0,
      isAccountSecured: login !== null,
      fields: {},
      avatars: [],
      accountsMerge: [],
      duplicates: [],
      notificationsSettings: { emails: { disabled: false }, notifications: { disabled: false } },
    },
  };
  state.accounts.set(_id, account);
  return account;
}

const credentials = { login: text, password: text };
const parent = { parentMemberId: text };

export const loginRoutes = [
  openRoute('POST', { path: '/login', form: true, body: Type.Object(credentials) }, ({ state, body }) =>
    logIn(state, body.login, body.password),
  ),
  ...['/login-wbt', '/login-cross-kn', '/login-ldap'].map((path) =>
    openRoute(
      'POST',
      { path, form: true, query: parent, body: Type.Object(credentials) },
      ({ state, body }) => logIn(state, body.login, body.password),
    ),
  ),
  openRoute(
    'POST',
    { path: '/check-login', body: Type.Object({ email: text }) },
    // An address with an account is answered 403 and one without 404; there is no success.
    ({ state, body }) => {
      throw new Refusal(findAccount(state, body.email) ? 403 : 404);
    },
  ),
  route('POST', { path: '/logout', body: Type.Object({ access_token: text }) }, ({ state, body }) => {
    state.sessions.delete(body.access_token);
    return {};
  }),
  openRoute(
    'POST',
    {
      path: '/public/users/',
      body: Type.Object({
        login: Type.Union([text, Type.Null()]),
        password: Type.Union([text, Type.Null()]),
      }),
    },
    ({ state, body }) => session(state, createAccount(state, body.login, body.password)),
  ),
];
