import { useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { hasNativeDriver } from './driver';
import { useAnimationValue } from './instanceValues';

/** Style of an `Animated.View` that grows by half and back each time something becomes active. */
export function useBigPulse(isActive: boolean, duration: number) {
  const time = useAnimationValue(0);
  const wasActive = useRef(isActive);
  useEffect(() => {
    if (isActive === wasActive.current) return;
    wasActive.current = isActive;
    time.setValue(0);
    if (!isActive) return;
    Animated.timing(time, { toValue: 1, duration, useNativeDriver: hasNativeDriver }).start();
  }, [isActive, time, duration]);
  return {
    transform: [{ scale: time.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 1.5, 1] }) }],
  };
}
