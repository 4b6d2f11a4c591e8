import type { ReactNode } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { useReducedMotion } from '../../components/animation/useReducedMotion';

interface StepLayerProps {
  readonly color: string;
  /** How much room the logo takes above the step. */
  readonly top: number;
  /** From almost nothing, in the upper left corner, to its full size; without it the layer is always open. */
  readonly progress?: Animated.Value;
  /** Another layer covers this one: neither fingers nor screen readers may find it. */
  readonly isCovered: boolean;
  /** On its way out: still seen for a moment, but screen readers pass over it. */
  readonly isLeaving: boolean;
  readonly children: ReactNode;
}

/** One step of the login, in its colour. */
export function StepLayer({ color, top, progress, isCovered, isLeaving, children }: StepLayerProps) {
  const { width, height } = useWindowDimensions();
  const isCalm = useReducedMotion();
  const growth = progress && {
    transform: [
      { translateX: progress.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] }) },
      { translateY: progress.interpolate({ inputRange: [0, 1], outputRange: [-height, 0] }) },
      { scale: progress },
    ],
  };
  return (
    <Animated.View
      aria-hidden={isLeaving}
      style={[
        StyleSheet.absoluteFill,
        { paddingTop: top, backgroundColor: color },
        isCalm ? progress && { opacity: progress } : growth,
        isCovered && styles.covered,
      ]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ covered: { display: 'none' } });
