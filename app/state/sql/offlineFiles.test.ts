import { setClock } from '@meridane/core/common/clock';
import { findCopy, offlineFolder, wantCopy } from '@meridane/core/offline/localPaths';
import type { DownloadedFile } from '@meridane/core/offline/records';
import { trimFinishedLessons } from '@meridane/core/offline/thunks';
import { finishActiveLesson } from '@meridane/core/progress/actions';
import {
  CLEAN_ALL_OFFLINE_DATA,
  DOWNLOAD_LESSON_MEDIAS,
  FETCH_FILE,
  FETCH_FILES,
  LOGOUT,
  QUEUE_LESSONS_MEDIAS,
  REHYDRATE_OFFLINE_FILES,
  REMOVE_LESSONS_SHELL,
  REMOVE_OFFLINE_FILES,
  UPDATE_ALLOWED_MAX_FILE_SIZE,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { makeFolder, remove } from '@meridane/platform/files';
import { type Database, openDatabase } from '@meridane/platform/sql';
import { queueOn } from '@meridane/platform/sql/database';
import { lastValueFrom, toArray } from 'rxjs';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { afterReducers } from '../afterReducers';
import { configureStore } from '../configureStore';
import { buildReducers } from '../reducers';
import {
  awaitOfflineFiles,
  holdBackForFiles,
  offlineFilesTable,
  restoreOfflineFiles,
  writeOfflineFiles,
} from './offlineFiles';

const NO_SPACE = {
  open: () => Promise.reject(new Error('no space')),
  remove: async () => undefined,
};

beforeEach(() => makeFolder(offlineFolder()));
afterEach(() => setClock());

/** A start of the app on a device with this database. */
function start(database: Database) {
  const table = offlineFilesTable(database);
  const restored: (readonly unknown[])[] = [];
  const watch = afterReducers((on) => on(REHYDRATE_OFFLINE_FILES, ({ payload }) => restored.push(payload)));
  const { dispatch, getState, subscribe } = configureStore([
    holdBackForFiles,
    writeOfflineFiles(table),
    watch,
  ])(buildReducers());
  const restore = async () => {
    const emitted = await lastValueFrom(dispatch(restoreOfflineFiles(table)).pipe(toArray()));
    expect(emitted).toHaveLength(1);
    return restored.splice(0).flat();
  };
  return { dispatch, getState, subscribe, restore };
}

const file = (fileUrl: string, more: Partial<DownloadedFile> = {}): DownloadedFile => ({
  fileUrl,
  size: 1.5,
  localFileName: 'c1.mp4',
  fileExtension: 'mp4',
  ...more,
});
const row = (url: string, more: object = {}) => ({
  url,
  size: 1.5,
  localFileName: 'c1.mp4',
  fileExtension: 'mp4',
  date: 1_800_000_000_000,
  priority: false,
  ids: [],
  ...more,
});

it('knows after a restart which files are on the device', async () => {
  setClock(() => 1_800_000_000_000);
  const first = start(openDatabase('files'));
  expect(await first.restore()).toEqual([]);
  first.dispatch({
    type: resolve(FETCH_FILES),
    payload: [file("https://cdn/it's.mp4", { priority: true, ids: ['a', 'b'] }), file('https://cdn/b')],
  });
  first.dispatch({ type: resolve(FETCH_FILES), payload: [] });
  first.dispatch({ type: resolve(FETCH_FILE), payload: file('https://cdn/b', { size: 2 }) });
  first.dispatch({ type: LOGOUT });

  const second = start(openDatabase('files'));
  expect(await second.restore()).toEqual([
    row("https://cdn/it's.mp4", { priority: true, ids: ['a', 'b'] }),
    row('https://cdn/b', { size: 2 }),
  ]);
  second.dispatch({ type: REMOVE_OFFLINE_FILES, payload: ["https://cdn/it's.mp4"] });
  expect(await second.restore()).toEqual([row('https://cdn/b', { size: 2 })]);
  second.dispatch({ type: CLEAN_ALL_OFFLINE_DATA });
  expect(await second.restore()).toEqual([]);
});

it('writes and removes more files at once than one statement can bind', async () => {
  const { dispatch, restore } = start(openDatabase('many files'));
  const urls = Array.from({ length: 33_000 }, (_, i) => `https://cdn/${i}`);
  dispatch({ type: resolve(FETCH_FILES), payload: urls.slice(0, 5_000).map((url) => file(url)) });
  dispatch({ type: REMOVE_OFFLINE_FILES, payload: urls.slice(1) });
  expect(await restore()).toEqual([expect.objectContaining({ url: urls[0] })]);
});

it('reads a table made before files had owners', async () => {
  const database = openDatabase('old files');
  await database.transaction(async (execute) => {
    await execute(
      'CREATE TABLE OfflineFiles (url TEXT PRIMARY KEY, size FLOAT, localFileName VARCHAR(50), ' +
        'fileExtension VARCHAR(10), date INT, priority BOOLEAN)',
    );
    const insert = "INSERT INTO OfflineFiles VALUES (?, 1.5, 'c1.mp4', 'mp4', 1800000000000, ?)";
    await execute(insert, ['a', '1']);
    await execute(insert, ['b', 'true']);
  });
  expect(await start(database).restore()).toEqual([row('a', { priority: true }), row('b')]);
});

it('makes a damaged database anew in the middle of a run', async () => {
  const database = openDatabase('damaged files');
  const { dispatch, restore } = start(database);
  dispatch({ type: resolve(FETCH_FILE), payload: file('a') });
  await database.transaction(async (execute) => {
    await execute('PRAGMA writable_schema = ON');
    await execute("UPDATE sqlite_master SET rootpage = 999 WHERE name = 'OfflineFiles'");
  });
  await database.transaction((execute) => execute('PRAGMA writable_schema = RESET'));
  dispatch({ type: resolve(FETCH_FILE), payload: file('b') });
  expect(await restore()).toEqual([expect.objectContaining({ url: 'b' })]);
});

it('starts without a database that does not open', async () => {
  const { dispatch, restore } = start(queueOn(NO_SPACE));
  dispatch({ type: REMOVE_OFFLINE_FILES, payload: ['a'] });
  expect(await restore()).toEqual([]);
});

it('finds what a screen waits for before it reads the list of all files', async () => {
  const database = openDatabase('first pictures');
  const there = ['https://cdn/seen.png', 'https://cdn/other.png'].map((url) => file(url));
  start(database).dispatch({ type: resolve(FETCH_FILES), payload: there });

  const { dispatch, restore, getState, subscribe } = start(database);
  dispatch(awaitOfflineFiles());
  wantCopy('https://cdn/seen.png');
  const found: unknown[] = [];
  subscribe(() => {
    if (getState().offlineFiles.isAwaited)
      found.push(there.map(({ fileUrl }) => findCopy(getState(), fileUrl)));
  });
  await restore();
  expect(found).toEqual([[expect.stringContaining('c1.mp4'), undefined]]);
});

it('takes in what concerns files before their list has been read', async () => {
  const database = openDatabase('late list');
  const pictures = ['https://cdn/a.png', 'https://cdn/b.png'].map((url) => ({ type: 'site' as const, url }));
  const there = [file('https://cdn/a.png', { ids: ['a'] }), file('https://cdn/old.png', { ids: ['gone'] })];
  start(database).dispatch({ type: resolve(FETCH_FILES), payload: there });

  const { dispatch, restore, getState } = start(database);
  const queued = () => getState().offlineFiles.filesToDownload.flatMap(Object.keys);
  dispatch(awaitOfflineFiles());
  dispatch({ type: QUEUE_LESSONS_MEDIAS, lessons: [{ _id: 'a', images: pictures }] });
  dispatch({ type: REMOVE_LESSONS_SHELL, deletedIds: ['gone'] });
  expect(queued()).toEqual([]);
  expect(findCopy(getState(), 'https://cdn/a.png')).toBeUndefined();

  await restore();
  expect(queued()).toEqual(['https://cdn/b.png']);
  expect(findCopy(getState(), 'https://cdn/a.png')).toContain('c1.mp4');
  // The next start knows it, too.
  const stored = [
    expect.objectContaining({ url: 'https://cdn/a.png', ids: ['a'] }),
    expect.objectContaining({ url: 'https://cdn/old.png', ids: [] }),
  ];
  expect(await start(database).restore()).toEqual(stored);
});

it('forgets a list that a new phone got from a backup, without the files', async () => {
  const database = openDatabase('new phone');
  start(database).dispatch({ type: resolve(FETCH_FILES), payload: [file('https://cdn/a.png')] });
  expect(await start(database).restore()).toHaveLength(1);
  await remove(offlineFolder());
  expect(await start(database).restore()).toEqual([]);
  // The first new download makes the folder.
  await makeFolder(offlineFolder());
  expect(await start(database).restore()).toEqual([]);
});

it('leaves a finished lesson its files that was opened before their list has been read', async () => {
  const database = openDatabase('read again');
  const there = ['open', 'closed'].map((id) => file(`https://cdn/${id}.png`, { priority: true, ids: [id] }));
  start(database).dispatch({ type: resolve(FETCH_FILES), payload: there });

  const { dispatch, restore, getState } = start(database);
  dispatch(awaitOfflineFiles());
  dispatch({ type: UPDATE_ALLOWED_MAX_FILE_SIZE, size: 0 });
  for (const _lessonId of ['open', 'closed']) dispatch(finishActiveLesson({ _lessonId, achieved: 100 }));
  const images = [{ type: 'site' as const, url: 'https://cdn/open.png' }];
  dispatch({ type: DOWNLOAD_LESSON_MEDIAS, lesson: { _id: 'open', images } });
  await restore();
  await lastValueFrom(dispatch(trimFinishedLessons));
  expect(Object.keys(getState().offlineFiles.files)).toEqual(['https://cdn/open.png']);
});
