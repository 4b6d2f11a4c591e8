import { disableFullScreen, openFullScreen } from '@meridane/core/context/actions';
import { allowRotation } from '@meridane/core/context/layout';
import { unlockOrientation } from '@meridane/platform/window';
import { useEffect } from 'react';
import { useGround } from '../../components/device/ground';
import { animatedLockToPortrait, restorePortrait } from '../../components/device/orientation';
import { useBackButton } from '../../components/device/useBackButton';
import { useAppDispatch } from '../../components/state/hooks';

// For pages that take the whole screen when the phone is turned. All sets and clears in the same phase of effects:
// a page that goes has cleared before the next one sets.

/** Lets the screen turn with the phone for as long as `isFree`. */
export function useFreeRotation(isFree: boolean): void {
  useEffect(() => {
    if (!isFree) return;
    unlockOrientation();
    return restorePortrait;
  }, [isFree]);
}

/** Holds the full screen for as long as `isOn`. */
export function useFullScreen(isOn: boolean): void {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!isOn) return;
    dispatch(openFullScreen());
    return () => dispatch(disableFullScreen());
  }, [dispatch, isOn]);
}

/** The same for a page on its side, up to the screen's edges. The back button stands a phone's screen upright. */
export function useSidewaysScreen(isOn: boolean): void {
  useFullScreen(isOn);
  useGround({ isWhole: isOn });
  useBackButton(isOn && !allowRotation() ? animatedLockToPortrait : undefined);
}
