import type { WindowDimensions } from './types';

export type { WindowDimensions };

/** A phone, where there is no page. */
const { width, height } = { width: 390, height: 844 };

export const getWindowDimensions = (): WindowDimensions => ({
  width: globalThis.innerWidth ?? width,
  height: globalThis.innerHeight ?? height,
  scale: globalThis.devicePixelRatio ?? 1,
  fontScale: 1,
});

/** Calls the listener at each change of size, until the returned function is called. */
export function onWindowChange(listener: (dimensions: WindowDimensions) => void): () => void {
  const changed = () => listener(getWindowDimensions());
  globalThis.addEventListener('resize', changed);
  return () => globalThis.removeEventListener('resize', changed);
}

export const getStatusBarHeight = (): number => 0;

export const getBottomInset = (): number => 0;

export function setStatusBarHidden(_hidden: boolean): void {}

/** A page follows the device. */
export function lockToPortrait(): void {}

export function unlockOrientation(): void {}
