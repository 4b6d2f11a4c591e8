import { steadyTime } from '@meridane/core/common/clock';
import { useId } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { isHeard } from './usePress';

interface Place {
  readonly x: number;
  readonly y: number;
}

/** A press that tells its place, and leaves drags to others. A slow or a double one counts as it does on a button. */
export function useTap(isEnabled: boolean, onTap: (place: Place) => void) {
  const control = useId();
  return Gesture.Tap()
    .enabled(isEnabled)
    .runOnJS(true)
    .maxDistance(10)
    .maxDuration(60_000)
    .onEnd(({ x, y, absoluteX, absoluteY }, isTap) => {
      if (isTap && isHeard(control, { x: absoluteX, y: absoluteY, time: steadyTime() })) onTap({ x, y });
    });
}
