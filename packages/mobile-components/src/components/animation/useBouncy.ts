import { Easing } from 'react-native';
import { useActivation } from './useActivation';

const BOUNCE = { inputRange: [0, 0.2, 0.4, 0.6, 0.8, 1], outputRange: [1, 0.97, 1.03, 0.97, 1.03, 1] };

/** Style of an `Animated.View` that draws the eye each time something becomes possible. */
export function useBouncy(isActive: boolean) {
  const time = useActivation(isActive, 1575, Easing.linear);
  return { transform: [{ scale: time.interpolate(BOUNCE) }] };
}
