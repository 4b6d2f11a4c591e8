/*
 * Checks actions on filters, logout, discussions and the quiz help against a real store with the
 * app's reducers. A middleware notes the actions that pass, so a test can look at what was
 * dispatched as well as at the resulting state. Each test gets a fresh store and an empty record,
 * as the outcomes depend on what was dispatched before.
 */
import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import type { Middleware } from 'redux';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { addDicussion } from '../discussions/actions';
import { createDiscussion } from '../discussions/factories';
import { type FilterUpdate, updateFilter } from '../filters/actions';
import { tentativelyDisplayQuizzHelp } from '../lessons/actions';
import { logout } from '../session/actionsLogout';
import {
  CHOOSE_EDIT_DISCUSSION,
  DISPLAY_QUIZZ_HELP,
  FETCH_CATEGORIES,
  LOGIN,
  START_ADD_DISCUSSION,
} from '../state/actionTypes';
import { resolvedAction } from '../state/lifecycle';
import { type AppStore, setStore } from '../state/store';

let store: AppStore;
/**
 * Filled by the middleware below, in the order of dispatch.
 */
let actions: unknown[];

beforeEach(() => {
  actions = [];
  // Notes the action and then hands it on; without the call to next it would never reach the
  // reducers. Thunks do not show up here, only the plain actions they dispatch, which the last
  // test relies on.
  const record: Middleware = () => (next) => (action) => {
    actions.push(action);
    return next(action);
  };
  store = configureStore([record])(buildReducers());
  // Also makes this store the one that setStore registers, so no test goes on with the store of
  // the test before.
  setStore(store);
});

// Puts the real fetch back after the logout cases, which replace it globally.
afterEach(() => vi.unstubAllGlobals());

/**
 * Only a1 has a parent. Neither "x" nor "b1" is listed, so they stand for sub-categories whose
 * category is unknown.
 */
const results = [{ _id: 'a' }, { _id: 'b' }, { _id: 'a1', _parentIds: ['a'] }];

// Each case starts from category b with sub-category b1. Choosing a1 moves the category to a, its
// parent; choosing x leaves b, as no parent is known. Changing the category to a clears b1, but
// setting b again keeps it.
it.each<[string, Pick<FilterUpdate, 'filter' | 'value'>, object]>([
  ['a sub-category with its category', { filter: 'subCategoryId', value: 'a1' }, ['a', 'a1']],
  ['an unknown sub-category alone', { filter: 'subCategoryId', value: 'x' }, ['b', 'x']],
  ['another category without the sub-category', { filter: 'categoryId', value: 'a' }, ['a', null]],
  ['the category already set, and the sub-category stays', { filter: 'categoryId', value: 'b' }, ['b', 'b1']],
])('chooses %s', (_name, update, expected) => {
  // The categories have to be in the store first, or the parent of a1 could not be found.
  store.dispatch(resolvedAction(FETCH_CATEGORIES, { results }, undefined));
  store.dispatch(updateFilter({ filterKey: 'catalog', filter: 'categoryId', value: 'b' }));
  store.dispatch(updateFilter({ filterKey: 'catalog', filter: 'subCategoryId', value: 'b1' }));
  store.dispatch(updateFilter({ filterKey: 'catalog', ...update } as FilterUpdate));
  const { categoryId, subCategoryId } = store.getState().appContextNatif.filters.catalog ?? {};
  expect([categoryId, subCategoryId]).toEqual(expected);
});

// Logging out must not depend on the answer: a success, an error status and a failed connection
// all have to end the same way.
it.each([
  ['online', async () => new Response('{}')],
  ['on a server error', async () => new Response('{}', { status: 500 })],
  ['offline', () => Promise.reject(new Error('offline'))],
])('closes the session with its own token and logs out %s', async (_name, answer) => {
  const fetch = vi.fn<(url: string, init: RequestInit) => Promise<Response>>(answer);
  vi.stubGlobal('fetch', fetch);
  store.dispatch(resolvedAction(LOGIN, { _id: 'zoe', token: 'T' }, undefined));
  store.dispatch(logout());
  // Checked right after the dispatch, without waiting: the token is gone from the state before any
  // answer is in.
  expect(store.getState().userProfile).toMatchObject({ token: null });
  await vi.waitFor(() => expect(fetch).toHaveBeenCalled());
  const [url, { headers, body }] = fetch.mock.calls[0];
  expect(url).toMatch(/\/logout$/);
  // By now the state holds no token, so the request must have taken "T" from the session before it
  // was cleared. It is sent in the header and in the body.
  expect(new Headers(headers).get('authorization')).toBe('Bearer T');
  expect(JSON.parse(String(body))).toEqual({ access_token: 'T' });
});

// The first call starts a discussion and the second goes on with it, even when forced, so the
// count stays at 1. With two, an unforced call only asks the user to choose, and a forced one
// starts a third.
it('goes on with the one discussion being written, and lets the user pick among several', () => {
  const add = (force: boolean) => store.dispatch(addDicussion('u', { _id: 'l' }, null, force, ''));
  const inCreation = () => Object.keys(store.getState().comment.discussions).length;
  add(false);
  add(true);
  expect(inCreation()).toBe(1);
  const second = createDiscussion('u', { _id: 'l' }, null, '');
  // Put into the store directly, since addDicussion would go on with the existing one instead of
  // starting a second.
  store.dispatch({ type: START_ADD_DISCUSSION, discussion: second });
  add(false);
  expect(actions.at(-1)).toEqual({ type: CHOOSE_EDIT_DISCUSSION });
  add(true);
  expect(inCreation()).toBe(3);
});

// The second call must dispatch nothing, so the record holds exactly one action.
it('offers the help on quizzes once', () => {
  store.dispatch(tentativelyDisplayQuizzHelp());
  store.dispatch(tentativelyDisplayQuizzHelp());
  expect(actions).toEqual([{ type: DISPLAY_QUIZZ_HELP }]);
});
