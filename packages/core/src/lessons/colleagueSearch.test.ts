/*
 * Types into a search for colleagues and checks both the requests that reach the server and the
 * states that come back.
 */
import { roses } from '@meridane/server/content/lessons/roses';
import { openStore } from '@meridane/tests/openStore';
import { Subject } from 'rxjs';
import { expect, it } from 'vitest';
import { type ColleaguesFound, searchColleagues } from './colleagueSearch';

const USERS = 'GET /user/lessons/*/users';

it('searches for what was typed last, again and again until it succeeds', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  const texts = new Subject<string>();
  const seen: ColleaguesFound[] = [];
  const searching = store.dispatch(searchColleagues(roses._id, texts)).subscribe((found) => seen.push(found));
  // Object turns a missing query into an empty object, so Reflect.get does not throw.
  const asked = () => server.received(USERS).map(({ query }) => Reflect.get(Object(query), 'search'));

  // The three refusals hit both requests for "brun" and the first for "amara", whose second one
  // succeeds.
  server.disturb(USERS, { kind: 'refuse', status: 500 }, 3);
  // "Br" comes last but is too short, so it does not displace "Brun".
  for (const text of ['B', 'Bru', 'Brun', 'Br']) texts.next(text);
  await expect.poll(asked).toEqual(['brun', 'brun']);
  texts.next('Amara ');
  await expect.poll(() => seen.at(-1)).toMatchObject({ users: [{ userName: 'Amara Okafor' }] });
  expect(asked()).toEqual(['brun', 'brun', 'amara', 'amara']);
  // One "searching" for each text, none for the repetition.
  expect(seen.map(({ kind }) => kind)).toEqual(['searching', 'searching', 'found']);
  texts.next('Emile');
  await expect.poll(() => seen.at(-1)).toMatchObject({ users: [{ userName: 'Émile Rousset' }] });
  searching.unsubscribe();
});
