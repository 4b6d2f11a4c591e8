import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import { loginTokensOf } from '@meridane/server/routes/login';
import { type LearningServer, startServer } from '@meridane/server/server';
import { lastValueFrom } from 'rxjs';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import type { RequestThunk } from '../requests/request';
import { plainRequest } from '../requests/request';
import type { LOGIN } from '../state/actionTypes';
import { INIT_DESIGN } from '../state/actionTypes';
import { CHANGE_PREFERRED_LOCALE } from '../state/appActionTypes';
import type { AppStore } from '../state/store';
import { fetchUserUrl } from './endpoints';
import { init, setOwnerMemberId } from './session';
import { configFor, maya } from './testing';
import * as logins from './thunks';

const OWNER = '64a000000000000000000001';

let server: LearningServer;
let store: AppStore;

const setUp = (_ownerMemberId = '', launch = {}) => init(launch, configFor(server, _ownerMemberId));

const fetchMe = () =>
  store.dispatch((dispatch, getState) => lastValueFrom(plainRequest(dispatch, getState, fetchUserUrl())));
const headersOfLast = () => server.requests.at(-1)?.headers ?? {};

beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.close());
beforeEach(() => {
  setUp(OWNER);
  store = configureStore()(buildReducers());
  loginTokensOf(server.state).set('from-the-page', [...server.state.accounts.keys()][0] ?? '');
});

type Login = () => RequestThunk<typeof LOGIN | `TRASH_ACTION_${number}`>;

test.each<[string, Login]>([
  ['e-mail', () => logins.doLoginMobile(maya.login, maya.password)],
  ['directory', () => logins.doLoginWbt(OWNER, maya.login, maya.password)],
  ['cross', () => logins.doLoginCrossKn(OWNER, maya.login, maya.password)],
  ['shop', () => logins.doLoginVELK2(OWNER, maya.login, maya.password)],
  [
    'new in a shop',
    () => logins.doLoginVELK2(OWNER, 'new@orlanta.example', 'secret', maya.login, maya.password),
  ],
  [
    'known data',
    () => logins.doLoginExtData(OWNER, maya.login, { job: 'Sales adviser, tools', badge: undefined }),
  ],
  ['Google', () => logins.doLoginGoogle({ idToken: 'x', user: { email: maya.login } }, OWNER)],
  ['single sign-on', () => logins.doLoginWithToken({ token: 'from-the-page' })],
])('a login by %s gives a session, and the next request carries it', async (_, login) => {
  store.dispatch({ type: CHANGE_PREFERRED_LOCALE, locale: 'fr' });
  await lastValueFrom(store.dispatch(login()));
  const { token, loading, email } = store.getState().userProfile;
  expect(loading).toBe(false);
  expect((await fetchMe()).body.email).toBe(email);
  expect(headersOfLast()).toMatchObject({
    authorization: `Bearer ${token}`,
    'accept-language': 'fr',
    'x-kavrimo-application': 'kavrimo-training',
    'x-kavrimo-application-version': '11.9.47',
    'x-kavrimo-application-flavour': 'kavrimo-meridane',
    'x-kavrimo-owner-member-id': OWNER,
  });
  expect(server.complaints()).toEqual([]);
});

test('a wrong password is told to the caller and logs nobody out', async () => {
  await lastValueFrom(store.dispatch(logins.doLoginMobile(maya.login, maya.password)));
  const { token } = store.getState().userProfile;
  const attempt = lastValueFrom(store.dispatch(logins.doLoginMobile(maya.login, 'guess')));
  await expect(attempt).rejects.toMatchObject({ status: 401 });
  expect(store.getState().userProfile).toMatchObject({ token, loading: false, error: { status: 401 } });
});

test('an expired token logs out and keeps the design', async () => {
  const [design] = server.state.content.configurations;
  if (design) store.dispatch({ type: INIT_DESIGN, design });
  const { memberDesign } = store.getState();
  await lastValueFrom(store.dispatch(logins.doLoginMobile(maya.login, maya.password)));
  server.state.sessions.clear();
  await expect(fetchMe()).rejects.toMatchObject({ status: 401 });
  expect(store.getState().userProfile.token).toBeNull();
  expect(store.getState().memberDesign).toEqual(memberDesign);
});

test('a logout resets at once and closes the token on the server', async () => {
  await lastValueFrom(store.dispatch(logins.doLoginMobile(maya.login, maya.password)));
  const token = store.getState().userProfile.token ?? '';
  const closing = store.dispatch(logins.doLogout(token));
  expect(store.getState().userProfile.token).toBeNull();
  await lastValueFrom(closing);
  expect(server.state.sessions.has(token)).toBe(false);
});

test('requests name the organisation of the edition, else the chosen one, else that of the launch', async () => {
  const named = async () => {
    await fetchMe().catch(() => {});
    return headersOfLast()['x-kavrimo-owner-member-id'];
  };
  setOwnerMemberId('chosen');
  expect(await named()).toBe(OWNER);
  setUp('', { userId: 'launched' });
  expect(await named()).toBe('chosen');
  setOwnerMemberId(null);
  expect(await named()).toBe('launched');
  setUp();
  expect(await named()).toBeUndefined();
});
