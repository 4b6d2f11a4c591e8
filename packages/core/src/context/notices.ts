import { ADD_NOTIFICATION, REMOVE_NOTIFICATION, TUTO_SWIPECARDS } from '../state/appActionTypes';
import type { Notice } from '../state/slices/notificationSystem';
import type { Thunk } from '../state/store';

/** The look of what the app says of itself. */
export const OWN_NOTICE = { backgroundColor: '#fff', textColor: '#015b94' } as const;

/** Shows a short message over the screen, once those before it are closed. */
export const addNotification =
  (notification: Notice): Thunk =>
  (dispatch) => {
    dispatch({ type: ADD_NOTIFICATION, notification });
  };

export const removeNotification =
  (index: number): Thunk =>
  (dispatch) => {
    dispatch({ type: REMOVE_NOTIFICATION, index });
  };

export const tutorialSwipecardsSeen = (): Thunk => (dispatch) => {
  dispatch({ type: TUTO_SWIPECARDS });
};
