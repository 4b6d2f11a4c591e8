/*
 * Keeps the size set for offline files and the folder that each zip was unpacked to, keyed by the
 * path of the zip.
 */
import { without } from '@meridane/core/common/collection';
import {
  CLEAN_ALL_OFFLINE_DATA,
  CLEAN_UNZIPPED,
  FILE_UNZIPPED,
  UPDATE_ALLOWED_MAX_FILE_SIZE,
} from '@meridane/core/state/actionTypes';
import { initialFiles } from '@meridane/core/state/slices/files';
import { change, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const files = sliceReducer(initialFiles, (on) => {
  on(UPDATE_ALLOWED_MAX_FILE_SIZE, (state, { size }) => change(state, { offlineCacheSize: size }));
  on(FILE_UNZIPPED, (state, { zipPath, dir }) => ({
    ...state,
    unzippedDirs: { ...state.unzippedDirs, [zipPath]: { dir } },
  }));
  on(CLEAN_UNZIPPED, (state, { url }) => change(state, { unzippedDirs: without(state.unzippedDirs, [url]) }));
  // Returning the initial state whole also takes back a size set earlier, not just the noted
  // folders.
  on(CLEAN_ALL_OFFLINE_DATA, () => initialFiles);
  restoreSlice(on, 'files', initialFiles);
});
