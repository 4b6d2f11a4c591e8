import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { Circle, type CircleProps, G, Svg } from 'react-native-svg';
import { useAnimationValue } from '../animation/instanceValues';

interface ProgressRingProps {
  /** Outer diameter. */
  readonly size: number;
  readonly thickness: number;
  /** Per cent; below 0, or without a number, the ring is empty, above 100 full. */
  readonly progress: number;
  readonly color: string;
  readonly trackColor?: string;
  /** Degrees from the top at which the arc begins. */
  readonly startAngle?: number;
  /** False lets it jump to each new value. */
  readonly isAnimated?: boolean;
  /** It appears empty and moves to its first value too. */
  readonly fillsFromEmpty?: boolean;
  /** A move has reached its value. */
  readonly onFilled?: () => void;
}

export const RING_TRACK_COLOR = '#e1e1e1';

/** A browser's circle knows nothing of the mark that every animated view gets. */
const Arc = ({ collapsable: _, ...props }: CircleProps & { readonly collapsable?: boolean }) => (
  <Circle {...props} />
);
const AnimatedArc = Animated.createAnimatedComponent(Arc);

/** A ring that fills clockwise from the top and moves on to each new value. It lies over its parent. */
export function ProgressRing({
  size,
  thickness,
  progress,
  color,
  trackColor,
  startAngle = 0,
  isAnimated = true,
  fillsFromEmpty = false,
  onFilled,
}: ProgressRingProps) {
  const filled = Math.min(100, Math.max(0, progress || 0));
  const shown = useRef(fillsFromEmpty ? undefined : filled);
  const position = useAnimationValue(fillsFromEmpty ? 0 : filled);
  const reportEnd = useSteadyHandler(() => onFilled?.());
  useEffect(() => {
    if (shown.current === filled) return;
    shown.current = filled;
    // An outline is no style: the native driver can't move it.
    Animated.timing(position, {
      toValue: filled,
      duration: isAnimated ? 500 : 0,
      easing: Easing.out(Easing.ease),
      useNativeDriver: false,
    }).start(({ finished }) => finished && reportEnd());
  }, [filled, isAnimated, position, reportEnd]);

  const radius = (size - thickness) / 2;
  const length = 2 * Math.PI * radius;
  const circle = { cx: size / 2, cy: size / 2, r: radius, fill: 'none', strokeWidth: thickness };
  return (
    <Svg width={size} height={size} pointerEvents="none" style={StyleSheet.absoluteFill}>
      {!!trackColor && <Circle {...circle} stroke={trackColor} />}
      <G transform={`rotate(${startAngle - 90} ${size / 2} ${size / 2})`}>
        <AnimatedArc
          {...circle}
          stroke={color}
          strokeDasharray={[length, length]}
          strokeDashoffset={position.interpolate({ inputRange: [0, 100], outputRange: [length, 0] })}
        />
      </G>
    </Svg>
  );
}
