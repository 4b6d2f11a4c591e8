import { CREATE_TIP_LOCAL } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import type { TipRecord } from './records';

/** The tip becomes the working copy on this device. */
export const createLocalTip =
  (tip: TipRecord): Thunk =>
  (dispatch) => {
    dispatch({ type: CREATE_TIP_LOCAL, tip });
  };
