import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import { afterEach, expect, it, vi } from 'vitest';
import { LOGIN } from '../state/actionTypes';
import { resolvedAction } from '../state/lifecycle';
import { setStore } from '../state/store';
import { logout } from './actionsLogout';

afterEach(() => vi.unstubAllGlobals());

it.each([
  ['online', async () => new Response('{}')],
  ['on a server error', async () => new Response('{}', { status: 500 })],
  ['offline', () => Promise.reject(new Error('offline'))],
])('closes the session with its own token and logs out %s', async (_name, answer) => {
  const store = configureStore()(buildReducers());
  setStore(store);
  const fetch = vi.fn<(url: string, init: RequestInit) => Promise<Response>>(answer);
  vi.stubGlobal('fetch', fetch);
  store.dispatch(resolvedAction(LOGIN, { _id: 'zoe', token: 'T' }, undefined));
  store.dispatch(logout());
  expect(store.getState().userProfile).toMatchObject({ token: null });
  await expect.poll(() => fetch).toHaveBeenCalled();
  const [url, { headers, body }] = fetch.mock.calls[0];
  expect(url).toMatch(/\/logout$/);
  expect(new Headers(headers).get('authorization')).toBe('Bearer T');
  expect(JSON.parse(String(body))).toEqual({ access_token: 'T' });
});
