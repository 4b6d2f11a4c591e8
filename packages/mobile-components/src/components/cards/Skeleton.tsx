import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LoopingView, useLoop } from '../animation/loop';
import { EMPTY_COLOR } from '../design/colors';

interface SkeletonProps {
  /** Size and place of what will stand here. */
  readonly style?: StyleProp<ViewStyle>;
}

const BREATH = 1600;
const BREATHING = { opacity: { at: [0, 0.5, 1], values: [0, 1, 0] } };

/** A block in place of something that is still loading. It breathes between two light greys. */
export function Skeleton({ style }: SkeletonProps) {
  const loop = useLoop(BREATH);
  return (
    <View aria-hidden style={[styles.block, style]}>
      <LoopingView loop={loop} motion={BREATHING} style={[StyleSheet.absoluteFill, styles.foreground]} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { overflow: 'hidden', backgroundColor: EMPTY_COLOR },
  foreground: { backgroundColor: '#ecebeb' },
});
