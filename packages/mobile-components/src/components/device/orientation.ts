import { allowRotation } from '@meridane/core/context/layout';
import { getOrientation, lockToPortrait, onOrientationChange } from '@meridane/platform/window';
import { useEffect, useState } from 'react';
import { LayoutAnimation } from 'react-native';
import { isMobile } from './capabilities';

const UPRIGHT = ['PORTRAIT', 'PORTRAIT-UPSIDEDOWN', 'UNKNOWN'];

export const isPortraitOrientation = (orientation: string | null | undefined): boolean =>
  !isMobile || typeof orientation !== 'string' || UPRIGHT.includes(orientation);

/** True until the phone has said otherwise. */
export function useIsPortrait(): boolean {
  const [isPortrait, setPortrait] = useState(true);
  useEffect(() => {
    let hasTurned = false;
    getOrientation().then((first) => hasTurned || setPortrait(isPortraitOrientation(first)));
    return onOrientationChange((orientation) => {
      hasTurned = true;
      setPortrait(isPortraitOrientation(orientation));
    });
  }, []);
  return isPortrait;
}

/** For a page that has let the screen turn, when it goes. A tablet keeps turning as it likes. */
export function restorePortrait(): void {
  if (!allowRotation()) lockToPortrait();
}

/** Turns a phone's screen upright again, gently. False on a tablet, which is left alone. */
export function animatedLockToPortrait(): boolean {
  if (allowRotation()) return false;
  getOrientation().then((orientation) => {
    if (!isPortraitOrientation(orientation)) LayoutAnimation.easeInEaseOut();
    lockToPortrait();
  });
  return true;
}
