import {
  cacheFolder,
  documentFolder,
  exists,
  isFolder,
  list,
  makeFolder,
  readText,
  writeText,
} from '@meridane/platform/files';
import { allSecrets } from '@meridane/platform/secureStore/index.node';
import { allRows, countDeletedPages } from '@meridane/platform/sql/index.node';
import { webData } from '@meridane/platform/webData/index.node';
import { killApp, startApp, stateFile } from '@meridane/tests/device';
import { type OpenedStore, openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { fetchConfig } from '../design/thunks';
import { offlineFolder } from '../offline/localPaths';
import { removeUnusedFiles } from '../offline/removal';
import { startLesson } from '../progress/run';
import { FETCH_FILES } from '../state/actionTypes';
import { UPDATE_FILTER } from '../state/appActionTypes';
import { resolve } from '../state/lifecycle';
import { fastUpdatePersitedData } from '../state/persistence';
import { fetchAll } from '../sync/fetchAll';
import { countWaiting } from '../sync/queues';
import { withVideoMetaData } from '../tips/edits';
import { createNewTip, createTipAsset } from '../tips/factories';
import { createLocalTip } from '../tips/localThunks';
import { fetchUser } from '../users/thunks';
import { saveMergeToken, showNeedLoginModal } from './actions';
import { logout } from './actionsLogout';
import { leave } from './leaving';
import { finishLogouts } from './traces';

async function filesIn(folder: string): Promise<readonly string[]> {
  if (!(await exists(folder))) return [];
  const paths = (await list(folder)).map((name) => `${folder}/${name}`);
  const found = paths.map(async (path) => ((await isFolder(path)) ? filesIn(path) : [path]));
  return (await Promise.all(found)).flat();
}

const FILM = 'clip.mp4';

/** What there is on the device besides the state. */
const look = async () => ({
  films: (await filesIn(documentFolder())).filter((path) => path.endsWith(FILM)).length,
  downloads: [...(await filesIn(documentFolder())), ...(await filesIn(cacheFolder()))].filter(
    (path) => path !== stateFile() && !path.endsWith(FILM),
  ).length,
  rows: (await allRows()).length,
  deletedPages: await countDeletedPages(),
  secrets: Object.keys(allSecrets()),
  web: webData.size,
});

/** The learner leaves something in every place. */
async function work({ store, server }: OpenedStore): Promise<void> {
  await run(fetchAll());
  await makeFolder(offlineFolder());
  await writeText(`${offlineFolder()}/cover.png`, '');
  const download = {
    fileUrl: 'cover',
    localFileName: 'cover.png',
    fileExtension: 'png',
    size: 1,
    priority: true,
  };
  store.dispatch({ type: resolve(FETCH_FILES), payload: [download] });
  const film = `${documentFolder()}/${FILM}`;
  await writeText(film, '');
  const assets = [createTipAsset({ localUrl: film })];
  store.dispatch(createLocalTip(withVideoMetaData(createNewTip(), { assets })));
  store.dispatch(startLesson(store.getState().userProfile, { _id: server.state.content.lessons[0]._id }));
  store.dispatch(saveMergeToken('merge'));
  store.dispatch({ type: UPDATE_FILTER, filterKey: 'catalog', filter: 'categoryId', value: 'roses' });
  webData.set('shop.example', 'signed on');
  await fastUpdatePersitedData();
}

const NOTHING = { films: 0, downloads: 0, rows: 0, deletedPages: 0, secrets: [], web: 0 };
const SOME = expect.any(Number);

async function refuseTerms({ store, server }: OpenedStore): Promise<void> {
  const { configurations } = server.state.content;
  const renewed = configurations.map((each) => ({ ...each, tosVersion: each.tosVersion + 1 }));
  Object.assign(server.state.content, { configurations: renewed });
  await run(fetchConfig());
  store.dispatch(leave());
  expect(store.getState().appContextNatif.leaving).toBe('asking');
  store.dispatch(logout());
}

async function closeAtOnce({ store, server }: OpenedStore): Promise<void> {
  store.dispatch(logout());
  await expect.poll(allSecrets).not.toHaveProperty(['userProfile.token']);
  await killApp();
  await startApp(server.url);
}

/** Each way to end a session, and what stays: the work of those who did not ask to leave, for when they are back. */
test.each<[string, (app: OpenedStore) => unknown, object?]>([
  ['logs out', ({ store }) => store.dispatch(logout())],
  ['refuses new terms', refuseTerms],
  [
    'logs out without network',
    ({ store, server }) => {
      server.disturb('POST /logout', { kind: 'lose', when: 'before' }, 1);
      store.dispatch(logout());
    },
    { secrets: ['appContextNatif.leftSessions'] },
  ],
  ['logs out and closes the app at once', closeAtOnce, { films: SOME, secrets: expect.any(Array) }],
  [
    'leaves a shared phone alone',
    ({ store }) => {
      store.dispatch(showNeedLoginModal());
      store.dispatch(leave());
    },
    { films: 1 },
  ],
  [
    'has a session that expires',
    async ({ server }) => {
      server.state.sessions.clear();
      await run(fetchUser()).catch(() => undefined);
    },
    { films: 1, downloads: 1, rows: 1, deletedPages: SOME },
  ],
])('the next one finds nothing of somebody who %s', async (_name, end, left = {}) => {
  const app = await openStore();
  const { store, server, restart, logIn } = app;
  await logIn('learner');
  const { _id = '', token, email } = store.getState().userProfile;
  await work(app);
  await end(app);
  await expect.poll(() => store.getState().userProfile.token).toBeNull();
  await expect.poll(look).toEqual({ ...NOTHING, ...left });

  await restart();
  const stored = await readText(stateFile());
  for (const text of [token, email, 'roses']) expect(stored).not.toContain(text);
  const { appContextNatif, ...slices } = store.getState();
  // Whoever logs in next may be the one for whom the downloads wait.
  expect(JSON.stringify([slices, { ...appContextNatif, downloadsOf: null }])).not.toContain(_id);
  if (!('films' in left)) expect(stored).not.toContain(_id);

  await logIn('manager');
  store.dispatch(finishLogouts());
  await expect.poll(() => [...server.state.sessions.keys()]).toEqual([store.getState().userProfile.token]);
  await expect.poll(() => Object.keys(allSecrets())).toEqual(['userProfile.token']);
  expect(countWaiting(store.getState())).toBe(0);
});

test('downloads outlive an expired session, but not the login of somebody else', async () => {
  const { store, server, logIn } = await openStore({ as: 'learner' });
  const path = `${offlineFolder()}/cover.png`;
  const expire = async () => {
    server.state.sessions.clear();
    await run(fetchUser()).catch(() => undefined);
  };
  await makeFolder(offlineFolder());
  await writeText(path, '');
  const download = { fileUrl: 'cover', localFileName: 'cover.png', fileExtension: 'png', size: 1 };
  store.dispatch({ type: resolve(FETCH_FILES), payload: [{ ...download, ids: ['a lesson'] }] });

  await expire();
  await logIn('learner');
  await store.dispatch(removeUnusedFiles());
  expect(await exists(path)).toBe(true);

  await expire();
  await logIn('manager');
  await store.dispatch(removeUnusedFiles());
  expect(await exists(path)).toBe(false);
});
