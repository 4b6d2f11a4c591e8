import type { ActionOf, PlainActions } from '../state/actions';
import type { Thunk } from '../state/store';

/** Dispatches one action, sends nothing, and gives the action back. */
export const localThunk =
  <K extends keyof PlainActions>(action: ActionOf<K>): Thunk<ActionOf<K>> =>
  (dispatch) =>
    dispatch<K>(action);
