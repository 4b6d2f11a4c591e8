import { useEffect, useRef } from 'react';
import { useSharedValue, withSequence, withTiming } from 'react-native-reanimated';

/** Goes from 0 to 1 and back each time `cause` changes; a change to false ends it instead. */
export function usePulse(cause: boolean | number, duration: number) {
  const pulse = useSharedValue(0);
  const known = useRef(cause);
  useEffect(() => {
    if (known.current === cause) return;
    known.current = cause;
    const half = { duration: duration / 2 };
    pulse.set(cause === false ? 0 : withSequence(withTiming(1, half), withTiming(0, half)));
  }, [cause, duration, pulse]);
  return pulse;
}
