import {
  addOrientationChangeListener,
  getOrientationAsync,
  lockAsync,
  OrientationLock,
  Orientation as PhoneOrientation,
  unlockAsync,
} from 'expo-screen-orientation';
import { Dimensions, PixelRatio, StatusBar } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import type { Orientation, WindowDimensions } from './types';

export type { Orientation, WindowDimensions };

export const getWindowDimensions = (): WindowDimensions => Dimensions.get('window');

/** Those of the whole screen, of which another app may have a part. */
export const getScreenDimensions = (): WindowDimensions => Dimensions.get('screen');

/** Calls the listener at each change of size, until the returned function is called. */
export function onWindowChange(listener: (dimensions: WindowDimensions) => void): () => void {
  const subscription = Dimensions.addEventListener('change', ({ window }) => listener(window));
  return () => subscription.remove();
}

export const getStatusBarHeight = (): number =>
  StatusBar.currentHeight ?? initialWindowMetrics?.insets.top ?? 0;

export const getBottomInset = (): number => initialWindowMetrics?.insets.bottom ?? 0;

export const setStatusBarHidden = (hidden: boolean): void => StatusBar.setHidden(hidden, 'fade');

/** While another app has a part of the screen, an Android turns nothing but remembers it. */
export function lockToPortrait(): void {
  lockAsync(OrientationLock.PORTRAIT_UP).catch(() => undefined);
}

export function lockToLandscape(): void {
  lockAsync(OrientationLock.LANDSCAPE).catch(() => undefined);
}

/** Lets the screen turn with the phone. */
export function unlockOrientation(): void {
  unlockAsync().catch(() => undefined);
}

const ORIENTATIONS: Readonly<Record<PhoneOrientation, Orientation>> = {
  [PhoneOrientation.UNKNOWN]: 'UNKNOWN',
  [PhoneOrientation.PORTRAIT_UP]: 'PORTRAIT',
  [PhoneOrientation.PORTRAIT_DOWN]: 'PORTRAIT-UPSIDEDOWN',
  [PhoneOrientation.LANDSCAPE_LEFT]: 'LANDSCAPE',
  [PhoneOrientation.LANDSCAPE_RIGHT]: 'LANDSCAPE',
};

const areaOf = ({ width, height }: WindowDimensions) => width * height;

/** Whether another app has a part of the screen. An old phone may leave its own bars out of the window. */
const isShared = () => areaOf(getWindowDimensions()) < 0.8 * areaOf(getScreenDimensions());

/** With only a part of the screen, an app counts as upright: turning the phone wouldn't lead out of a page on its side. */
export const getOrientation = (): Promise<Orientation> =>
  getOrientationAsync().then(
    (orientation) => (isShared() ? 'PORTRAIT' : ORIENTATIONS[orientation]),
    () => 'UNKNOWN',
  );

/** Calls the listener when the screen has turned or is shared, until the returned function is called. */
export function onOrientationChange(listener: (orientation: Orientation) => void): () => void {
  let isOver = false;
  const tell = async () => {
    const orientation = await getOrientation();
    if (!isOver) listener(orientation);
  };
  const subscription = addOrientationChangeListener(tell);
  // An iPad that is shared hasn't turned.
  const stopFollowing = onWindowChange(tell);
  return () => {
    isOver = true;
    subscription.remove();
    stopFollowing();
  };
}

/** How many of the screen's own pixels a length of the layout takes. */
export const toPixels = (length: number): number => PixelRatio.getPixelSizeForLayoutSize(length);
