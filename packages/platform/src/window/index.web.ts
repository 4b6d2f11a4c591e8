import type { Orientation, WindowDimensions } from './types';

export type { Orientation, WindowDimensions };

/** A phone, where there is no page. */
const { width, height } = { width: 390, height: 844 };

export const getWindowDimensions = (): WindowDimensions => ({
  width: globalThis.innerWidth ?? width,
  height: globalThis.innerHeight ?? height,
  scale: globalThis.devicePixelRatio ?? 1,
  fontScale: 1,
});

/** The page plays the whole phone. */
export const getScreenDimensions = getWindowDimensions;

/** Calls the listener at each change of size, until the returned function is called. */
export function onWindowChange(listener: (dimensions: WindowDimensions) => void): () => void {
  const changed = () => listener(getWindowDimensions());
  globalThis.addEventListener('resize', changed);
  return () => globalThis.removeEventListener('resize', changed);
}

export const getStatusBarHeight = (): number => 0;

export const getBottomInset = (): number => 0;

export function setStatusBarHidden(_hidden: boolean): void {}

/** A page follows the device. What was asked for last stands in `<html data-orientation-lock>`, for tests. */
const noteLock = (lock: 'portrait' | 'landscape' | 'none'): void =>
  globalThis.document?.documentElement.setAttribute('data-orientation-lock', lock);

export const lockToPortrait = (): void => noteLock('portrait');
export const lockToLandscape = (): void => noteLock('landscape');
export const unlockOrientation = (): void => noteLock('none');

const shapeOf = ({ width, height }: WindowDimensions): Orientation =>
  width > height ? 'LANDSCAPE' : 'PORTRAIT';

export const getOrientation = async (): Promise<Orientation> => shapeOf(getWindowDimensions());

/** Calls the listener when the screen has turned, until the returned function is called. */
export function onOrientationChange(listener: (orientation: Orientation) => void): () => void {
  let known = shapeOf(getWindowDimensions());
  return onWindowChange((dimensions) => {
    if (shapeOf(dimensions) === known) return;
    known = shapeOf(dimensions);
    listener(known);
  });
}

export const toPixels = (length: number): number => Math.round(length * (globalThis.devicePixelRatio ?? 1));
