/*
 * Logs in through the thunks against a test server and compares both sides of the session: the
 * token and error in `userProfile`, and the sessions and headers on the server. `beforeEach` opens
 * a new server and store whose edition names an organisation. `fetchMe` then sends a request as
 * the current user, and `headersOfLast` reads what arrived. The organisation header also depends
 * on variables of the session module, which `openStore` and `setOwnerMemberId` change, so the
 * order of calls in the last test matters.
 */
import { DEFAULT_CONFIG } from '@meridane/app/config/defaultConfig';
import { people } from '@meridane/server/content/people';
import { loginTokensOf } from '@meridane/server/routes/login';
import type { LearningServer } from '@meridane/server/server';
import { type OpenedStore, openStore } from '@meridane/tests/openStore';
import { lastValueFrom } from 'rxjs';
import { beforeEach, expect, test } from 'vitest';
import type { RequestThunk } from '../requests/request';
import { plainRequest } from '../requests/request';
import type { LOGIN } from '../state/actionTypes';
import { INIT_DESIGN } from '../state/actionTypes';
import { CHANGE_PREFERRED_LOCALE } from '../state/appActionTypes';
import { fetchUserUrl } from './endpoints';
import { setOwnerMemberId } from './session';
import * as logins from './thunks';

const [maya] = people;
const OWNER = '64a000000000000000000001';

let server: LearningServer;
let store: OpenedStore['store'];

const fetchMe = () =>
  store.dispatch((dispatch, getState) => lastValueFrom(plainRequest(dispatch, getState, fetchUserUrl())));
/**
 * Reads the newest request of all, so nothing else may be sent between the request in question and
 * this call.
 */
const headersOfLast = () => server.requests.at(-1)?.headers ?? {};

beforeEach(async () => {
  ({ server, store } = await openStore({ config: { _ownerMemberId: OWNER } }));
  // No sign-on page runs here, so its token is entered by hand for the first account.
  loginTokensOf(server.state).set('from-the-page', [...server.state.accounts.keys()][0] ?? '');
});

/**
 * The login by token may dispatch another action than `LOGIN`, so the rows share the wider type.
 */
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
  // Compared with the profile and not with a fixed address, since one row logs in with an address
  // of its own.
  expect((await fetchMe()).body.email).toBe(email);
  expect(headersOfLast()).toMatchObject({
    authorization: `Bearer ${token}`,
    'accept-language': 'fr',
    'x-kavrimo-application': 'kavrimo-training',
    'x-kavrimo-application-version': DEFAULT_CONFIG.appVersion,
    'x-kavrimo-application-flavour': 'kavrimo-meridane',
    'x-kavrimo-owner-member-id': OWNER,
  });
  expect(server.complaints()).toEqual([]);
});

test('a wrong password is told to the caller and logs nobody out', async () => {
  await lastValueFrom(store.dispatch(logins.doLoginMobile(maya.login, maya.password)));
  const { token } = store.getState().userProfile;
  // This 401 answers a login, not a request of the session, so the token of the first login must
  // stay beside the new error.
  const attempt = lastValueFrom(store.dispatch(logins.doLoginMobile(maya.login, 'guess')));
  await expect(attempt).rejects.toMatchObject({ status: 401 });
  expect(store.getState().userProfile).toMatchObject({ token, loading: false, error: { status: 401 } });
});

test('an expired token logs out and keeps the design', async () => {
  const [design] = server.state.content.configurations;
  if (design) store.dispatch({ type: INIT_DESIGN, design });
  // Taken before the login, so the comparison at the end covers the login and the forced logout
  // together.
  const { memberDesign } = store.getState();
  await lastValueFrom(store.dispatch(logins.doLoginMobile(maya.login, maya.password)));
  server.state.sessions.clear();
  await expect(fetchMe()).rejects.toMatchObject({ status: 401 });
  expect(store.getState().userProfile.token).toBeNull();
  expect(store.getState().memberDesign).toEqual(memberDesign);
});

test('a logout resets at once and closes the token on the server', async () => {
  await lastValueFrom(store.dispatch(logins.doLoginMobile(maya.login, maya.password)));
  // Read first, because dispatching `doLogout` empties the profile at once.
  const token = store.getState().userProfile.token ?? '';
  const closing = store.dispatch(logins.doLogout(token));
  // Checked before the answer is awaited: the reset must not depend on the server.
  expect(store.getState().userProfile.token).toBeNull();
  await lastValueFrom(closing);
  expect(server.state.sessions.has(token)).toBe(false);
});

test('requests name the organisation of the edition, else the chosen one, else that of the launch', async () => {
  // A wrong password will do, since only the header of the request counts; the refusal is
  // swallowed.
  const named = async () => {
    await lastValueFrom(store.dispatch(logins.doLoginMobile(maya.login, 'guess'))).catch(() => {});
    return headersOfLast()['x-kavrimo-owner-member-id'];
  };
  // `contextOf` takes the first value that is not empty: the edition's `OWNER` comes before
  // 'chosen'.
  setOwnerMemberId('chosen');
  expect(await named()).toBe(OWNER);
  await openStore({ config: { _ownerMemberId: '' }, launch: { userId: 'launched' } });
  setOwnerMemberId('chosen');
  expect(await named()).toBe('chosen');
  // Withdraws the choice. The edition's value is empty and the choice null, so the launch's
  // 'launched' is next in line.
  setOwnerMemberId(null);
  expect(await named()).toBe('launched');
  await openStore({ config: { _ownerMemberId: '' } });
  expect(await named()).toBeUndefined();
});
