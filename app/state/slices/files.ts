import {
  CLEAN_ALL_OFFLINE_DATA,
  CLEAN_UNZIPPED,
  FILE_UNZIPPED,
  UPDATE_ALLOWED_MAX_FILE_SIZE,
} from '@meridane/core/state/actionTypes';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialFiles } from '@meridane/core/state/slices/files';
import { change, without } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const files = sliceReducer(initialFiles, (on) => {
  on(UPDATE_ALLOWED_MAX_FILE_SIZE, (state, { size }) => change(state, { offlineCacheSize: size }));
  on(FILE_UNZIPPED, (state, { zipPath, dir }) => ({
    ...state,
    unzippedDirs: { ...state.unzippedDirs, [zipPath]: { dir } },
  }));
  on(CLEAN_UNZIPPED, (state, { url }) => change(state, { unzippedDirs: without(state.unzippedDirs, [url]) }));
  on(CLEAN_ALL_OFFLINE_DATA, () => initialFiles);
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.files ? { ...initialFiles, ...payload.files } : state,
  );
});
