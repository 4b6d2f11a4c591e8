/*
 * Checks that ensureChapters asks the server only for what the device lacks, and only while the
 * user who started it is still there. Both tests open a store as a learner beside a test server,
 * which counts requests and holds the chapters to compare with.
 */
import { openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { LOGIN, LOGOUT } from '../state/actionTypes';
import { resolvedAction } from '../state/lifecycle';
import type { Dispatch } from '../state/store';
import { ensureChapters } from './ensureChapters';
import { getLessonFromId } from './selectors';
import { fetchCatalog } from './thunks';

/**
 * Acts as a login that has already succeeded. The new token is what ends the loading, as
 * ensureChapters compares tokens.
 */
const comeAs = (dispatch: Dispatch) =>
  dispatch(resolvedAction(LOGIN, { _id: 'next', token: 'next' }, undefined));

test.each<[who: string, meanwhile: (dispatch: Dispatch) => void, requests: number]>([
  ['the user who stays', () => {}, 1],
  ['no user who has left', (dispatch) => dispatch({ type: LOGOUT }), 0],
  ['no user who came while the device was read', comeAs, 0],
])('chapters that the device lacks are asked for %s', async (_, meanwhile, requests) => {
  const { store, server } = await openStore({ as: 'learner' });
  const [lesson] = server.state.content.lessons;
  // Not awaited yet: the user has to change while the device is being read. After an await the
  // request would already be out.
  const loading = run(ensureChapters(lesson._id));
  meanwhile(store.dispatch);
  await loading;
  expect(server.received('GET /user/lessons/*/chapters')).toHaveLength(requests);
});

test('a lesson that only the catalogue has opens without network, though lists hold none of its chapters', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  await run(fetchCatalog());
  const listed = Object.values(store.getState().lessonsCatalog.lessons);
  // Makes sure of the premise: chapters found in the end cannot have come from the list.
  expect(listed.flatMap(({ chapters }) => chapters)).toEqual([]);
  const [{ _id: id }] = listed;
  const sent = server.state.content.lessons.find(({ _id }) => _id === id);
  // From here on no request can be answered, so the chapters must come from what the device kept
  // when the catalogue was fetched.
  await server.close();
  await run(ensureChapters(id));
  const opened = getLessonFromId(store.getState(), id)?.chapters;
  expect(opened?.map(({ content }) => content)).toEqual(sent?.chapters.map(({ content }) => content));
});
