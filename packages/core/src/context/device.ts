/*
 * Turns the device's present condition into actions: the window's size with its class, and the
 * app's activity state with the time of the last activity. Both are read when the action is
 * created, not when it is reduced.
 */
import { getWindowDimensions } from '@meridane/platform/window';
import { APP_STATE_CHANGE, SCREEN_BREAK_POINTS_CHANGED } from '../state/appActionTypes';
import type { AppActivityState, ScreenSizeKeyWord } from '../state/slices/appContextNatif';
import { getLastActivity } from './activity';
import { largeScreen, wideScreen } from './layout';

function getSizeKeyWord(): ScreenSizeKeyWord {
  // Must come first, since it looks at the width alone: 1300 x 450 is wide although it is too low
  // to be large. At exactly 1200 x 800 the answer is still `largeScreen`.
  if (wideScreen()) return 'wideScreen';
  return largeScreen() ? 'largeScreen' : 'smallScreen';
}

/** Keeps the window's size of this moment, on which screens base their layout. */
export const computeWindowBreakPoint = () =>
  ({
    type: SCREEN_BREAK_POINTS_CHANGED,
    sizeKeyWord: getSizeKeyWord(),
    windowDimensions: getWindowDimensions(),
  }) as const;

export const changeAppState = (appState: AppActivityState) =>
  ({ type: APP_STATE_CHANGE, appState, lastActivity: getLastActivity() }) as const;
