import { now } from '@meridane/core/common/clock';
import { portions } from '@meridane/core/common/portions';
import { findFilesSetAside } from '@meridane/core/offline/completeMark';
import { offlineFolder, takeWanted } from '@meridane/core/offline/localPaths';
import type { DownloadedFile, OfflineFileRow } from '@meridane/core/offline/records';
import { releaseFinishedLessons } from '@meridane/core/offline/thunks';
import type { Action } from '@meridane/core/state/actions';
import {
  AWAIT_OFFLINE_FILES,
  CHECK_LESSONS_MEDIAS,
  CLEAN_ALL_OFFLINE_DATA,
  DOWNLOAD_LESSON_MEDIAS,
  FETCH_ALL_DESIGNS,
  FETCH_FILE,
  FETCH_FILES,
  FETCH_LESSON_CHAPTERS,
  FETCH_TRACKS,
  FETCH_USER_PROFILE,
  QUEUE_LESSONS_MEDIAS,
  REHYDRATE_OFFLINE_FILES,
  RELEASE_OFFLINE_FILES,
  REMOVE_LESSONS_SHELL,
  REMOVE_OFFLINE_FILES,
  SAVE_CHAPTERS,
  SET_FILES_ASIDE,
  SHOW_OFFLINE_FILES,
  TAKE_IN_FOR_FILES,
  UPDATE_FILE_PRIORITY,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import type { RootState } from '@meridane/core/state/rootState';
import type { Thunk } from '@meridane/core/state/store';
import { exists } from '@meridane/platform/files';
import { frameShown } from '@meridane/platform/interactions';
import type { Database, Execute, SqlRow } from '@meridane/platform/sql';
import { isAction, type Middleware } from 'redux';
import { defer, type Observable } from 'rxjs';
import { afterReducers, type StoreAccess } from '../afterReducers';
import { concernsFiles } from '../slices/offlineFiles';

/** SQLite binds a limited number of values in one statement, older ones 999. */
const MAX_BOUND_VALUES = 900;
const COLUMNS = 8;

/** There are tens of thousands, and a touch should not wait for all of them. */
const FILES_AT_ONCE = 2000;

const ignore = (): void => undefined;

/** Tables of earlier versions lack some columns; to add one fails where there is no table yet, or the column is there. */
async function prepare(execute: Execute): Promise<void> {
  for (const column of ['ids', 'version'])
    await execute(`ALTER TABLE OfflineFiles ADD ${column} TEXT`).catch(ignore);
  await execute(
    'CREATE TABLE IF NOT EXISTS OfflineFiles (url TEXT PRIMARY KEY, size FLOAT, ' +
      'localFileName VARCHAR(50), fileExtension VARCHAR(10), date INT, priority BOOLEAN, ids TEXT, version TEXT)',
  );
}

/** What these bring may be the files of another lesson, too, or of one less. */
const CHANGING_FILES = [
  CHECK_LESSONS_MEDIAS,
  DOWNLOAD_LESSON_MEDIAS,
  QUEUE_LESSONS_MEDIAS,
  RELEASE_OFFLINE_FILES,
  REMOVE_LESSONS_SHELL,
  SAVE_CHAPTERS,
  UPDATE_FILE_PRIORITY,
  resolve(FETCH_ALL_DESIGNS),
  resolve(FETCH_LESSON_CHAPTERS),
  resolve(FETCH_TRACKS),
  resolve(FETCH_USER_PROFILE),
] as const;

/** The downloaded files in the local database. */
export interface OfflineFilesTable {
  save(files: readonly OfflineFileRow[]): Promise<void>;
  remove(urls: readonly string[]): Promise<void>;
  clear(): Promise<void>;
  find(urls: readonly string[]): Promise<readonly OfflineFileRow[]>;
  /** All of them, in portions; `before` each, something more urgent has its turn. */
  read(before: () => Promise<void>): Promise<readonly OfflineFileRow[]>;
}

export function offlineFilesTable(database: Database): OfflineFilesTable {
  let isPrepared = false;
  database.onRenewal(() => {
    isPrepared = false;
  });
  const use = async <T>(work: (execute: Execute) => Promise<T>): Promise<T> => {
    const result = await database.transaction(async (execute) => {
      if (!isPrepared) await prepare(execute);
      return work(execute);
    });
    isPrepared = true;
    return result;
  };

  return {
    save: (files) =>
      use(async (execute) => {
        for (const portion of portions(files, Math.floor(MAX_BOUND_VALUES / COLUMNS))) {
          await execute(
            'INSERT OR REPLACE INTO OfflineFiles(url, size, localFileName, fileExtension, date, priority, ids, version) ' +
              `VALUES ${portion.map(() => '(?,?,?,?,?,?,?,?)').join(',')}`,
            portion.flatMap((file) => [
              file.url,
              file.size,
              file.localFileName,
              file.fileExtension,
              file.date,
              file.priority ? 1 : 0,
              file.ids.join(','),
              file.version ?? null,
            ]),
          );
        }
      }),
    remove: (urls) =>
      use(async (execute) => {
        for (const portion of portions(urls, MAX_BOUND_VALUES)) {
          await execute(
            `DELETE from OfflineFiles WHERE url IN (${portion.map(() => '?').join(',')})`,
            portion,
          );
        }
      }),
    clear: async () => {
      const emptied = use((execute) => execute('DELETE from OfflineFiles'));
      const compacted = database.compact();
      await emptied;
      await compacted;
    },
    find: (urls) =>
      use(async (execute) => {
        const rows: SqlRow[] = [];
        for (const portion of portions(urls, MAX_BOUND_VALUES)) {
          const places = portion.map(() => '?').join();
          rows.push(...(await execute(`SELECT * FROM OfflineFiles WHERE url IN (${places})`, portion)));
        }
        return rows.map(toFile);
      }),
    read: async (before) => {
      const files: OfflineFileRow[] = [];
      for (let last: unknown = 0; last !== undefined; ) {
        await before();
        const rows = await use((execute) =>
          execute('SELECT rowid AS place, * FROM OfflineFiles WHERE rowid > ? ORDER BY rowid LIMIT ?', [
            Number(last),
            FILES_AT_ONCE,
          ]),
        );
        files.push(...rows.map(toFile));
        last = rows.at(-1)?.place;
        await frameShown();
      }
      return files;
    },
  };
}

const toFile = (row: SqlRow): OfflineFileRow => ({
  url: String(row.url),
  size: Number(row.size),
  localFileName: String(row.localFileName),
  fileExtension: String(row.fileExtension),
  date: Number(row.date),
  priority: String(row.priority) === '1',
  ids: row.ids ? String(row.ids).split(',') : [],
  ...(row.version ? { version: String(row.version) } : {}),
});

/** The state may know of more users than those for whom the file was downloaded. */
const toRow =
  ({ offlineFiles: { files } }: RootState) =>
  ({ fileUrl, ids = [], priority = false, ...file }: DownloadedFile): OfflineFileRow => ({
    ...file,
    url: fileUrl,
    date: now(),
    priority,
    ids: files[fileUrl]?.ids ?? ids,
  });

/** Keeps the table in step with the files on the device; what fails is written with the next download. */
export const writeOfflineFiles = (table: OfflineFilesTable): Middleware =>
  afterReducers((on) => {
    on(resolve(FETCH_FILES), ({ payload }, { getState }) => {
      if (payload.length > 0) table.save(payload.map(toRow(getState()))).catch(ignore);
    });
    on(resolve(FETCH_FILE), ({ payload }, { getState }) => {
      table.save([toRow(getState())(payload)]).catch(ignore);
    });
    // Else a start of the app would not know who still uses a file, and which ones are out of date.
    const saveChanged = ({ getState }: StoreAccess, before: RootState): void => {
      const { files } = getState().offlineFiles;
      const known = before.offlineFiles.files;
      if (files === known) return;
      const changed = Object.keys(files).filter((url) => files[url] !== known[url]);
      if (changed.length > 0) table.save(changed.map((url) => ({ ...files[url], url }))).catch(ignore);
    };
    on(CHANGING_FILES, (_, store, before) => saveChanged(store, before));
    on(TAKE_IN_FOR_FILES, ({ action: { type } }, store, before) => {
      if (CHANGING_FILES.some((changing) => changing === type)) saveChanged(store, before);
    });
    on(REMOVE_OFFLINE_FILES, ({ payload }) => {
      table.remove(payload).catch(ignore);
    });
    on(CLEAN_ALL_OFFLINE_DATA, () => {
      table.clear().catch(ignore);
    });
  });

/** What has happened since the list of files is awaited, as far as it concerns them. */
let heldBack: Action[] = [];

/** The list is long, and the first screen doesn't wait for it: what comes before it is noted. */
export const holdBackForFiles: Middleware<object, RootState> =
  ({ getState }) =>
  (next) =>
  (action) => {
    // The library knows actions only by a text, which says what they are.
    if (getState().offlineFiles.isAwaited && isAction(action) && concernsFiles(action.type))
      heldBack.push(action as Action);
    return next(action);
  };

/** To be dispatched before the stored state comes back. */
export const awaitOfflineFiles = (): Thunk => (dispatch) => {
  heldBack = [];
  dispatch({ type: AWAIT_OFFLINE_FILES });
};

/**
 * Tells the state which files are on the device, and what has concerned them since the start. The stream emits once when
 * that is done, even if the list can't be read.
 */
export const restoreOfflineFiles =
  (table: OfflineFilesTable): Thunk<Observable<void>> =>
  (dispatch) =>
    defer(async () => {
      const showWanted = async () => {
        const urls = takeWanted();
        const payload = urls.length > 0 ? await table.find(urls) : [];
        if (payload.length > 0) dispatch({ type: SHOW_OFFLINE_FILES, payload });
      };
      const readList = async () => {
        if (await exists(offlineFolder())) return table.read(showWanted);
        // A new phone gets the list from the old one's backup, but not the files.
        await table.clear();
        return [];
      };
      const reading = readList().catch(() => []);
      const [payload, downloads] = await Promise.all([reading, findFilesSetAside()]);
      const before = heldBack;
      heldBack = [];
      dispatch({ type: REHYDRATE_OFFLINE_FILES, payload });
      dispatch(releaseFinishedLessons);
      if (downloads.length > 0) dispatch({ type: SET_FILES_ASIDE, downloads });
      for (const action of before) dispatch({ type: TAKE_IN_FOR_FILES, action });
    });
