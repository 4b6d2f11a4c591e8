import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';
import { Dimensions, StatusBar } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import type { WindowDimensions } from './types';

export type { WindowDimensions };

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

/** Lets the screen turn with the phone. */
export function unlockOrientation(): void {
  unlockAsync().catch(() => undefined);
}
