import type { Store, UnknownAction } from 'redux';
import type { ActionOf, ActionType, RequestType } from './actions';
import type { LifecycleAction } from './lifecycle';
import type { RootState } from './rootState';

/** A function dispatched like an action; dispatch gives back what it returns. */
export type Thunk<R = void> = (dispatch: Dispatch, getState: () => RootState) => R;

export interface Dispatch {
  <R>(thunk: Thunk<R>): R;
  <K extends ActionType>(action: ActionOf<K>): ActionOf<K>;
  <K extends RequestType>(action: LifecycleAction<K>): LifecycleAction<K>;
}

export type AppStore = Omit<Store<RootState, UnknownAction>, 'dispatch'> & { readonly dispatch: Dispatch };

let current: AppStore | undefined;

/** Registers the store that code without a store at hand reaches. */
export function setStore(store: AppStore): void {
  current = store;
}

export function getStore(): AppStore {
  if (!current) throw new Error('The store is asked for before it was created');
  return current;
}

export const getDispatch = (): Dispatch => getStore().dispatch;
export const getCurrentState = (): RootState => getStore().getState();

/** Resolves once something is true of the state. */
export const whenState = (isTrue: (state: RootState) => boolean): Promise<void> =>
  new Promise((resolve) => {
    if (isTrue(getCurrentState())) return resolve();
    const release = getStore().subscribe(() => {
      if (!isTrue(getCurrentState())) return;
      release();
      resolve();
    });
  });
