import { StyleSheet, View } from 'react-native';
import { LoopingView, useLoop } from '../animation/loop';
import { TEXT_COLOR } from '../design/colors';
import { type SpinnerProps, wave } from './spinner';

const CYCLE = 1400;
const SHRINKING = 910;
/** When each cube of the grid begins, row by row: the wave comes from the lower left corner. */
const DELAYS = [200, 300, 400, 100, 200, 300, 0, 100, 200];
const MOTIONS = DELAYS.map((delay) => ({ scale: wave(delay / CYCLE, (delay + SHRINKING) / CYCLE) }));

/** Nine cubes that shrink and grow in a wave. */
export function CubeGrid({ size = 50, color = TEXT_COLOR, isPaused = false }: SpinnerProps) {
  const loop = useLoop(CYCLE, !isPaused);
  const cube = { width: size / 3, height: size / 3, backgroundColor: color };
  return (
    <View style={[styles.grid, { width: size, height: size }]}>
      {MOTIONS.map((motion, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the shapes are a fixed row, told apart by their place only
        <LoopingView key={i} loop={loop} motion={motion} style={cube} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ grid: { flexDirection: 'row', flexWrap: 'wrap' } });
