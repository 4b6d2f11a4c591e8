import {
  getBottomInset,
  getWindowDimensions as getLiveWindow,
  getScreenDimensions,
  getStatusBarHeight,
  type WindowDimensions,
} from '@meridane/platform/window';
import type { RootState } from '../state/rootState';

type Size = Pick<WindowDimensions, 'width' | 'height'>;

/** The widest column of content on a large screen. */
export const MAX_CONTAINER_WIDTH = 1024;
export const headerHeight = 50;

/** The column that large screens put their content in, with its padding at both sides. */
export const LARGE_CONTAINER_CONTENT_MAX_WIDTH = 1200;
export const LARGE_CONTAINER_PADDING_X = 20;
/** The column beside the content. */
export const SIDEBAR_MIN_WIDTH = 360;
export const SIDEBAR_MAX_WIDTH = 400;
/** The content beside a sidebar. */
export const DESKTOP_CONTAINER_MAX_WIDTH = 1000;

/** The window that these ask when no size is given is the one of this moment. */
export const largeScreen = ({ width, height }: Size = getLiveWindow()): boolean =>
  width > 750 && !lowScreen({ height });
/** A phone on its side: what stands above or below a page's content leaves it no room, and scrolls along or gives way. */
export const lowScreen = ({ height }: Pick<Size, 'height'> = getLiveWindow()): boolean => height <= 500;
export const wideScreen = ({ width }: Size = getLiveWindow()): boolean => width > 1200;
export const smallScreen = ({ width }: Size = getLiveWindow()): boolean => width < 360;

/** By the whole screen: a tablet that is told to stand upright while it is shared would stay so afterwards. */
export function allowRotation(): boolean {
  const { width, height } = getScreenDimensions();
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
  // Where no bar takes anything away, the room comes out wider than the window.
  return Math.min(width, room);
}

export const getWindowDimensions = (state: RootState): WindowDimensions | undefined =>
  state.appContextNatif.windowDimensions;

/** What `LargeContainer` leaves for its children. */
export function getWidthInsideLargeContainer(state: RootState): number {
  const { width } = getWindowDimensions(state) ?? getLiveWindow();
  return Math.min(width, LARGE_CONTAINER_CONTENT_MAX_WIDTH) - 2 * LARGE_CONTAINER_PADDING_X;
}

export const isLargeScreen = (state: RootState): boolean => largeScreen(getWindowDimensions(state));

/** Large, but too narrow for all columns. */
export function isTabletteMode(state: RootState): boolean {
  const dimensions = getWindowDimensions(state);
  return !!dimensions && largeScreen(dimensions) && dimensions.width <= 1060;
}

export const isDesktop = (state: RootState): boolean => isLargeScreen(state) && !isTabletteMode(state);
