import { useEffect, useState } from 'react';

const HIDE_DELAY = 2000;

const HIDDEN = { isShown: false, hides: false };

/** Whether the buttons over a video are shown. Each new state that hides starts the wait anew. */
export function useShownButtons(isPlaying: boolean) {
  const [state, setState] = useState({ isShown: !isPlaying, hides: false });

  const [wasPlaying, setWasPlaying] = useState(isPlaying);
  if (wasPlaying !== isPlaying) {
    setWasPlaying(isPlaying);
    setState({ isShown: state.isShown || !isPlaying, hides: isPlaying });
  }

  useEffect(() => {
    if (!state.isShown || !state.hides) return;
    const timer = setTimeout(() => setState(HIDDEN), HIDE_DELAY);
    return () => clearTimeout(timer);
  }, [state]);

  return {
    showControls: state.isShown,
    toggleControls: () => setState(({ isShown }) => ({ isShown: !isShown, hides: true })),
    resetControlsTimeout: () => setState({ isShown: true, hides: isPlaying }),
  };
}
