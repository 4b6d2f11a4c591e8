import {
  getBottomInset,
  getWindowDimensions as getLiveWindow,
  getStatusBarHeight,
  type WindowDimensions,
} from '@meridane/platform/window';
import type { RootState } from '../state/rootState';

type Size = Pick<WindowDimensions, 'width' | 'height'>;

/** The widest column of content on a large screen. */
export const MAX_CONTAINER_WIDTH = 1024;
export const headerHeight = 50;

/** The window that these ask when no size is given is the one of this moment. */
export const largeScreen = ({ width, height }: Size = getLiveWindow()): boolean =>
  width > 750 && height > 500;
export const wideScreen = ({ width }: Size = getLiveWindow()): boolean => width > 1200;
export const smallScreen = ({ width }: Size = getLiveWindow()): boolean => width < 360;

export function allowRotation(): boolean {
  const { width, height } = getLiveWindow();
  return width > 700 && height > 700;
}

/** The width of the main column, beside which large screens show others. */
export function getMainContentWidth(
  { width, height }: Size = getLiveWindow(),
  isFullWidth: boolean = false,
): number {
  const isLandscape = width > height;
  const room = isLandscape ? width - getBottomInset() - getStatusBarHeight() + 20 : width;
  if (!isFullWidth && wideScreen()) return Math.min(650, room / 2 - 20);
  if (!isFullWidth && largeScreen()) return Math.min(650, (2 * room) / 3 - 20);
  return Math.min(width, room);
}

export const getWindowDimensions = (state: RootState): WindowDimensions | undefined =>
  state.appContextNatif.windowDimensions;

export const isLargeScreen = (state: RootState): boolean => largeScreen(getWindowDimensions(state));

/** Large, but too narrow for all columns. */
export function isTabletteMode(state: RootState): boolean {
  const dimensions = getWindowDimensions(state);
  return !!dimensions && largeScreen(dimensions) && dimensions.width <= 1060;
}

export const isDesktop = (state: RootState): boolean => isLargeScreen(state) && !isTabletteMode(state);
