/*
 * Lets storage fail or hold odd data, and checks that a login and unsent work survive it. Before
 * each test a learner shares a first lesson, which is flushed to disk; after a restart, held() is
 * compared with ALL to see whether both came back. Spies are set within the tests and undone after
 * each, so a failure lasts no longer than its test.
 */
import { changeAppState } from '@meridane/core/context/device';
import { createLessonToShare } from '@meridane/core/lessons/thunks';
import { logout } from '@meridane/core/session/actionsLogout';
import { FETCH_NEW_TIMELINE_ACTIONS, LOGOUT } from '@meridane/core/state/actionTypes';
import { resolvedAction } from '@meridane/core/state/lifecycle';
import { fastUpdatePersitedData } from '@meridane/core/state/persistence';
import { getCurrentState, getDispatch } from '@meridane/core/state/store';
import { countWaiting } from '@meridane/core/sync/queues';
import * as files from '@meridane/platform/files';
import * as secureStore from '@meridane/platform/secureStore';
import { diskAtRest, killApp, startApp, stateFile } from '@meridane/tests/device';
import { type OpenedStore, openStore } from '@meridane/tests/openStore';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { openStateLog } from './stateLog';

let app: OpenedStore;

const share = (lessonId: string) => getDispatch()(createLessonToShare(lessonId, 'colleague'));
/**
 * The two signs come from different places: the token from the secure store, the waiting work from
 * the state file. Losing either one shows.
 */
const held = () => ({
  isLogged: !!getCurrentState().userProfile.token,
  waiting: countWaiting(getCurrentState()),
});
const ALL = { isLogged: true, waiting: 1 };
const storedText = () => files.readText(stateFile());

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  app = await openStore({ as: 'learner' });
  share('first lesson');
  await fastUpdatePersitedData();
});
afterEach(() => {
  vi.restoreAllMocks();
});

it.each([
  { timelineActions: { actions: {} } },
  { categories: { categories: { odd: null } } },
  { lessonsPrivate: { lessonsPrivate: { odd: { _id: 'odd', icons: [null] } } } },
  { tracks: { tracks: { odd: { _id: 'odd', icons: {} } } } },
])('the stored slice %j costs no other', async (odd) => {
  await killApp();
  const log = await openStateLog(stateFile());
  // The version is kept from the restored state, so the odd slice skips storedInShape and reaches
  // the reducers as it is. When the joint dispatch throws, rehydrate goes slice by slice.
  await log.write({ ...log.restored, ...odd });
  await startApp(app.server.url);
  expect(held()).toEqual(ALL);
});

it('takes no feed that is no list', () => {
  // JSON.parse returns any, which lets an object through where the types demand a list.
  const answer = resolvedAction(FETCH_NEW_TIMELINE_ACTIONS, JSON.parse('{}'), undefined);
  expect(() => app.store.dispatch(answer)).toThrow();
});

// Each row gives a function, not a spy: a spy made here would be gone after the first test, when
// afterEach restores all mocks.
describe.each([
  ['the secure store', () => vi.spyOn(secureStore, 'getSecret')],
  ['the state file', () => vi.spyOn(files, 'readText')],
])('a failed read of %s', (_name, reading) => {
  const failure = new Error('not now');

  it('is tried again', async () => {
    // One rejection is fewer than the three attempts of readAgain, so for a secret the second
    // attempt, 100 ms later, finds it.
    reading().mockRejectedValueOnce(failure);
    await app.restart();
    expect(held()).toEqual(ALL);
  });

  it('costs no more than that start', async () => {
    // Now all attempts fail. For a secret, withSecrets then reports the state as incomplete, which
    // keeps start from dispatching the LOGOUT meant for a phone set up from a backup; the next
    // start can still find everything.
    const failing = reading().mockRejectedValue(failure);
    await app.restart();
    expect(held().isLogged).toBe(false);
    failing.mockRestore();
    await app.restart();
    expect(held()).toEqual(ALL);
  });

  it('lets the learner log in and work, and destroys nothing', async () => {
    const failing = reading().mockRejectedValue(failure);
    await app.restart();
    failing.mockRestore();
    await app.logIn('learner');
    share('second lesson');
    await app.restart();
    expect(held().isLogged).toBe(true);
    expect(await storedText()).toContain('second lesson');
    // The first lesson may be in any file of the folder, whereas the second must be in the state
    // file itself.
    expect(await allStoredText()).toContain('first lesson');
  });
});

async function allStoredText(): Promise<string> {
  const folder = `${files.documentFolder()}/persistStore`;
  const names = await files.list(folder);
  return (await Promise.all(names.map((name) => files.readText(`${folder}/${name}`)))).join();
}

it('reports writes that fail once, and makes up for them by itself', async () => {
  const failure = new Error('no room');
  const writing = vi.spyOn(files, 'appendText').mockRejectedValue(failure);
  for (const lesson of ['second lesson', 'third lesson']) {
    share(lesson);
    await fastUpdatePersitedData();
  }
  // Two failed flushes, one report. The mock dates from beforeEach, so this also shows that the
  // start reported nothing.
  expect(vi.mocked(console.error).mock.calls).toEqual([[failure]]);
  writing.mockRestore();
  // Nothing is shared or flushed after the mock is gone: the third lesson can get here only by a
  // retry of the writer's own.
  await expect.poll(storedText).toContain('third lesson');
});

it('writes what is pending when the app leaves the foreground', async () => {
  share('second lesson');
  app.store.dispatch(changeAppState('background'));
  await diskAtRest();
  expect(await storedText()).toContain('second lesson');
});

it('keeps nothing readable of a user who logs out, but the work of one whose session expired', async () => {
  // The learner's session expires with the first lesson unsent; the manager then logs out on
  // purpose. That is why the first lesson stays and the second goes.
  app.store.dispatch({ type: LOGOUT, logoutConfig: { fromAuthError: true } });
  await app.logIn('manager');
  share('second lesson');
  await fastUpdatePersitedData();
  const { email = '' } = app.store.getState().userProfile;
  // Shows that the email was stored at all; otherwise its absence below would prove nothing.
  expect(await storedText()).toContain(email);
  app.store.dispatch(logout());
  await fastUpdatePersitedData();
  const text = await allStoredText();
  expect([email, 'second lesson', 'first lesson'].map((part) => text.includes(part))).toEqual([
    false,
    false,
    true,
  ]);
});

it('keeps the work of the user whom a launch token replaces', async () => {
  await killApp();
  await startApp(app.server.url, { launch: { token: 'no longer valid' } });
  await app.logIn('learner');
  expect(held()).toEqual(ALL);
});
