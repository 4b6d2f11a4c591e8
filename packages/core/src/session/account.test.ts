import { people } from '@meridane/server/content/people';
import { loginTokensOf } from '@meridane/server/routes/login';
import { mergesOf } from '@meridane/server/routes/merge';
import type { LearningServer } from '@meridane/server/server';
import { type OpenedStore, openStore, run } from '@meridane/tests/openStore';
import { beforeEach, describe, expect, test } from 'vitest';
import type { LoginType } from '../config/records';
import { createLessonToShare } from '../lessons/thunks';
import { fetchAll } from '../sync/fetchAll';
import { chooseLanguage, invalidateCache } from '../sync/language';
import { startSynchronisation, stopSynchronisation, syncTempData } from '../sync/synchronisation';
import { createNewTip } from '../tips/factories';
import { createLocalTip } from '../tips/localThunks';
import { createUser, passRecoveryEmail } from './account';
import { saveMergeToken } from './actions';
import { logout } from './actionsLogout';
import { chooseLoginRequest } from './chooseLogin';
import { loginWithToken } from './tokenLogin';

const [{ login, password }] = people;
const OWNER = '5f3c1a20d4b8e2a7c9100001';

let logIn: OpenedStore['logIn'];
let server: LearningServer;
let store: OpenedStore['store'];

const me = () => store.getState().userProfile;

beforeEach(async () => {
  ({ server, store, logIn } = await openStore());
});

test('an account without a name is anonymous and logged in', async () => {
  await run(createUser(null, null));
  expect(server.requests.at(-1)?.body).toEqual({ login: null, password: null });
  expect(me().token).toBeTruthy();
});

test('a new password travels in the body, and its address keeps a plus sign', async () => {
  await run(createUser('maya+shop@orlanta.example', 'Orlanta-2025'));
  await run(passRecoveryEmail('maya+shop@orlanta.example', 'Another-1&=ü'));
  expect(server.requests.at(-1)).toMatchObject({
    query: { email: 'maya+shop@orlanta.example' },
    body: { password: 'Another-1&=ü' },
    status: 200,
  });
});

type Configured = LoginType | undefined;

test.each<[Configured, LoginType | null, string]>([
  [undefined, null, '/login'],
  ['saml', null, '/login'],
  ['wbt-ldap', null, '/login-wbt'],
  ['saml', 'wbt-soap', '/login-wbt'],
  ['wbt-ldap', 'ext-data', '/login-against-ext-data'],
  ['wbt-soap', 'cross-kn', '/login-cross-kn'],
  ['saml', 'velk', '/login-velk'],
])('configured %s, chosen %s: the login goes to %s', async (type, currentLoginType, path) => {
  const choice = {
    login,
    password,
    email: login,
    type,
    currentLoginType,
    ownerMemberId: OWNER,
    identifier: login,
  };
  await run(chooseLoginRequest({ ...choice, outsiderLoginSelected: false }));
  expect(server.requests.at(-1)).toMatchObject({ path, status: 200 });
  await run(chooseLoginRequest({ ...choice, outsiderLoginSelected: true }));
  expect(server.requests.at(-1)).toMatchObject({ path: '/login', status: 200 });
});

test('a sign-on as somebody else sends nothing of the first user, and fetches for the second', async () => {
  await logIn('learner');
  const other = [...server.state.accounts.keys()].find((id) => id !== me()._id) ?? '';
  store.dispatch(createLessonToShare(server.state.content.lessons[0]._id, other));
  loginTokensOf(server.state).set('from-the-page', other);
  await run(loginWithToken({ token: 'from-the-page' }));
  await run(syncTempData());
  expect(server.received('POST /user/lessons/*/share/*')).toEqual([]);
  await expect.poll(() => [...server.state.sessions.keys()]).toEqual([me().token]);
  expect(store.getState().lessonsPrivate.lessonsPrivate).not.toEqual({});
  await logIn('learner');
  await run(syncTempData());
  expect(server.received('POST /user/lessons/*/share/*')).toMatchObject([{ accountId: me()._id }]);
});

describe('a sign-on while two accounts wait to become one', () => {
  const prepare = async (mergeToken: string) => {
    await logIn('learner');
    const { _id = '', token } = me();
    const other = [...server.state.accounts.keys()].find((id) => id !== _id) ?? '';
    mergesOf(server.state).set('merge', { fromId: _id, intoId: other, mails: 0, done: false });
    loginTokensOf(server.state).set('from-the-page', other);
    store.dispatch(saveMergeToken(mergeToken));
    return { token, other };
  };

  test('puts the other account in the place of the first, which no screen sees missing', async () => {
    const { token, other } = await prepare('merge');
    const seen = new Set<string | null>();
    // What is drawn follows the task in which the state has changed.
    const forget = store.subscribe(() => queueMicrotask(() => seen.add(me().token)));
    await run(loginWithToken({ token: 'from-the-page' }));
    forget();
    expect(me()._id).toBe(other);
    expect(seen).toEqual(new Set([token, me().token]));
    expect(store.getState().appContextNatif.mergeToken).toBeNull();
    await expect.poll(() => server.received('POST /logout')).toHaveLength(1);
    expect(Object.keys(store.getState().lessonsPrivate.lessonsPrivate)).not.toHaveLength(0);
  });

  test('sends first what waits, and takes along what is not ready', async () => {
    const { other } = await prepare('merge');
    const draft = createNewTip();
    store.dispatch(createLocalTip(draft));
    store.dispatch(createLessonToShare(server.state.content.lessons[0]._id, other));
    store.dispatch(startSynchronisation());
    await run(loginWithToken({ token: 'from-the-page' }));
    store.dispatch(stopSynchronisation());
    const paths = server.requests.map(({ path }) => path);
    const sharing = paths.findLastIndex((path) => path.includes('/share/'));
    expect(sharing).toBeGreaterThan(0);
    expect(sharing).toBeLessThan(paths.lastIndexOf('/login-with-token'));
    expect(store.getState().memberTips.tempTips).toEqual({ [draft.cid]: draft });
  });

  test('changes nothing when it is refused', async () => {
    const { token } = await prepare('unknown');
    await expect(run(loginWithToken({ token: 'from-the-page' }))).rejects.toMatchObject({ status: 404 });
    expect(me().token).toBe(token);
    expect(store.getState().appContextNatif.mergeToken).toBe('unknown');
  });
});

test('the next user at the device has nothing of a merge that the last one left', async () => {
  await logIn('learner');
  store.dispatch(saveMergeToken('merge'));
  store.dispatch(logout());
  await logIn('manager');
  loginTokensOf(server.state).set('from-the-page', me()._id ?? '');
  await run(loginWithToken({ token: 'from-the-page' }));
  expect(server.requests.findLast(({ path }) => path === '/login-with-token')?.query).toEqual({});
});

test('another language changes the interface and asks for all lessons anew', async () => {
  await logIn('learner');
  await run(fetchAll());
  expect(store.getState().lessonsPrivate.since).toBeTruthy();
  const fetched = () => server.received('GET /user/lessons/private/200/1');
  const { length } = fetched();
  store.dispatch(chooseLanguage('br'));
  await expect.poll(() => store.getState().appContextNatif.locale).toBe('en');
  // As the logged-in area does, which is built anew.
  await run(fetchAll());
  expect(fetched()).toHaveLength(length + 1);
  const asked = fetched().at(-1);
  expect(asked?.headers['accept-language']).toBe('br');
  expect(asked?.query).not.toHaveProperty('since');
});

test('lessons that come late, in the language that one has left, replace nothing', async () => {
  await logIn('learner');
  await run(fetchAll());
  const titles = () => {
    const { lessonsPrivate, lessonsCatalog } = store.getState();
    const lessons = { ...lessonsPrivate.lessonsPrivate, ...lessonsCatalog.lessons };
    return Object.values(lessons).map(({ title }) => title);
  };
  let release = () => {};
  const until = new Promise<void>((resolve) => {
    release = resolve;
  });
  server.disturb('GET /user/lessons/private/*/*', { kind: 'delay', until }, 1);
  server.disturb('GET /user/lessons/catalog/*/*', { kind: 'delay', until }, 1);
  const asked = () => server.received('GET /user/lessons/*/200/1').length;
  const before = asked();
  store.dispatch(invalidateCache());
  const late = run(fetchAll());
  await expect.poll(asked).toBe(before + 2);

  store.dispatch(chooseLanguage('fr'));
  await run(fetchAll());
  const chosen = titles();
  const { lessons } = server.state.content;
  lessons.splice(0, lessons.length, ...lessons.map((lesson) => ({ ...lesson, title: 'In English' })));
  release();
  await late;
  expect(titles()).toEqual(chosen);
});
