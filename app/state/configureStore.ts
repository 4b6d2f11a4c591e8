import type { AppStore } from '@meridane/core/state/store';
import { applyMiddleware, createStore, type Middleware, type Reducer } from 'redux';
import { thunk } from 'redux-thunk';
import type { buildReducers } from './reducers';

/** Gives the function that makes a store: thunks run first, then the given middlewares in their order. */
export function configureStore(middlewares: readonly Middleware[] = []) {
  return (reducer: ReturnType<typeof buildReducers>): AppStore =>
    // Our own types of actions are stricter than the library's, which knows them only by a text.
    createStore(reducer as Reducer, applyMiddleware(thunk, ...middlewares)) as unknown as AppStore;
}
