import { alpha } from '@meridane/core/design/colors';
import { useMemo } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLoop } from '../animation/useLoop';
import { useTranslation } from '../i18n/useTranslation';
import { useMeasuredWidth } from '../layout/useMeasuredWidth';

interface IndeterminateProgressBarProps {
  readonly color: string;
  readonly style?: StyleProp<ViewStyle>;
}

/** How a segment moves and stretches in the course of a loop; places are in widths of the bar. */
interface Course {
  readonly place: Keyframes;
  readonly stretch: Keyframes;
}

interface Keyframes {
  readonly at: number[];
  readonly values: number[];
}

const COURSES: readonly Course[] = [
  {
    place: { at: [0, 0.15, 0.5, 0.8], values: [0, 0, 0.59, 2] },
    stretch: { at: [0, 0.2, 0.6, 0.8], values: [0.07, 0.07, 0.7, 0.07] },
  },
  {
    place: { at: [0, 0.6, 0.675, 0.78, 1], values: [0, 0, 0.38, 0.84, 1.6] },
    stretch: { at: [0, 0.6, 0.69, 0.82, 1], values: [0.08, 0.08, 0.45, 0.72, 0.08] },
  },
];

const follow = (loop: Animated.Value, { at, values }: Keyframes, unit = 1) =>
  loop.interpolate({
    inputRange: at,
    outputRange: values.map((value) => value * unit),
    extrapolate: 'clamp',
  });

/** A thin bar that two segments sweep across, for work without a measure. */
export function IndeterminateProgressBar({ color, style }: IndeterminateProgressBarProps) {
  const t = useTranslation();
  const [width, measure] = useMeasuredWidth();
  const loop = useLoop(3600, width > 0);
  const moves = useMemo(
    () =>
      COURSES.map(({ place, stretch }) => ({
        transform: [{ translateX: follow(loop, place, width) }, { scaleX: follow(loop, stretch) }],
      })),
    [loop, width],
  );
  return (
    <View
      accessibilityRole="progressbar"
      accessibilityLabel={t('global-user:notifications.loadingStart')}
      onLayout={measure}
      style={[styles.track, { backgroundColor: alpha(color, 0.16) }, style]}
    >
      {width > 0 &&
        moves.map((move, i) => (
          <Animated.View
            // biome-ignore lint/suspicious/noArrayIndexKey: the shapes are a fixed row, told apart by their place only
            key={i}
            style={[styles.segment, { width, left: -1.01 * width, backgroundColor: color }, move]}
          />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { width: '100%', height: 1.75, overflow: 'hidden' },
  segment: { position: 'absolute', top: 0, bottom: 0 },
});
