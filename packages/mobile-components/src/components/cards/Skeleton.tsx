import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLoop } from '../animation/useLoop';
import { EMPTY_COLOR } from '../design/colors';

interface SkeletonProps {
  /** Size and place of what will stand here. */
  readonly style?: StyleProp<ViewStyle>;
}

const BREATH = 1600;

/** A block in place of something that is still loading. It breathes between two light greys. */
export function Skeleton({ style }: SkeletonProps) {
  const time = useLoop(BREATH);
  const opacity = time.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 1, 0] });
  return (
    <View aria-hidden style={[styles.block, style]}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.foreground, { opacity }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { overflow: 'hidden', backgroundColor: EMPTY_COLOR },
  foreground: { backgroundColor: '#ecebeb' },
});
