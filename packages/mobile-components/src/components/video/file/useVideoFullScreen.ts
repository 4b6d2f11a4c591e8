import { disableFullScreen, openFullScreen } from '@meridane/core/context/actions';
import { allowRotation } from '@meridane/core/context/layout';
import { lockToLandscape, lockToPortrait, unlockOrientation } from '@meridane/platform/window';
import { useEffect, useState } from 'react';
import { useGround } from '../../device/ground';
import { animatedLockToPortrait, restorePortrait } from '../../device/orientation';
import { useBackButton } from '../../device/useBackButton';
import { useAppDispatch } from '../../state/hooks';

function turnFor(videoRatio: number): void {
  if (allowRotation()) unlockOrientation();
  else if (videoRatio <= 1) lockToPortrait();
  else lockToLandscape();
}

/** A player's hold on the whole screen. The page around it makes the room, so the video plays on. */
export function useVideoFullScreen(videoRatio: number) {
  const dispatch = useAppDispatch();
  const [isFullscreen, setFullscreen] = useState(false);
  useGround({ isWhole: isFullscreen });

  useEffect(
    () => () => {
      dispatch(disableFullScreen());
      // At once: a lock that came a moment later would undo what the next page asks for.
      restorePortrait();
    },
    [dispatch],
  );

  const toggleFullScreen = () => {
    dispatch(isFullscreen ? disableFullScreen() : openFullScreen());
    if (isFullscreen) animatedLockToPortrait();
    else turnFor(videoRatio);
    setFullscreen(!isFullscreen);
  };
  useBackButton(isFullscreen ? toggleFullScreen : undefined);
  return { isFullscreen, toggleFullScreen };
}
