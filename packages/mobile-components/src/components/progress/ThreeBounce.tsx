import { StyleSheet, View } from 'react-native';
import { LoopingView, useLoop } from '../animation/loop';
import { TEXT_COLOR } from '../design/colors';
import { type SpinnerProps, wave } from './spinner';

const CYCLE = 1400;
const STARTS = [0, 160, 320];
const MOTIONS = STARTS.map((start) => ({ scale: wave(start / CYCLE, (start + 1000) / CYCLE) }));

/** Three dots that shrink and grow one after the other. */
export function ThreeBounce({ size = 20, color = TEXT_COLOR, isPaused = false }: SpinnerProps) {
  const loop = useLoop(CYCLE, !isPaused);
  const dot = { width: size, height: size, borderRadius: size / 2, backgroundColor: color };
  return (
    <View style={[styles.row, { gap: size / 3 }]}>
      {MOTIONS.map((motion, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the shapes are a fixed row, told apart by their place only
        <LoopingView key={i} loop={loop} motion={motion} style={dot} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
