/*
 * Runs initStorePersistence on real stores, one after the other in the same process, to see what a
 * later start finds of an earlier one. The state writer, what is kept aside and the folder outlive
 * a store, so they are reset after each test. The secure store is not, but its secrets don't count
 * without a stored state. All tokens contain SECRET, so that one search of the stored text finds
 * any that got there.
 */
import type { AppCreationParams } from '@meridane/core/config/records';
import { changeAppState } from '@meridane/core/context/device';
import { FETCH_USER_GROUPS, FETCH_USER_NOTIFICATIONS, LOGIN, LOGOUT } from '@meridane/core/state/actionTypes';
import {
  ADD_NOTIFICATION,
  SAVE_MERGE_TOKEN,
  SESSION_LEFT,
  UPDATE_FILTER,
} from '@meridane/core/state/appActionTypes';
import { resolvedAction } from '@meridane/core/state/lifecycle';
import {
  fastUpdatePersitedData,
  getKeptAside,
  setKeptAside,
  setStateWriter,
} from '@meridane/core/state/persistence';
import { initialState } from '@meridane/core/state/rootState';
import { type AppStore, setStore } from '@meridane/core/state/store';
import * as files from '@meridane/platform/files';
import { deleteSecret, setSecret } from '@meridane/platform/secureStore';
import { lastValueFrom } from 'rxjs';
import { afterEach, expect, it, vi } from 'vitest';
import { configureStore } from '../configureStore';
import { buildReducers } from '../reducers';
import { initStorePersistence } from './persistence';

/**
 * Must match the folder that openStorage builds; with the key 'root', the file in it is
 * persist-root.
 */
const folder = `${files.documentFolder()}/persistStore`;
const params: AppCreationParams = {
  overrides: {},
  appConfig: {
    _ownerMemberId: '',
    apiUrl: '',
    websocketUrl: '',
    appName: '',
    appFlavour: '',
    appVersion: '',
    environment: '',
  },
};

/**
 * The writer goes first: an earlier store stays subscribed, and its changes must not reach the
 * file through it. The promise resolves once the stored state has been handed to the slices.
 */
async function startApp(urlLaunchParams: AppCreationParams['urlLaunchParams'] = {}): Promise<AppStore> {
  setStateWriter(undefined);
  const store = configureStore()(buildReducers());
  setStore(store);
  await lastValueFrom(initStorePersistence(store, { ...params, urlLaunchParams }));
  return store;
}

function useApp({ dispatch }: AppStore): void {
  dispatch(resolvedAction(LOGIN, { _id: 'zoe', token: 'SECRET-LOGIN', alias: 'Zoé' }, undefined));
  dispatch(resolvedAction(FETCH_USER_GROUPS, { results: [{ _id: 'g', title: 'Atelier' }] }, undefined));
  dispatch({ type: UPDATE_FILTER, filterKey: 'catalog', filter: 'categoryId', value: 'c' });
  dispatch({ type: SAVE_MERGE_TOKEN, token: 'SECRET-MERGE' });
  dispatch({ type: SESSION_LEFT, token: 'SECRET-EARLIER' });
  const notification = { _id: 'n', title: 'Join', data: { mergeToken: 'SECRET-NOTICE' } };
  dispatch(resolvedAction(FETCH_USER_NOTIFICATIONS, [notification], undefined));
  dispatch({ type: ADD_NOTIFICATION, notification: { title: 'Hello' } });
}

// The writer is removed before the folder, so that later changes don't bring the file back.
afterEach(async () => {
  setStateWriter(undefined);
  vi.useRealTimers();
  await files.remove(folder);
  setKeptAside({});
});

it('brings back who was logged in and what was chosen, with no secret in the stored text', async () => {
  useApp(await startApp());
  await fastUpdatePersitedData();
  const [name] = await files.list(folder);
  const text = await files.readText(`${folder}/${name}`);
  expect(text).toContain('Atelier');
  expect(text).not.toContain('SECRET');

  const state = (await startApp()).getState();
  expect(state.userProfile).toMatchObject({ _id: 'zoe', token: 'SECRET-LOGIN', alias: 'Zoé' });
  expect(state.appContextNatif).toMatchObject({
    leftSessions: ['SECRET-EARLIER'],
    filters: { catalog: { categoryId: 'c' } },
    // Its dialog is gone.
    mergeToken: null,
  });
  expect(state.userGroups.userGroups).toEqual({ g: { _id: 'g', title: 'Atelier' } });
  // Compared by identity: nothing stored may have taken the place of the initial slice.
  expect(state.notificationSystem).toBe(initialState.notificationSystem);
});

it('stores a change by itself within the write interval', async () => {
  const store = await startApp();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  useApp(store);
  // 750 ms is the write interval except on old Android phones, where it is 2000.
  vi.advanceTimersByTime(750);
  vi.useRealTimers();
  await expect.poll(() => files.readText(`${folder}/persist-root`)).toContain('Atelier');
});

it('stores at once what comes while the app is away, where no timer runs', async () => {
  const store = await startApp();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  store.dispatch(changeAppState('background'));
  // Flushes what the change to the background caused, so that the text found below comes from what
  // useApp does afterwards. Faked timers are never advanced here, so a write that waited for one
  // would not come.
  await fastUpdatePersitedData();
  useApp(store);
  vi.useRealTimers();
  await expect.poll(() => files.readText(`${folder}/persist-root`)).toContain('Atelier');
});

it('starts logged out after a logout, whatever is left of the secrets', async () => {
  const store = await startApp();
  useApp(store);
  await fastUpdatePersitedData();
  store.dispatch({ type: LOGOUT });
  await fastUpdatePersitedData();
  // Puts the token back as if deleting it had failed. It names zoe, and tokenFor gives it only to
  // a stored profile with that id.
  await setSecret('userProfile.token', JSON.stringify(['zoe', 'SECRET-LOGIN']));
  expect((await startApp()).getState().userProfile).toMatchObject({ token: null });
});

it('logs out a stored user whose token did not come along', async () => {
  useApp(await startApp());
  await fastUpdatePersitedData();
  // A missing secret is not a failed read: the state counts as complete, zoe has an id but no
  // token, and so start dispatches LOGOUT.
  await deleteSecret('userProfile.token');
  const state = (await startApp()).getState();
  expect(state.userProfile).toEqual(initialState.userProfile);
  expect(state.userGroups).toEqual(initialState.userGroups);
});

it('ignores secrets without a stored state', async () => {
  // The id null would match a profile without an id, so it is the missing state alone that keeps
  // this token out.
  await setSecret('userProfile.token', JSON.stringify([null, 'SECRET-LOGIN']));
  await setSecret('appContextNatif.leftSessions', JSON.stringify(['SECRET-EARLIER']));
  expect((await startApp()).getState()).toBe(initialState);
});

it('leaves no trace of a launch that shows one lesson', async () => {
  // Such a launch returns before the folder is made or a writer is set, so the flush has nowhere
  // to write.
  useApp(await startApp({ integrationType: 'sco-lesson' }));
  await fastUpdatePersitedData();
  expect(await files.exists(folder)).toBe(false);
});

it('stores what is kept aside together with the emptied slices', async () => {
  const store = await startApp();
  useApp(store);
  await fastUpdatePersitedData();
  const { badges } = store.getState();
  store.dispatch({ type: LOGOUT, logoutConfig: { fromAuthError: true } });
  setKeptAside({ 'zoe/member': { badges } });
  const append = (await files.readText(`${folder}/persist-root`)).length;
  await fastUpdatePersitedData();
  const written = (await files.readText(`${folder}/persist-root`)).slice(append);
  // One line counts as a whole or not at all. With two, a cut between them could leave the records
  // in both places or in neither.
  expect(written.trim().split('\n')).toHaveLength(1);
  // Clears the memory, so that what is found after the start must come from the file.
  setKeptAside({});
  expect((await startApp()).getState().userProfile.token).toBeNull();
  expect(getKeptAside()).toEqual({ 'zoe/member': { badges } });
});
