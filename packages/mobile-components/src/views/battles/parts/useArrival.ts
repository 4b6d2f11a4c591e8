import { afterInteractions } from '@meridane/platform/interactions';
import { useEffect } from 'react';
import { cancelAnimation, useSharedValue, withSpring } from 'react-native-reanimated';
import type { Progress } from '../../../components/drawings/progress';

const NO_BOUNCE = { duration: 550, dampingRatio: 1 };

/** Springs from 0 to 1 when the component mounts; given a delay, that long after the screen has come to rest. */
export function useArrival(delay?: number): Progress {
  const progress = useSharedValue(0);
  useEffect(() => {
    const start = () => progress.set(withSpring(1, NO_BOUNCE));
    const callOff = delay === undefined ? void start() : afterInteractions(start, delay);
    return () => {
      callOff?.();
      cancelAnimation(progress);
    };
  }, [progress, delay]);
  return progress;
}
