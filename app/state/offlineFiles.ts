import type { OfflineFileRecord } from '@meridane/core/offline/records';
import {
  CLEAN_ALL_OFFLINE_DATA,
  REHYDRATE_OFFLINE_FILES,
  REMOVE_OFFLINE_FILES,
} from '@meridane/core/state/actionTypes';
import { initialOfflineFiles, type OfflineFilesState } from '@meridane/core/state/slices/offlineFiles';
import { without } from './conventions';
import { sliceReducer } from './sliceReducer';

/** A file that goes is wanted again: it returns into the queue that it came from. */
function requeue(state: OfflineFilesState, url: string): OfflineFilesState {
  const file = state.files[url];
  if (!file) return state;
  const { fileExtension, ids, priority, size } = file;
  const files = without(state.files, [url]);
  const download = { fileUrl: url, fileExtension, ids };
  if (priority) {
    const queue = { ...state.priorityFilesToDownload, [url]: { ...download, priority } };
    return { ...state, files, priorityFilesToDownload: queue };
  }
  return {
    ...state,
    files,
    filesToDownload: { ...state.filesToDownload, [url]: download },
    cacheSizeUsed: Math.max(0, state.cacheSizeUsed - size),
  };
}

export const offlineFiles = sliceReducer(initialOfflineFiles, (on) => {
  on(REMOVE_OFFLINE_FILES, (state, { payload }) => payload.reduce(requeue, state));
  on(REHYDRATE_OFFLINE_FILES, (state, { payload }) => {
    // Downloads lie side by side in one folder: a name that leads elsewhere is none of them.
    const rows = payload.filter(({ localFileName }) => !localFileName.includes('/'));
    const files: Record<string, OfflineFileRecord> = {};
    for (const { url, ...file } of rows) files[url] = file;
    return { ...state, files, cacheSizeUsed: rows.reduce((sum, { size }) => sum + size, 0) };
  });
  on(CLEAN_ALL_OFFLINE_DATA, () => initialOfflineFiles);
});
