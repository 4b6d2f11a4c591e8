import { Animated } from 'react-native';
import { useLoop } from '../animation/useLoop';
import { TEXT_COLOR } from '../design/colors';
import type { SpinnerProps } from './spinner';

/** A disc that fades as it grows. */
export function Pulse({ size = 20, color = TEXT_COLOR, isPaused = false }: SpinnerProps) {
  const loop = useLoop(1000, !isPaused);
  const opacity = loop.interpolate({ inputRange: [0, 1], outputRange: [1, 0] });
  const disc = { width: size, height: size, borderRadius: size / 2, backgroundColor: color };
  return <Animated.View style={[disc, { opacity, transform: [{ scale: loop }] }]} />;
}
