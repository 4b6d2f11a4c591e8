/*
 * Turns several kinds of proof into a session: login and password, what the organisation knows of
 * a person, the identity from a sign-on provider, or a token good for one login. Each way finds an
 * account or creates one and then hands it to `session`, which signs it in and builds the answer.
 * Accounts are keyed by id, so logins are searched for by `findAccount`, and new logins are
 * checked with it to keep them unique. The remaining routes log out, change a password or give an
 * anonymous user a named account.
 */
import { Type } from '@sinclair/typebox';
import { openRoute, Refusal, route } from '../route';
import { type Account, configurationsOf, kept, type LearningState, newId, signIn } from '../state';
import { finishMerge } from './merge';

const text = Type.String();

/** Tokens handed out by single sign-on pages and links, each good for one login: token to account id. */
export const loginTokensOf = kept(() => new Map<string, string>());

/**
 * Case is ignored on both sides, so `Ann` finds `ann` and cannot be registered beside it.
 */
function findAccount(state: LearningState, login: string): Account | undefined {
  const wanted = login.toLowerCase();
  return [...state.accounts.values()].find((account) => account.login.toLowerCase() === wanted);
}

/** What a login, an account creation and a merge answer: the profile with the token and the terms. */
function session(state: LearningState, account: Account) {
  // Only the first configuration counts. An account without one still gets a session, with the
  // support and terms fields undefined.
  const [configuration] = configurationsOf(state, account);
  return {
    ...account.profile,
    token: signIn(state, account),
    support: configuration?.support,
    tosVersion: configuration?.tosVersion,
    tosContent: configuration?.tosContent,
    tosUrl: configuration?.tosUrl,
  };
}

function checkedAccount(state: LearningState, login: string, password: string): Account {
  const account = findAccount(state, login);
  // For an unknown login the left side is `undefined`, which equals no password, so both mistakes
  // give the same 401. Past this line the compiler also knows that the account exists.
  if (account?.password !== password) throw new Refusal(401);
  return account;
}

const logIn = (state: LearningState, login: string, password: string) =>
  session(state, checkedAccount(state, login, password));

/**
 * A login of `null` makes an anonymous account: its id serves as login, the alias is empty and
 * `isAccountSecured` is false. A password of `null` is replaced by a generated one. A login that
 * is taken is refused before anything is stored.
 */
function createAccount(state: LearningState, login: string | null, password: string | null): Account {
  if (login && findAccount(state, login)) throw new Refusal(409);
  // The same id is used for the account, its profile and the key in `state.accounts`; other routes
  // look accounts up by the profile's id and rely on this.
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
      acceptedCguVersion: { version: 0 },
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
const nullableText = Type.Union([text, Type.Null()]);

/** Form fields of the shape `fields[name]`. */
const namedFields = (body: Readonly<Record<string, string>>): [name: string, value: string][] =>
  Object.entries(body).flatMap(([key, value]) => {
    // `fields[city]` gives the name `city`. Any other key, such as `identifier`, gives no match
    // and an empty list, which `flatMap` drops.
    const name = /^fields\[(.+)\]$/.exec(key)?.[1];
    return name ? [[name, value]] : [];
  });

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
  // With the shop's own login and password beside them, the login and password are those of a new account.
  openRoute(
    'POST',
    {
      path: '/login-velk',
      form: true,
      query: parent,
      body: Type.Object({
        ...credentials,
        parentLogin: Type.Optional(text),
        parentPassword: Type.Optional(text),
      }),
    },
    ({ state, body: { login, password, parentLogin, parentPassword } }) => {
      // With neither of the shop's fields this is an ordinary login. As soon as one of them is
      // there, the shop is checked and an account is created.
      if (parentLogin === undefined && parentPassword === undefined) return logIn(state, login, password);
      const shop = findAccount(state, parentLogin ?? '');
      if (!shop || shop.password !== parentPassword) {
        throw new Refusal(403, { code: 'USER_PARENT_PASSWORD_INVALID' });
      }
      // A login that already exists is refused with 409 by `createAccount`, even though the shop's
      // password was right.
      return session(state, createAccount(state, login, password));
    },
  ),
  // A person proves who they are by what the organisation knows of them.
  openRoute(
    'POST',
    {
      path: '/login-against-ext-data',
      form: true,
      query: parent,
      body: Type.Intersect([Type.Object({ identifier: text }), Type.Record(text, text)]),
    },
    ({ state, body }) => {
      const account = findAccount(state, body.identifier);
      const fits = namedFields(body).every(([name, value]) => account?.profile.fields[name] === value);
      // An unknown identifier and a field that does not match get the same 401.
      if (!account || !fits) throw new Refusal(401);
      return session(state, account);
    },
  ),
  // The identity is taken as the sample tells it: only the real provider could vouch for it.
  openRoute(
    'POST',
    {
      path: '/login-google-token',
      body: Type.Object({
        userData: Type.Object({ user: Type.Object({ email: text }) }),
        parentMemberId: Type.Optional(nullableText),
      }),
    },
    ({ state, body }) => {
      const { email } = body.userData.user;
      // The first login with an address creates the account, and later ones find it. The `null`
      // makes `createAccount` generate a password.
      return session(state, findAccount(state, email) ?? createAccount(state, email, null));
    },
  ),
  ...['/login-with-token', '/preview/login-with-token'].map((path) =>
    openRoute(
      'POST',
      { path, query: { mergeToken: Type.Optional(text) }, body: Type.Object({ token: text }) },
      ({ state, body, query }) => {
        // The token leads to an account id and that to the account; if either step finds nothing,
        // the answer is 401.
        const account = state.accounts.get(loginTokensOf(state).get(body.token) ?? '');
        if (!account) throw new Refusal(401);
        // The merge comes before the token is used up, so if it throws, the token still works for
        // another try.
        if (query.mergeToken) finishMerge(state, query.mergeToken, account);
        loginTokensOf(state).delete(body.token);
        return session(state, account);
      },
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
    // Deleting a token that is no longer there does nothing, so logging out twice gets the same
    // answer.
    state.sessions.delete(body.access_token);
    return {};
  }),
  openRoute(
    'POST',
    { path: '/public/users/', body: Type.Object({ login: nullableText, password: nullableText }) },
    ({ state, body }) => session(state, createAccount(state, body.login, body.password)),
  ),
  // The real server mails a link that puts the new password into force; here it is in force at once.
  openRoute(
    'POST',
    {
      path: '/public/mobile/change-password',
      form: true,
      query: { email: text },
      body: Type.Object({ password: text }),
    },
    ({ state, body, query }) => {
      const account = findAccount(state, query.email);
      if (!account) throw new Refusal(404);
      account.password = body.password;
      return {};
    },
  ),
  // An anonymous user takes the progress along into an account with a name.
  route(
    'POST',
    { path: '/member/mobile/me/merge', body: Type.Object(credentials) },
    ({ state, account, body }) => {
      const known = findAccount(state, body.login);
      // An existing account is taken only with its password; an unknown login creates a new one.
      // Both can throw, and they run before any points move, so a refusal leaves both accounts
      // unchanged.
      const target = known
        ? checkedAccount(state, body.login, body.password)
        : createAccount(state, body.login, body.password);
      // The points are added up: 120 in the target and 30 from the anonymous account make 150. The
      // session that follows is for the target, not for the account that asked.
      target.profile = { ...target.profile, points: target.profile.points + account.profile.points };
      return session(state, target);
    },
  ),
  route(
    'POST',
    { path: '/member/users/me/lms/merge', body: Type.Object(credentials) },
    ({ state, account, body }) => {
      // Unlike the merge above, this names the account that is already signed in, so its id,
      // groups and points stay. The login therefore has to be free.
      if (findAccount(state, body.login)) throw new Refusal(409);
      Object.assign(account, { login: body.login, password: body.password });
      // The profile holds the address separately from the login, so both are set.
      account.profile = { ...account.profile, email: body.login };
      return account.profile;
    },
  ),
];
