import { StyleSheet, View } from 'react-native';
import { LoopingView, useLoop } from '../animation/loop';
import { TEXT_COLOR } from '../design/colors';
import { inverse, type SpinnerProps, wave } from './spinner';

const SHRINKING = wave(0, 1);
const MOTIONS = [{ scale: SHRINKING }, { scale: inverse(SHRINKING) }];

/** Two discs, of which one grows while the other shrinks. */
export function DoubleBounce({ size = 20, color = TEXT_COLOR, isPaused = false }: SpinnerProps) {
  const loop = useLoop(2000, !isPaused);
  const disc = [styles.disc, { backgroundColor: color, borderRadius: size / 2 }];
  return (
    <View style={{ width: size, height: size }}>
      {MOTIONS.map((motion, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the shapes are a fixed row, told apart by their place only
        <LoopingView key={i} loop={loop} motion={motion} style={disc} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ disc: { ...StyleSheet.absoluteFill, opacity: 0.6 } });
