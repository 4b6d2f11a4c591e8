import type { ActionOf, ActionType } from '@meridane/core/state/actions';
import type { RootState } from '@meridane/core/state/rootState';
import type { AppStore } from '@meridane/core/state/store';
import { isAction, type Middleware } from 'redux';

export type StoreAccess = Pick<AppStore, 'dispatch' | 'getState'>;

type Handler<K extends ActionType> = (
  action: { [Type in K]: ActionOf<Type> }[K],
  store: StoreAccess,
  before: RootState,
) => void;
type On = <K extends ActionType>(types: K | readonly K[], handler: Handler<K>) => void;

/** A middleware as a list of what it does on which action, once the reducers have taken the action in. */
export function afterReducers(describe: (on: On) => void): Middleware {
  const handlers = new Map<string, Handler<never>>();
  describe((types, handler) => {
    for (const type of typeof types === 'string' ? [types] : types) handlers.set(type, handler);
  });
  return (store) => (next) => (action) => {
    const before = store.getState();
    const result = next(action);
    if (isAction(action)) {
      // The library knows actions only by a text; the key of a handler says which action it takes.
      handlers.get(action.type)?.(action as never, store as unknown as StoreAccess, before);
    }
    return result;
  };
}
