import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedProps } from 'react-native-reanimated';
import Svg, { Path, type PathProps } from 'react-native-svg';
import { type Progress, through } from './progress';

/** The square that a drawing's layers fill. Screen readers and touches pass it by. */
export const Drawing = ({ size, children }: { readonly size: number; readonly children: ReactNode }) => (
  <View aria-hidden style={[styles.drawing, { width: size, height: size }]}>
    {children}
  </View>
);

interface LayerProps {
  /** From `useAnimatedStyle`: opacity and transforms, around the drawing's middle. */
  readonly style?: ComponentProps<typeof Animated.View>['style'];
  /** Shapes in a square of 100 by 100. */
  readonly children: ReactNode;
}

/** Shapes that move together. A view moves alike on phones and in browsers; a group of shapes does not. */
export const Layer = ({ style, children }: LayerProps) => (
  <Animated.View style={[StyleSheet.absoluteFill, style]}>
    <Svg width="100%" height="100%" viewBox="0 0 100 100">
      {children}
    </Svg>
  </Animated.View>
);

const AnimatedPath = Animated.createAnimatedComponent(Path);

interface StrokeProps extends Pick<PathProps, 'd' | 'stroke' | 'strokeWidth'> {
  readonly progress: Progress;
  /** The progress at which the pen starts, and at which it has arrived. */
  readonly during: readonly [number, number];
  /** Of the path, or a little more. */
  readonly length: number;
}

/** A line that is drawn as by a pen. */
export function Stroke({ progress, during, length, ...path }: StrokeProps) {
  const pen = useAnimatedProps(() => ({
    strokeDashoffset: through(progress, during, [length, 0]),
    // A round end would show as a dot before the pen starts.
    strokeOpacity: progress.get() > during[0] ? 1 : 0,
  }));
  return (
    <AnimatedPath
      {...path}
      fill="none"
      strokeLinecap="round"
      strokeLinejoin="round"
      strokeDasharray={[length, length]}
      animatedProps={pen}
    />
  );
}

const styles = StyleSheet.create({ drawing: { pointerEvents: 'none' } });
