import type { LessonRecord } from '../../lessons/records';
import type { Action } from '../../state/actions';
import { UPDATE_LOCAL_LESSON } from '../../state/actionTypes';
import type { Dispatch, Thunk } from '../../state/store';
import { stateWith } from '../testing';

/** For tests: makes an edit throw when it writes to what it was given. */
export function frozen<T>(value: T): T {
  if (typeof value === 'object' && value !== null) Object.values(Object.freeze(value)).forEach(frozen);
  return value;
}

/** The lesson that an edit stores, if it stores one. */
export function outcomeOf(edit: Thunk<unknown>): LessonRecord | undefined {
  const state = stateWith({});
  let stored: LessonRecord | undefined;
  const dispatch = ((action: Action | Thunk<unknown>) => {
    if (typeof action === 'function') return action(dispatch, () => state);
    if (action.type === UPDATE_LOCAL_LESSON) stored = action.data;
    return action;
  }) as Dispatch;
  dispatch(edit);
  return stored;
}
