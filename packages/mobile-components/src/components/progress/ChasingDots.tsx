import { Animated, StyleSheet } from 'react-native';
import { useLoop } from '../animation/useLoop';
import { TEXT_COLOR } from '../design/colors';
import { type SpinnerProps, wave } from './spinner';

/** Two dots that circle, of which one grows while the other shrinks. */
export function ChasingDots({ size = 20, color = TEXT_COLOR, isPaused = false }: SpinnerProps) {
  const loop = useLoop(2000, !isPaused);
  const rotate = loop.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  const scale = wave(loop, 0, 1);
  const dot = [styles.dot, { borderRadius: size, backgroundColor: color }];
  return (
    <Animated.View style={{ width: size, height: size, transform: [{ rotate }] }}>
      <Animated.View style={[dot, { top: 0, transform: [{ scale }] }]} />
      <Animated.View style={[dot, { bottom: 0, transform: [{ scale: Animated.subtract(1, scale) }] }]} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ dot: { position: 'absolute', width: '60%', height: '60%' } });
