import { mustOpenOutside, openAddress } from '@meridane/platform/links';
import { linkTarget, openerOf } from '@meridane/platform/links/schemes';
import { setStatusBarHidden } from '@meridane/platform/window';
import { now } from '../common/clock';
import {
  CHANGE_IS_USING_MEDIA,
  CHANGE_USER_ACTIVITY_STATE,
  LINK_PRESSED,
  TOGGLE_FULL_SCREEN,
  UPDATE_REFRESH_KEY,
} from '../state/appActionTypes';
import type { Thunk } from '../state/store';
import { getLastActivity, markActivity, markMediaInUse } from './activity';
import { isUserActive, isUsingMedia } from './selectors';

/** How far the stored time of the last activity may lie behind while the screen is touched, in milliseconds. */
const LONGEST_LAG = 60_000;

export const changeUserActiveState =
  (isActive: boolean): Thunk =>
  (dispatch) => {
    if (isActive) markActivity();
    dispatch({ type: CHANGE_USER_ACTIVITY_STATE, isActive, lastActivity: getLastActivity() });
  };

/** Who watches or listens counts as active without touching anything. */
export const changeIsUsingMedia =
  (used: boolean): Thunk =>
  (dispatch) => {
    markMediaInUse(used);
    dispatch({ type: CHANGE_IS_USING_MEDIA, used });
  };

const noteActivity = (): Thunk => (dispatch, getState) => {
  markActivity();
  const { lastActivity = 0 } = getState().appContextNatif;
  if (!isUserActive(getState()) || Math.abs(now() - lastActivity) > LONGEST_LAG) {
    dispatch({ type: CHANGE_USER_ACTIVITY_STATE, isActive: true, lastActivity: getLastActivity() });
  }
};

/** A finger on the screen; it says nothing while a video or a sound plays. */
export const noteTouch = (): Thunk => (dispatch, getState) => {
  if (!isUsingMedia(getState())) dispatch(noteActivity());
};

/** The keyboard came or went. */
export const noteTyping = (): Thunk => noteActivity();

const changeFullScreen =
  (fullScreenOpen: boolean): Thunk =>
  (dispatch) => {
    dispatch({ type: TOGGLE_FULL_SCREEN, fullScreenOpen });
    setStatusBarHidden(fullScreenOpen);
  };

export const openFullScreen = (): Thunk => changeFullScreen(true);
export const disableFullScreen = (): Thunk => changeFullScreen(false);
export const toggleFullScreen = (): Thunk => (dispatch, getState) =>
  dispatch(changeFullScreen(!getState().appContextNatif.fullScreenOpen));

/** Shows a page over the app, or hands the link to the phone's own app for it. */
export const linkPressed =
  (link: string): Thunk =>
  (dispatch) => {
    const href = linkTarget(link);
    if (!href) return;
    const show = () => dispatch({ type: LINK_PRESSED, href });
    if (!mustOpenOutside(href)) show();
    // A phone without a browser still shows the page; without an app for mail, it has nothing to show.
    else openAddress(href).catch(() => openerOf(href) === 'app' && show());
  };

export const linkUnPressed = (): Thunk => (dispatch) => {
  dispatch({ type: LINK_PRESSED, href: null });
};

export const updateRefreshKey = (): Thunk => (dispatch) => {
  dispatch({ type: UPDATE_REFRESH_KEY, forceRefreshKey: now() });
};
