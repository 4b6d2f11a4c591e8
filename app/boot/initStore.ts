import { type AppStore, setStore } from '@meridane/core/state/store';
import { configureStore } from '../state/configureStore';
import { buildReducers } from '../state/reducers';
import { offlineDbReduxMiddleware, sqlPersistMiddleWare, sqlReadorMiddleware } from '../state/sql/databases';

/** The app's one store, which everything reaches from now on. */
export function initStore(): AppStore {
  const create = configureStore([offlineDbReduxMiddleware, sqlPersistMiddleWare, sqlReadorMiddleware]);
  const store = create(buildReducers());
  setStore(store);
  return store;
}
