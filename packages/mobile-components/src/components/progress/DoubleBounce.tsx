import { useMemo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useLoop } from '../animation/useLoop';
import { TEXT_COLOR } from '../design/colors';
import { type SpinnerProps, wave } from './spinner';

/** Two discs, of which one grows while the other shrinks. */
export function DoubleBounce({ size = 20, color = TEXT_COLOR, isPaused = false }: SpinnerProps) {
  const loop = useLoop(2000, !isPaused);
  const scales = useMemo(() => {
    const shrinking = wave(loop, 0, 1);
    return [shrinking, Animated.subtract(1, shrinking)];
  }, [loop]);
  return (
    <View style={{ width: size, height: size }}>
      {scales.map((scale, i) => (
        <Animated.View
          // biome-ignore lint/suspicious/noArrayIndexKey: the shapes are a fixed row, told apart by their place only
          key={i}
          style={[styles.disc, { backgroundColor: color, borderRadius: size / 2, transform: [{ scale }] }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ disc: { ...StyleSheet.absoluteFill, opacity: 0.6 } });
