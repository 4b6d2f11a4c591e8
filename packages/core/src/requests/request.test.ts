/*
 * Sends requests through the whole request layer to a local server and looks at two results: the
 * actions dispatched on the way and what the caller's stream gives. `getState` reads `token` and
 * `organisation` at each call, so a test reassigns them to end a session or change the
 * organisation while a request is under way. One server serves all tests, which is why they
 * compare its counts with those taken before. The actions, the token and the organisation are set
 * anew for each test.
 */
import { type LearningServer, startServer } from '@meridane/server/server';
import { lastValueFrom, type Observable, retry } from 'rxjs';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import {
  ACCEPT_TOS_VERSION,
  FETCH_TRACK,
  FETCH_TRACKS,
  FETCH_USER_PROFILE,
  LOGOUT,
} from '../state/actionTypes';
import type { RequestError } from '../state/lifecycle';
import { initialState } from '../state/rootState';
import { dispatchTo } from '../state/testing';
import { getTrack, userTracksUrl } from '../tracks/endpoints';
import { acceptCgus } from '../users/endpoints';
import type { UserProfileRecord } from '../users/profile';
import {
  type EndpointOptions,
  endpoint,
  type Method,
  type Path,
  path,
  type RequestContext,
} from './endpoint';
import { fsaRequest, initRequest, plainRequest } from './request';

interface Seen {
  readonly type: string;
  readonly [field: string]: unknown;
}

let server: LearningServer;
let token: string;
let organisation: string;
let actions: Seen[];

// What the layer dispatches is looked at here; what the slices make of it is theirs to test.
const dispatch = dispatchTo((action: Seen) => actions.push(action));
/**
 * Built anew at each call, so a changed variable shows at once. The `_id` follows the token:
 * another token is also another user.
 */
const getState = () => ({
  ...initialState,
  userProfile: { ...initialState.userProfile, _id: `user of ${token}`, token },
  appContextNatif: { ...initialState.appContextNatif, _ownerMemberId: organisation },
});

/**
 * `fsaRequest` and `plainRequest` are given no address, so this has to run before them.
 */
const talkTo = (url: string) =>
  initRequest(
    () => `${url}/api/v1`,
    ({ userProfile }) => ({
      accessToken: userProfile.token,
      locale: 'fr',
      appName: 'a',
      appVersion: '1',
      appFlavour: 'f',
    }),
  );

const getProfile = (method: Method = 'GET', options: EndpointOptions = {}) =>
  endpoint<UserProfileRecord>(method, path`member/users/me`, options);

const fetchProfile = (factory = getProfile()) => fsaRequest(dispatch, getState, factory, FETCH_USER_PROFILE);

/**
 * The default value keeps an empty stream from passing for a failure, as `lastValueFrom` would
 * otherwise reject. The two handlers stand in one `then`, so the error made for an unexpected
 * value is not caught by the second and fails the test.
 */
const failure = (stream: Observable<unknown>): Promise<RequestError> =>
  lastValueFrom(stream, { defaultValue: 'completed' }).then(
    (value) => Promise.reject(new Error(`No failure but ${JSON.stringify(value)}`)),
    (error: RequestError) => error,
  );

beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.close());
beforeEach(() => {
  talkTo(server.url);
  actions = [];
  token = 'first';
  organisation = 'one';
  // Signs the token in again each time, since a test may have deleted its session.
  const [maya] = server.state.accounts.values();
  if (maya) server.state.sessions.set(token, maya);
});

test('a request tells its start at the call and its answer after each subscription', async () => {
  const stream = fetchProfile();
  // Nobody has subscribed yet: the call itself tells the start.
  expect(actions).toEqual([
    { type: FETCH_USER_PROFILE, payload: undefined, cid: null, opId: expect.any(Number) },
  ]);
  const before = server.received('GET /member/users/me').length;
  const complaints = server.complaints();
  const { status, body, ...rest } = await lastValueFrom(stream);
  await lastValueFrom(stream);

  expect(server.received('GET /member/users/me')).toHaveLength(before + 2);
  expect({ status, alias: body.alias, rest }).toEqual({
    status: 200,
    alias: 'Maya Lindqvist',
    rest: { method: 'GET' },
  });
  // Two subscriptions give two requests and two ends, but both carry the `opId` of the one start.
  const done = { type: 'FETCH_USER_PROFILE_RESOLVED', payload: body, cid: null, opId: actions[0]?.opId };
  expect(actions.slice(1)).toEqual([done, done]);
  expect(server.complaints()).toEqual(complaints);
});

const TERMS = { code: 'MUST_AGREE_WITH_TERMS_OF_SERVICE', params: { version: 3 } };

// The signals stand in the order of the handlers, `errorStatusHandler` before
// `networkErrorHandler`. 503 concerns both, as it is not among the known failures; 502 concerns
// only the second; 404 and 500 are known and signal nothing. After a 401, SESSION_EXPIRED follows
// only because the state held a token.
test.each<[status: number, answer: unknown, signals: readonly object[]]>([
  [
    401,
    {},
    [
      { type: LOGOUT, logoutConfig: { keepDesign: true, fromAuthError: true } },
      { type: 'kavrimo_pro_SESSION_EXPIRED' },
    ],
  ],
  [403, TERMS, [{ type: 'MUST_AGREE_WITH_TOS', params: { version: 3 } }]],
  [403, { code: 'OTHER' }, []],
  [404, {}, []],
  [500, {}, []],
  [502, {}, [{ type: 'NETWORK_ERROR' }]],
  [
    503,
    { until: 'noon' },
    [
      { type: 'SERVICE_TEMPORAY_UNAVAILABLE', res: { status: 503, method: 'GET', body: { until: 'noon' } } },
      { type: 'NETWORK_ERROR' },
    ],
  ],
])('a GET answered with %i %j', async (status, answer, signals) => {
  server.disturb('GET /member/users/me', { kind: 'refuse', status, answer }, 1);
  const error = await failure(fetchProfile());
  // `sendRequest` builds the error with `isNetworkError` false; the mark turns true where
  // `handlersAsObservable` passes it on.
  expect(error).toMatchObject({ status, body: answer, method: 'GET', isNetworkError: true });
  expect(actions.slice(1)).toEqual([
    ...signals,
    expect.objectContaining({ type: 'FETCH_USER_PROFILE_REJECTED', payload: error }),
  ]);
});

test('nothing that a failure keeps holds the token or what was sent', async () => {
  const secret = endpoint<UserProfileRecord>('POST', path`login`, {
    form: { login: 'maya@orlanta.example', password: 'open sesame' },
  });
  await failure(fetchProfile(secret));
  // One word of the password is enough to look for, and is found even where the blank was encoded.
  // `first` is the token.
  expect(JSON.stringify(actions)).not.toMatch(/sesame|first/);
  // A wrong password ends no session.
  expect(actions.map(({ type }) => type)).toEqual([FETCH_USER_PROFILE, 'FETCH_USER_PROFILE_REJECTED']);
});

test('without an answer the error has no status, and a retry sends the request again', async () => {
  server.disturb('GET /member/users/me', { kind: 'lose', when: 'before' }, 1);
  const { body } = await lastValueFrom(fetchProfile().pipe(retry(1)));
  expect(body.alias).toBe('Maya Lindqvist');
  // A retry subscribes again without a new call, so there is one start but two ends. The missing
  // status counts as 0, which is no known failure, hence NETWORK_ERROR.
  expect(actions.map(({ type }) => type)).toEqual([
    FETCH_USER_PROFILE,
    'NETWORK_ERROR',
    'FETCH_USER_PROFILE_REJECTED',
    'FETCH_USER_PROFILE_RESOLVED',
  ]);
  expect(actions[2]?.payload).not.toHaveProperty('status');

  // On a busy machine this one may reach the server during the next test, which counts requests of its own path.
  const until = new Promise((end) => setTimeout(end, 200));
  server.disturb('GET /user/tracks/*/*', { kind: 'delay', until }, 1);
  const slow = endpoint('GET', path`user/tracks/200/1`, { timeout: 20 });
  const late = await failure(plainRequest(dispatch, getState, slow));
  expect(late).not.toHaveProperty('status');
});

test.each([200, 401])('an answer after the end of its session (%i) changes nothing', async (outcome) => {
  let letGo = () => {};
  const until = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  server.disturb('GET /member/users/me', { kind: 'delay', until }, 1);
  const received = () => server.received('GET /member/users/me').length;
  const before = received();
  const end = lastValueFrom(fetchProfile(), { defaultValue: 'quiet' });
  // The token may change only once the request has arrived; earlier, the request might not go out
  // at all, and the check after the answer would go untested.
  await expect.poll(received).toBe(before + 1);
  if (outcome === 401) server.state.sessions.delete(token);
  token = 'second';
  letGo();
  expect(await end).toBe('quiet');
  // Only the start is left. Even the 401 must not log out, because that would hit the session that
  // began since.
  expect(actions).toHaveLength(1);
});

test.each<[what: string, send: () => Observable<unknown>, told: string[]]>([
  [
    'a list',
    () => fsaRequest(dispatch, getState, userTracksUrl(200, 1), FETCH_TRACKS),
    ['FETCH_TRACKS_REJECTED'],
  ],
  [
    'a refusal',
    () => fsaRequest(dispatch, getState, getTrack('nowhere'), FETCH_TRACK),
    ['FETCH_TRACK_REJECTED'],
  ],
  ['the profile', fetchProfile, ['FETCH_USER_PROFILE_RESOLVED']],
  [
    'what was sent',
    () => fsaRequest(dispatch, getState, acceptCgus(2), ACCEPT_TOS_VERSION, { tosVersion: 2 }),
    ['ACCEPT_TOS_VERSION_RESOLVED'],
  ],
])('of an organisation that the user has left: %s', async (_, send, told) => {
  const end = lastValueFrom(send(), { defaultValue: 'quiet' });
  // Changed after the subscription, so the request belongs to organisation one while its answer
  // meets two.
  organisation = 'two';
  // Where the answer is dropped, the slice is told REJECTED, yet the caller's stream completes
  // with neither a value nor an error.
  expect((await end) === 'quiet').toBe(told[0].endsWith('_REJECTED'));
  expect(actions.slice(1).map(({ type }) => type)).toEqual(told);
});

test('whatever the clock does, a later call is known as the later one, also of another kind', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 3_600_000 });
  fetchProfile();
  vi.useRealTimers();
  fsaRequest(dispatch, getState, userTracksUrl(200, 1), FETCH_TRACKS);
  const [first, second] = actions.map(({ opId }) => Number(opId));
  // The first call was made with the clock an hour ahead, so a bare timestamp would make the
  // second `opId` the smaller one. NaN makes the comparison fail if the first is missing.
  expect(second).toBeGreaterThan(first ?? Number.NaN);
});

test('a list that is dropped does not disturb the one that was asked for since', async () => {
  const fetchTracks = () =>
    lastValueFrom(fsaRequest(dispatch, getState, userTracksUrl(200, 1), FETCH_TRACKS), {
      defaultValue: null,
    });
  const dropped = fetchTracks();
  organisation = 'two';
  await Promise.all([dropped, fetchTracks()]);
  // The dropped request tells no REJECTED here, unlike a dropped list that has no successor: it
  // would reach the slice while the newer request is still loading.
  expect(actions.map(({ type }) => type)).toEqual([FETCH_TRACKS, FETCH_TRACKS, 'FETCH_TRACKS_RESOLVED']);
});

test('a fault of ours while storing the answer ends the request, and is told as what it is', async () => {
  const fault = new Error('A slice cannot read this');
  const faulty = dispatchTo((action: Seen) => {
    // Throws before the push, so the RESOLVED action does not appear in the list below.
    if (action.type === 'FETCH_USER_PROFILE_RESOLVED') throw fault;
    actions.push(action);
  });
  const stream = fsaRequest(faulty, getState, getProfile(), FETCH_USER_PROFILE);
  // `toBe` asks for the very same object: a copy marked with `isNetworkError` would pass for a
  // failed request.
  expect(await failure(stream)).toBe(fault);
  expect(actions.map(({ type }) => type)).toEqual([FETCH_USER_PROFILE, 'FETCH_USER_PROFILE_REJECTED']);
});

const inPreview: RequestContext = { previewContext: 'lesson' };

// Braces around a fixed segment are dropped, and in a preview `{member}` becomes `preview`; braces
// inside an id are encoded instead. Encoding leaves `.` and `..` as they are, and they would be
// resolved as steps in the path, so they give null. So does half a surrogate pair, which cannot be
// encoded.
test.each<[Path, RequestContext, string | null]>([
  [path`{user}/battles/${'a/../b?c#d é'}`, {}, '/user/battles/a%2F..%2Fb%3Fc%23d%20%C3%A9'],
  [path`{users}/me/${'{user}'}/${7}/`, {}, '/users/me/%7Buser%7D/7/'],
  [path`{member}/users/${'me'}`, inPreview, '/preview/users/me'],
  [path`user/profile`, inPreview, '/user/profile'],
  [path`lessons/${'..'}/x`, {}, null],
  [path`lessons/${'.'}`, {}, null],
  [path`lessons/${'half \ud83d'}`, {}, null],
])('an address keeps each id in its own segment', (given, context, expected) => {
  const { url } = endpoint('GET', given)(() => '', context);
  expect(url).toBe(expected);
});

test('an id that would lead to another address is never sent', async () => {
  // Counts requests of every path, since `user/battles/..` would arrive under another one.
  const before = server.requests.length;
  const stream = plainRequest(dispatch, getState, endpoint('GET', path`user/battles/${'..'}`));
  expect(await failure(stream)).not.toHaveProperty('status');
  expect(server.requests).toHaveLength(before);
});

test('empty values of a query are sent, missing ones are not', async () => {
  const query = { search: '', since: null, page: undefined, size: 0 };
  const stream = plainRequest(dispatch, getState, getProfile('GET', { query }));
  await failure(stream);
  // `search` and `size` are both falsy and must still be sent; only null and undefined are left
  // out.
  expect(server.requests.at(-1)?.query).toEqual({ search: '', size: '0' });
});

test('a page in place of data is a missing answer, not a success', async () => {
  const factory = () =>
    ({ method: 'GET', url: 'data:text/html,<p>Welcome to the hotel network', headers: {} }) as const;
  // The data address brings its own HTML, so no server is needed. An error with status 200 would
  // count as a definite refusal in `isDefiniteRefusal`; without a status it counts as unanswered.
  expect(await failure(plainRequest(dispatch, getState, factory))).not.toHaveProperty('status');
});
