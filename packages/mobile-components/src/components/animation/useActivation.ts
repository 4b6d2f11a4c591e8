import { useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { hasNativeDriver } from './driver';
import { useAnimationValue } from './instanceValues';

/** Runs from 0 to 1 each time something becomes active, but not for what is so from the start; ends when it no longer is. */
export function useActivation(isActive: boolean, duration: number, easing?: (time: number) => number) {
  const time = useAnimationValue(0);
  const wasActive = useRef(isActive);
  useEffect(() => {
    if (isActive === wasActive.current) return;
    wasActive.current = isActive;
    time.setValue(0);
    if (!isActive) return;
    Animated.timing(time, { toValue: 1, duration, easing, useNativeDriver: hasNativeDriver }).start();
  }, [isActive, time, duration, easing]);
  return time;
}
