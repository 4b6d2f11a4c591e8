import type { ActionOf } from '../state/actions';
import type { QUEUE_PROFILE_CHANGE } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { resetSynchronisation } from './synchronisation';

/** The next pass begins at once: users may log out right after such a change, and then nothing waits any longer. */
export const saveProfile =
  (change: ActionOf<typeof QUEUE_PROFILE_CHANGE>): Thunk =>
  (dispatch) => {
    dispatch(change);
    dispatch(resetSynchronisation());
  };
