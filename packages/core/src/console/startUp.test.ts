/*
 * Checks the burst of fetches that fills the console, and what happens to requests when the
 * account changes around them. Requests are counted at the server and action types in the store,
 * which shows whether a fetch was sent, answered or refused. Both records grow through a test, so
 * later counts include earlier steps. The last two tests change the account while a request is
 * held or not yet sent.
 */
import { ACTING_IDS, openConsole } from '@meridane/tests/openConsole';
import { run, runAll } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { entryOf } from '../common/unknown';
import { SELECTED_ACTING_USER_ID } from '../state/actionTypes';
import { config } from './config/selectors';
import { fetchConfig, updateConfig } from './config/thunks';
import { accessingAccountName } from './rights/account';
import { canEditDesign } from './rights/editionSelectors';
import { fetchInitialDataForMember, selectActingUserId } from './startUp';

const ending = (types: readonly string[], end: string) => types.filter((type) => type.endsWith(end));

test('choosing an account sends all 19 fetches before any is answered', async () => {
  const { dispatch, server, state, requests, types } = await openConsole({ isActing: false });
  let answer = () => {};
  const until = new Promise<void>((go) => {
    answer = go;
  });
  // Without a count the delay holds for each matching GET, whether its path has two, three or four
  // segments.
  for (const path of ['/*/*', '/*/*/*', '/*/*/*/*'] as const)
    server.disturb(`GET ${path}`, { kind: 'delay', until });

  dispatch(selectActingUserId(ACTING_IDS.actingUserId, ACTING_IDS.actingAuthorisationId));
  // All 19 arrive while none is answered, so no fetch can be waiting for another's result.
  await expect.poll(() => requests().length).toBe(19);
  expect(ending(types(), '_RESOLVED')).toEqual([]);
  // A request is listed as soon as one of the acting ids is missing from its query or differs.
  const withoutIds = requests().filter(({ query }) =>
    Object.entries(ACTING_IDS).some(([name, id]) => entryOf(query, name) !== id),
  );
  expect(withoutIds.map(({ path }) => path).sort()).toEqual([
    '/member/authors/byuser/me',
    '/member/users/me',
    '/public/categories/200/1',
  ]);

  answer();
  await expect.poll(() => ending(types(), '_RESOLVED').length).toBe(19);
  expect([accessingAccountName(state()), canEditDesign(state())]).toEqual(['Orlanta North', false]);
});

test('for the member’s own account every fetch brings something, and none names anybody', async () => {
  const { state, requests } = await openConsole({ isActing: false });
  const bodies = (await runAll(fetchInitialDataForMember())).map((answer) => entryOf(answer, 'body'));
  // Paged answers are judged by their results, others by the whole body. Object() turns a missing
  // body into an empty object, so that Object.keys does not throw.
  expect(
    bodies.filter((body) => Object.keys(Object(entryOf(body, 'results') ?? body)).length > 0),
  ).toHaveLength(18);
  expect(state().memberLesson?.lessons).not.toEqual({});
  // The names of the ids begin with 'acting', so searching the queries for that word finds them
  // whatever their values.
  expect(JSON.stringify(requests().map(({ query }) => query))).not.toContain('acting');
  expect(canEditDesign(state())).toBe(true);
});

test('a refusal stops no other fetch, and without a network the stream just ends', async () => {
  const { dispatch, server, requests, types } = await openConsole();
  // Dispatched but not subscribed to: 18 action types are recorded at once, yet no request goes
  // out, which is why 19 and not 38 are counted below.
  dispatch(fetchInitialDataForMember());
  expect(types()).toHaveLength(18);

  server.disturb('GET /member/config/me', { kind: 'refuse', status: 500 });
  // The refused fetch gives no value but leaves the others running, since its error is caught
  // before the streams are merged.
  expect(await runAll(fetchInitialDataForMember())).toHaveLength(17);
  expect(requests()).toHaveLength(19);
  expect(ending(types(), '_REJECTED')).toEqual(['FETCH_MEMBER_CONFIG_REJECTED']);

  await server.close();
  expect(await runAll(fetchInitialDataForMember())).toEqual([]);
  // One rejection is left from the refusal above, and 19 are new, one per fetch.
  expect(ending(types(), '_REJECTED')).toHaveLength(1 + 19);
});

test.each([
  ['fetched', 'GET /member/config/me', fetchConfig],
  ['saved', 'POST /member/config/me', () => updateConfig({ locale: 'fr' })],
] as const)('what was %s under one account does not appear under the next', async (_, request, thunk) => {
  const { dispatch, server, member, state } = await openConsole();
  let answer = () => {};
  const until = new Promise<void>((go) => {
    answer = go;
  });
  // Limited to one request, because in the first row the fetch for the next account matches the
  // same pattern and must get through.
  server.disturb(request, { kind: 'delay', until }, 1);
  const late = runAll(thunk());
  await expect.poll(() => server.received(request)).toHaveLength(1);

  dispatch({ type: SELECTED_ACTING_USER_ID });
  await run(fetchConfig());
  const own = config(state());
  // Changed after the next account's fetch, so that a late answer would differ from what the state
  // shows.
  member.config = { locale: 'de' };
  answer();
  expect(await late).toEqual([]);
  // Compares identity, not content: the late answer may not even replace the object with an equal
  // one.
  expect(config(state())).toBe(own);
});

test('what an author has written is stored, though the account has changed before it was sent', async () => {
  const { dispatch, member, requests } = await openConsole();
  // Prepared but not yet sent; the request starts when runAll subscribes, after the account has
  // changed.
  const save = dispatch(updateConfig({ locale: 'fr' }));
  dispatch({ type: SELECTED_ACTING_USER_ID });
  await runAll(() => save);
  expect(member.config).toEqual({ locale: 'fr' });
  // The ids were fixed at the dispatch. Had they been read at sending, the edit would have gone to
  // the member's own account.
  expect(requests()[0]?.query).toEqual(ACTING_IDS);
});
