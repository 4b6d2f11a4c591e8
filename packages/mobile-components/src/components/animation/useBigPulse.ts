import { useActivation } from './useActivation';

/** Style of an `Animated.View` that grows by half and back each time something becomes active. */
export function useBigPulse(isActive: boolean, duration: number) {
  const time = useActivation(isActive, duration);
  return {
    transform: [{ scale: time.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 1.5, 1] }) }],
  };
}
