import { isSharedDevice } from '../design/devicePolicy';
import { HIDE_DISPLAY_CGUS, SHOW_DISPLAY_CGUS } from '../state/actionTypes';
import {
  CHANGE_IS_SHARED_DEVICE,
  REMOVE_MERGE_TOKEN,
  SAVE_MERGE_TOKEN,
  SHOW_NEED_LOGIN_MODAL,
  TOGGLE_IDENTITY_CHECK_MODAL,
} from '../state/appActionTypes';
import type { Thunk } from '../state/store';

/** Without a value, the opposite of what holds now. */
export const toggleIsSharedDevice =
  (value?: boolean): Thunk =>
  (dispatch, getState) => {
    dispatch({ type: CHANGE_IS_SHARED_DEVICE, isSharedDevice: value ?? !isSharedDevice(getState()) });
  };

export const showNeedLoginModal = (): Thunk => (dispatch) => {
  dispatch({ type: SHOW_NEED_LOGIN_MODAL });
};

export const toggleIdentityCheckModal =
  (show: boolean): Thunk =>
  (dispatch) => {
    dispatch({ type: TOGGLE_IDENTITY_CHECK_MODAL, show });
  };

/** Shows or hides the terms of use, as asked for in the settings. */
export const toggleCgusDisplay = (): Thunk => (dispatch, getState) => {
  dispatch({ type: getState().appContext.displayCgus ? HIDE_DISPLAY_CGUS : SHOW_DISPLAY_CGUS });
};

export const saveMergeToken = (token: string) => ({ type: SAVE_MERGE_TOKEN, token }) as const;

export const removeMergeToken = () => ({ type: REMOVE_MERGE_TOKEN }) as const;
