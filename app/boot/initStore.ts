import { type AppStore, setStore } from '@meridane/core/state/store';
import { checkFilesOfChangedLessons } from '../state/changedLessons';
import { clearTracesAtLogout } from '../state/clearTracesAtLogout';
import { configureStore } from '../state/configureStore';
import { followConfigurations } from '../state/followConfigurations';
import { buildReducers } from '../state/reducers';
import { releaseDownloads } from '../state/releaseDownloads';
import {
  offlineDbReduxMiddleware,
  sqlPersistMiddleWare,
  sqlReadorMiddleware,
  sqlRunsMiddleware,
} from '../state/sql/databases';
import { holdBackForFiles } from '../state/sql/offlineFiles';
import { keepUnsentWork } from '../state/unsentWork';

/** The app's one store, which everything reaches from now on. */
export function initStore(reducer = buildReducers()): AppStore {
  const create = configureStore([
    keepUnsentWork,
    followConfigurations,
    checkFilesOfChangedLessons,
    clearTracesAtLogout,
    releaseDownloads,
    holdBackForFiles,
    offlineDbReduxMiddleware,
    sqlPersistMiddleWare,
    sqlReadorMiddleware,
    // The last one acts first: a run is whole before the chapters come.
    sqlRunsMiddleware,
  ]);
  const store = create(reducer);
  setStore(store);
  return store;
}
