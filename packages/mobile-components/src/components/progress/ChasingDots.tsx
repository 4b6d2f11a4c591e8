import { StyleSheet } from 'react-native';
import { LoopingView, useLoop } from '../animation/loop';
import { TEXT_COLOR } from '../design/colors';
import { inverse, type SpinnerProps, wave } from './spinner';

const CIRCLE = { rotate: { at: [0, 1], values: [0, 360] } };
const SHRINKING = wave(0, 1);
const FIRST = { scale: SHRINKING };
const SECOND = { scale: inverse(SHRINKING) };

/** Two dots that circle, of which one grows while the other shrinks. */
export function ChasingDots({ size = 20, color = TEXT_COLOR, isPaused = false }: SpinnerProps) {
  const loop = useLoop(2000, !isPaused);
  const dot = [styles.dot, { borderRadius: size, backgroundColor: color }];
  return (
    <LoopingView loop={loop} motion={CIRCLE} style={{ width: size, height: size }}>
      <LoopingView loop={loop} motion={FIRST} style={[dot, { top: 0 }]} />
      <LoopingView loop={loop} motion={SECOND} style={[dot, { bottom: 0 }]} />
    </LoopingView>
  );
}

const styles = StyleSheet.create({ dot: { position: 'absolute', width: '60%', height: '60%' } });
