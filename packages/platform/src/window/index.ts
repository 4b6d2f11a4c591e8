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

/** Calls the listener at each change of size, until the returned function is called. */
export function onWindowChange(listener: (dimensions: WindowDimensions) => void): () => void {
  const subscription = Dimensions.addEventListener('change', ({ window }) => listener(window));
  return () => subscription.remove();
}

export const getStatusBarHeight = (): number =>
  StatusBar.currentHeight ?? initialWindowMetrics?.insets.top ?? 0;

export const getBottomInset = (): number => initialWindowMetrics?.insets.bottom ?? 0;

export const setStatusBarHidden = (hidden: boolean): void => StatusBar.setHidden(hidden, 'fade');

/** A tablet that shares its screen between apps refuses; it then turns as it likes. */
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

export const getOrientation = (): Promise<Orientation> =>
  getOrientationAsync().then(
    (orientation) => ORIENTATIONS[orientation],
    () => 'UNKNOWN',
  );

/** Calls the listener when the screen has turned, until the returned function is called. */
export function onOrientationChange(listener: (orientation: Orientation) => void): () => void {
  const subscription = addOrientationChangeListener(({ orientationInfo }) =>
    listener(ORIENTATIONS[orientationInfo.orientation]),
  );
  return () => subscription.remove();
}

/** How many of the screen's own pixels a length of the layout takes. */
export const toPixels = (length: number): number => PixelRatio.getPixelSizeForLayoutSize(length);
