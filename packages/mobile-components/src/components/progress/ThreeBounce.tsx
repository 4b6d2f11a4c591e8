import { useMemo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useLoop } from '../animation/useLoop';
import { TEXT_COLOR } from '../design/colors';
import { type SpinnerProps, wave } from './spinner';

const CYCLE = 1400;
const STARTS = [0, 160, 320];

/** Three dots that shrink and grow one after the other. */
export function ThreeBounce({ size = 20, color = TEXT_COLOR, isPaused = false }: SpinnerProps) {
  const loop = useLoop(CYCLE, !isPaused);
  const scales = useMemo(
    () => STARTS.map((start) => wave(loop, start / CYCLE, (start + 1000) / CYCLE)),
    [loop],
  );
  const dot = { width: size, height: size, borderRadius: size / 2, backgroundColor: color };
  return (
    <View style={[styles.row, { gap: size / 3 }]}>
      {scales.map((scale, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the shapes are a fixed row, told apart by their place only
        <Animated.View key={i} style={[dot, { transform: [{ scale }] }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
