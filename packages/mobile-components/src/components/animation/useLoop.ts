import { useEffect } from 'react';
import { Animated, Easing } from 'react-native';
import { hasNativeDriver } from './driver';
import { useAnimationValue } from './instanceValues';

/** A value that runs evenly from 0 to 1 in so many milliseconds, again and again. */
export function useLoop(duration: number, isRunning = true): Animated.Value {
  const value = useAnimationValue(0);
  useEffect(() => {
    if (!isRunning) return;
    const run = Animated.timing(value, {
      toValue: 1,
      duration,
      easing: Easing.linear,
      isInteraction: false,
      useNativeDriver: hasNativeDriver,
    });
    const loop = Animated.loop(run);
    loop.start();
    return () => loop.stop();
  }, [value, duration, isRunning]);
  return value;
}
