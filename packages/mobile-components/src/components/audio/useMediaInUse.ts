import { changeIsUsingMedia } from '@meridane/core/context/actions';
import { useEffect } from 'react';
import { useAppDispatch } from '../state/hooks';

/** A reference count: all players share one flag, which falls when the last of them stops. */
let playing = 0;

/** Lets the learner count as active for as long as a player plays. */
export function useMediaInUse(isPlaying: boolean): void {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!isPlaying) return;
    playing += 1;
    dispatch(changeIsUsingMedia(true));
    return () => {
      playing -= 1;
      if (playing === 0) dispatch(changeIsUsingMedia(false));
    };
  }, [dispatch, isPlaying]);
}
