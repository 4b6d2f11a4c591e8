/*
 * Drives a running server over HTTP to check how tips are stored, shown, refused and removed, and
 * how a film is uploaded. One server is started before the tests and closed after them, so they
 * share its state and a cid stored by one test is still there for the next. Accounts are picked by
 * the groups they lead, and their ids then serve as tokens for the requests.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type LearningServer, startServer } from '../server';

let server: LearningServer;

beforeAll(async () => {
  server = await startServer();
  // Opens a session for each account under its own id, which is why the tests can pass an account
  // id as the bearer token.
  for (const account of server.state.accounts.values()) server.state.sessions.set(account._id, account);
});
afterAll(() => server.close());

/**
 * Gives the id of the account at that position among those whose managed groups match. Position 1
 * with the same condition therefore yields a different person from position 0, as the first test
 * needs for its author and learner.
 */
const person = (isWanted: (managedGroups: readonly string[]) => boolean, position = 0) =>
  [...server.state.accounts.values()].filter(({ managedGroups }) => isWanted(managedGroups))[position]?._id ??
  '';

/**
 * Without a body the content type is left out too, and JSON.stringify(undefined) gives undefined,
 * so fetch sends no body at all.
 */
async function ask(token: string, method: string, path: string, body?: unknown) {
  const answer = await fetch(`${server.url}/api/v1${path}`, {
    method,
    headers: {
      accept: 'application/json',
      'accept-language': 'en',
      'x-kavrimo-application': 'a',
      'x-kavrimo-application-version': '1',
      'x-kavrimo-application-flavour': 'f',
      authorization: `Bearer ${token}`,
      ...(body !== undefined && { 'content-type': 'application/json' }),
    },
    body: JSON.stringify(body),
  });
  return { status: answer.status, body: await answer.json() };
}

test('an author’s tip reaches learners, until someone who leads people refuses it', async () => {
  const author = person((groups) => groups.length === 0);
  const learner = person((groups) => groups.length === 0, 1);
  const leader = person((groups) => groups.length > 0);
  const tip = {
    cid: 'c1',
    status: 'completed',
    notion: { type: 'standard', name: 'Roses', quizz: { questions: [{ title: 'When?' }] } },
  };
  const seen = async () =>
    (await ask(learner, 'GET', '/user/tips')).body.some(({ cid }: { readonly cid: string }) => cid === 'c1');
  const own = async () =>
    (await ask(author, 'GET', '/member/tips')).body.filter(
      ({ cid }: { readonly cid: string }) => cid === 'c1',
    );

  const { body: stored } = await ask(author, 'PUT', '/member/tips/c1', tip);
  expect(stored).toMatchObject({ cid: 'c1', _creatorId: author, validationStatus: 'validated' });
  // The question was sent without an id, so this one must come from the server.
  expect(stored.notion.quizz.questions[0]._id).toMatch(/^[0-9a-f]{24}$/);
  // Sending the same cid again updates the stored tip: the id stays and the author's list still
  // has one entry.
  expect((await ask(author, 'PUT', '/member/tips/c1', tip)).body._id).toBe(stored._id);
  expect(await own()).toHaveLength(1);
  expect(await seen()).toBe(true);

  // The cid belongs to the author, so another account can neither overwrite it nor, leading
  // nobody, unpublish it.
  expect((await ask(learner, 'PUT', '/member/tips/c1', tip)).status).toBe(403);
  expect((await ask(learner, 'PUT', '/member/tips/unpublish/c1', {})).status).toBe(403);
  expect((await ask(leader, 'PUT', '/member/tips/unpublish/c1', {})).status).toBe(200);
  expect(await seen()).toBe(false);
  // A refused tip leaves the feed but stays in its author's list until it is deleted.
  expect((await ask(author, 'DELETE', '/member/tips/delete/c1')).status).toBe(200);
  expect(await own()).toEqual([]);
});

test('a tip that still holds what only its author’s device knows is refused', async () => {
  const author = person(() => true);
  const notion = {
    type: 'standard',
    name: 'Roses',
    icons: [{ type: 'original', localUrl: 'file:///a.png' }],
  };
  const answer = await ask(author, 'PUT', '/member/tips/c2', { cid: 'c2', status: 'completed', notion });
  expect(answer).toMatchObject({ status: 400, body: { message: expect.stringContaining('localUrl') } });
});

test('a film goes to an address of its own', async () => {
  const path = '/member/videos/signed-upload-request?fileName=a%20b.mp4&mimeType=video%2Fmp4';
  const { body: address } = await ask(
    person(() => true),
    'GET',
    path,
  );
  // The same address turns down a film sent without the headers that the next request carries.
  expect((await fetch(address.signedRequest, { method: 'PUT', body: 'film' })).status).toBe(403);
  const put = await fetch(address.signedRequest, {
    method: 'PUT',
    headers: { 'content-type': 'video/mp4', 'x-amz-acl': 'public-read' },
    body: 'film',
  });
  expect(put.status).toBe(200);
  const film = await fetch(address.url);
  expect([film.headers.get('content-type'), await film.text()]).toEqual(['video/mp4', 'film']);
});

test('a tip that is cut anew keeps neither the film nor the duration of its earlier cut', async () => {
  const timeline = [{ duration: 2000 }, { duration: 3000 }];
  const video = [{ value: 'https://films.example/earlier.mp4', videoMetaData: { duration: 9000, timeline } }];
  // The cid c2 is still free here, because the earlier test that used it was answered with 400.
  const tip = { cid: 'c2', status: 'completed', notion: { type: 'video', name: 'Again', video } };
  const author = person((groups) => groups.length === 0);
  const { body } = await ask(author, 'PUT', '/member/tips/c2', tip);
  // The duration is the sum of the parts, 2000 + 3000 = 5000, in place of the 9000 that was sent,
  // and the value is gone.
  expect(body.notion.video).toEqual([{ videoMetaData: { duration: 5000, timeline } }]);
});
