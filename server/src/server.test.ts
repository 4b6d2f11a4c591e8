/*
 * Starts one real server on the sample content and talks to it over HTTP, looking into its state
 * where an answer alone would not prove the effect. All tests share that server and the token
 * fetched in beforeAll, so what one test changes is still there for the next. Tests that need a
 * separate learner log in as the added tester instead.
 */
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { variant } from './content/configuration';
import { roses } from './content/lessons/roses';
import { person } from './content/people';
import { type Manner, played } from './content/runs';
import { sampleContent } from './content/sample';
import { type LearningServer, startServer } from './server';

const headers = {
  accept: 'application/json',
  'accept-language': 'en',
  'x-kavrimo-application': 'kavrimo-training',
  'x-kavrimo-application-version': '11.9.47',
  'x-kavrimo-application-flavour': 'kavrimo-meridane',
};

/**
 * Has a configuration of her own and starts without points.
 */
const ada = person(999, {
  role: 'tester',
  name: 'Ada Tester',
  login: 'tester@orlanta.example',
  job: 'Cashier',
  points: 0,
  configurations: [variant({ tosVersion: 7, design: { isFluxEnabled: false } })],
});

let server: LearningServer;
let authorization: string;

/**
 * Headers of the call come last, so a test can blank or replace a default one. They have to be a
 * plain object, since spreading a Headers instance copies nothing. The token is read at each call
 * and exists only once beforeAll has run.
 */
const ask = (path: string, init: RequestInit = {}) =>
  fetch(`${server.url}/api/v1${path}`, { ...init, headers: { ...headers, authorization, ...init.headers } });

const json = (method: string, body: unknown): RequestInit => ({
  method,
  body: JSON.stringify(body),
  headers: { 'content-type': 'application/json' },
});

/**
 * fetch sets the form content type by itself for URLSearchParams.
 */
const logIn = (login: string, password: string) =>
  fetch(`${server.url}/api/v1/login`, {
    method: 'POST',
    headers,
    body: new URLSearchParams({ login, password }),
  });

beforeAll(async () => {
  const content = sampleContent();
  // Has to come before the start, because the server keeps its own copy of the content. Added at
  // the end, she leaves the first person in place, whose login gives the shared token.
  content.people.push(ada);
  server = await startServer({ content });
  const [maya] = server.state.content.people;
  const answer = await logIn(maya?.login ?? '', maya?.password ?? '');
  authorization = `Bearer ${(await answer.json()).token}`;
});
afterAll(() => server.close());

test('a login answers the profile with a token, a wrong password 401', async () => {
  expect((await logIn('maya@orlanta.example', 'guess')).status).toBe(401);
  const profile = await (await ask('/member/users/me')).json();
  expect(profile).toMatchObject({ email: 'maya@orlanta.example' });
  expect(profile).not.toHaveProperty('password');
});

test('what the app should not send is refused and kept with its reason', async () => {
  // Each case breaks one rule: the path, a header, the query, the body's fields or its content
  // type.
  const cases: readonly (readonly [path: string, init: RequestInit, status: number, complaint: RegExp])[] = [
    ['/user/lesons', {}, 404, /unknown path/],
    ['/member/users/me', { headers: { 'x-kavrimo-application': '' } }, 400, /x-kavrimo-application/],
    ['/member/users/me?full=1', {}, 400, /query.*full/],
    ['/check-login', json('POST', { mail: 'maya@orlanta.example' }), 400, /body.*email/],
    ['/user/profile', { method: 'PUT', body: 'alias=M' }, 400, /content-type/],
  ];
  for (const [path, init, status, complaint] of cases) {
    expect((await ask(path, init)).status, path).toBe(status);
    // Requests go out one after the other, so the latest complaint belongs to the case just asked.
    expect(server.complaints().at(-1)?.complaint, path).toMatch(complaint);
  }
});

describe('a disturbed request', () => {
  const rename = (alias: string) => ask('/user/profile', json('PUT', { alias }));
  // Reads the server's state directly, which shows the effect even when the answer was lost.
  const aliasNow = () =>
    server.state.accounts.get(server.state.content.people[0]?.profile._id ?? '')?.profile.alias;

  test('can be refused, for as many requests as said', async () => {
    // The count of 1 covers the first rename only, so the second one goes through.
    server.disturb('PUT /user/profile', { kind: 'refuse', status: 503 }, 1);
    expect((await rename('A')).status).toBe(503);
    expect((await rename('B')).status).toBe(200);
    expect(aliasNow()).toBe('B');
  });

  test('can be lost before or after it has had its effect', async () => {
    const before = aliasNow();
    server.disturb('PUT /user/profile', { kind: 'lose', when: 'before' }, 1);
    // The caller sees the same failure in both cases; only the alias tells whether the request
    // took effect.
    await expect(rename('C')).rejects.toThrow();
    expect(aliasNow()).toBe(before);
    server.disturb('PUT /user/profile', { kind: 'lose', when: 'after' }, 1);
    await expect(rename('D')).rejects.toThrow();
    expect(aliasNow()).toBe('D');
  });

  test('can be held back until the test lets it go', async () => {
    // The promise runs its function at once, so letGo is the real resolver before anything calls
    // it.
    let letGo = () => {};
    const until = new Promise<void>((resolve) => {
      letGo = resolve;
    });
    const before = aliasNow();
    const stop = server.disturb('PUT /user/profile', { kind: 'delay', until });
    // Not awaited here, since the answer comes only after letGo.
    const answer = rename('E');
    // Waits until the request has arrived; before that, an unchanged alias would prove nothing
    // about the delay.
    await expect.poll(() => server.received('PUT /user/profile').at(-1)?.body).toEqual({ alias: 'E' });
    expect(aliasNow()).toBe(before);
    letGo();
    expect((await answer).status).toBe(200);
    expect(aliasNow()).toBe('E');
    // No count was given above, so the disturbance is ended by hand.
    stop();
  });
});

test('whatever the sample points to is there', async () => {
  const everything = JSON.stringify(server.state.content);
  // A link ends at a quote, a backslash or a closing bracket, as it may stand in a JSON string or
  // inside a text. The set drops repeated ones.
  const links = new Set([...everything.matchAll(/\{media\}[^"\\)]+/g)].map(([link]) => link));
  // Keeps the loop from passing with nothing to check, should the pattern stop matching.
  expect(links.size).toBeGreaterThan(20);
  for (const link of links) {
    // Uses plain fetch, not ask, so that no token is sent, and HEAD to leave the file itself out.
    const answer = await fetch(link.replace('{media}', `${server.url}/media`), { method: 'HEAD' });
    // Some want the learner's token, which the app adds; some are missing on purpose.
    const wantsToken = /\/(hosted|partner)\//.test(link);
    expect(answer.status, link).toBe(wantsToken ? 401 : link.endsWith('.lost') ? 404 : 200);
  }
});

test('the sign-on page sends a person back with a token that logs in once', async () => {
  const theo = server.state.content.people.find(({ role }) => role === 'second learner')?.profile;
  const page = await (await fetch(`${server.url}/saml/login/orlanta`)).text();
  expect(page).toContain(`value="${theo?._id}"`);
  // Following the redirect would hide its location header, which carries the token.
  const back = await fetch(`${server.url}/sign-on`, {
    method: 'POST',
    body: new URLSearchParams({ person: theo?._id ?? '' }),
    redirect: 'manual',
  });
  const token = new URL(back.headers.get('location') ?? '', server.url).searchParams.get('token');
  const enter = () => ask('/login-with-token', json('POST', { token }));
  expect(await (await enter()).json()).toMatchObject({ alias: theo?.alias });
  // The same token again is refused, as the first login has used it up.
  expect((await enter()).status).toBe(401);
});

/** Logs the tester in; gives her session and a way to ask as her. */
async function enterAsAda() {
  const session = await (await logIn(ada.login, ada.password)).json();
  const own = { authorization: `Bearer ${session.token}` };
  // Her token is spread last, so it replaces the shared one that ask would send.
  const answerTo = async (path: string, init: RequestInit = {}) =>
    (await ask(path, { ...init, headers: { ...init.headers, ...own } })).json();
  return { session, answerTo };
}

test('an account with a configuration of its own gets it, and nobody else does', async () => {
  const { session, answerTo } = await enterAsAda();
  expect(session.tosVersion).toBe(7);
  const own = await answerTo('/users/me/config');
  expect(own.currentConfig.design).toMatchObject({ name: 'Orlanta', isFluxEnabled: false });
  // Asked with the shared token, so the change made for the tester must not show here.
  expect((await (await ask('/users/me/config')).json()).currentConfig.design.isFluxEnabled).toBe(true);
});

test('a lesson that is finished and passed earns the badge of its category, once', async () => {
  const { answerTo } = await enterAsAda();
  // Sends a run and then reads the badges, so each result includes what earlier runs earned.
  const badgesAfter = async (clientId: string, manner: Manner) => {
    const run = { ...played(roses, manner), clientId, _lessonId: roses._id };
    await answerTo('/user/active-lessons', json('POST', run));
    return (await answerTo('/member/badges/100/1')).results;
  };
  // The order matters, as all runs belong to one account: full of mistakes, then stopped after two
  // chapters, then completed under the same client id, which earns the badge. A further passed run
  // under a new id must not add a second.
  expect(await badgesAfter('failed', { mistakes: 99 })).toEqual([]);
  expect(await badgesAfter('passed', { chapters: 2 })).toEqual([]);
  expect(await badgesAfter('passed', {})).toMatchObject([{ _categoryId: roses.category }]);
  expect(await badgesAfter('again', {})).toHaveLength(1);
});
