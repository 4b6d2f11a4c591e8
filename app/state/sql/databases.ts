import { openDatabase } from '@meridane/platform/sql';
import { readChapters, writeChapters } from './chapters';
import { askAgainForLostChapters } from './lostChapters';
import { offlineFilesTable, restoreOfflineFiles, writeOfflineFiles } from './offlineFiles';

const chapters = openDatabase('kavrimo-training-lesson-table.db');
chapters.opened.then(
  () => console.log('db openned'),
  (error) => console.warn('erro', error),
);

const offlineFiles = openDatabase('kavrimo-training-offlinefiles-table.db');
offlineFiles.opened.then(
  () => console.log('offline db openned'),
  (error) => console.warn('offline db error', error),
);
const table = offlineFilesTable(offlineFiles);

export const offlineDbReduxMiddleware = writeOfflineFiles(table);
export const sqlPersistMiddleWare = writeChapters(chapters);
export const sqlReadorMiddleware = readChapters(chapters);
export const restoreOfflineFilesFromSql = () => restoreOfflineFiles(table);
export const checkChapters = () => askAgainForLostChapters(chapters);
