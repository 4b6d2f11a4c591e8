import type { Action, ActionOf, ActionType } from '@meridane/core/state/actions';

export type SliceReducer<S> = (state: S | undefined, action: Action) => S;

type Handler<S, K extends ActionType> = (state: S, action: ActionOf<K>) => S;

/** Says what a slice does on one action type, or on several alike. */
export type On<S> = <K extends ActionType>(types: K | readonly K[], handler: Handler<S, K>) => void;

/** Field by field the same objects: a handler that has copied the slice has changed nothing. */
function sameFields<S>(one: S, other: S): boolean {
  if (typeof one !== 'object' || typeof other !== 'object' || one === null || other === null) {
    return one === other;
  }
  const names = Object.keys(one);
  return (
    names.length === Object.keys(other).length &&
    names.every((name) => Object.hasOwn(other, name) && Reflect.get(one, name) === Reflect.get(other, name))
  );
}

/**
 * The reducer of one slice, as a list of what it does on which action. An action that is not for it gives the same
 * object back at the cost of one look-up; so does one that leaves every field as it was.
 */
export function sliceReducer<S>(
  initial: S,
  describe: (on: On<S>) => void,
): SliceReducer<S> & { readonly takes: (type: string) => boolean } {
  const handlers = new Map<string, (state: S, action: never) => S>();
  describe((types, handler) => {
    for (const type of typeof types === 'string' ? [types] : types) {
      if (handlers.has(type)) throw new Error(`Two handlers for ${type} in one slice`);
      handlers.set(type, handler);
    }
  });
  const reduce: SliceReducer<S> = (state = initial, action) => {
    const handler = handlers.get(action.type);
    // The key under which a handler stands says which action it takes.
    if (!handler) return state;
    const next = handler(state, action as never);
    return sameFields(state, next) ? state : next;
  };
  return Object.assign(reduce, { takes: (type: string) => handlers.has(type) });
}
