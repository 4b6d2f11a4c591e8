import { offlineFolder } from '@meridane/core/offline/localPaths';
import { INVALIDATE_CACHE } from '@meridane/core/state/actionTypes';
import { getCurrentState, getDispatch } from '@meridane/core/state/store';
import { reportException } from '@meridane/platform/crashReporting';
import { remove } from '@meridane/platform/files';
import { openDatabase } from '@meridane/platform/sql';
import { readChapters, writeChapters } from './chapters';
import { chaptersTable } from './chaptersTable';
import { askAgainForLostChapters } from './lostChapters';
import { offlineFilesTable, restoreOfflineFiles, writeOfflineFiles } from './offlineFiles';
import { keepRunsApart } from './runs';

const chapters = openDatabase('kavrimo-training-lesson-table.db');
chapters.opened.then(
  () => console.log('db openned'),
  (error) => console.warn('erro', error),
);

// The server sends a lesson again only when it is asked for all of them.
chapters.onRenewal(() => getDispatch()({ type: INVALIDATE_CACHE }));
const tableOfChapters = chaptersTable(chapters);

const offlineFiles = openDatabase('kavrimo-training-offlinefiles-table.db');
offlineFiles.opened.then(
  () => console.log('offline db openned'),
  (error) => console.warn('offline db error', error),
);
const table = offlineFilesTable(offlineFiles);
offlineFiles.onRenewal(() => {
  const files = Object.entries(getCurrentState().offlineFiles.files).map(([url, file]) => ({ ...file, url }));
  // At the start of the app nobody knows any more what the files are.
  const mending = files.length > 0 ? table.save(files) : remove(offlineFolder());
  mending.catch(reportException);
});

export const offlineDbReduxMiddleware = writeOfflineFiles(table);
export const sqlPersistMiddleWare = writeChapters(tableOfChapters);
export const sqlReadorMiddleware = readChapters(tableOfChapters);
export const sqlRunsMiddleware = keepRunsApart(chapters);
export const restoreOfflineFilesFromSql = () => restoreOfflineFiles(table);
export const checkChapters = () => askAgainForLostChapters(chapters);
