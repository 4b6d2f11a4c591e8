import { alpha } from '@meridane/core/design/colors';
import { useMemo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LoopingView, useLoop } from '../animation/loop';
import type { Course } from '../animation/motion';
import { useTranslation } from '../i18n/useTranslation';
import { useMeasuredWidth } from '../layout/useMeasuredWidth';

interface IndeterminateProgressBarProps {
  readonly color: string;
  readonly style?: StyleProp<ViewStyle>;
}

interface Segment {
  /** In widths of the bar. */
  readonly place: Course;
  readonly stretch: Course;
}

const SEGMENTS: readonly Segment[] = [
  {
    place: { at: [0, 0.15, 0.5, 0.8], values: [0, 0, 0.59, 2] },
    stretch: { at: [0, 0.2, 0.6, 0.8], values: [0.07, 0.07, 0.7, 0.07] },
  },
  {
    place: { at: [0, 0.6, 0.675, 0.78, 1], values: [0, 0, 0.38, 0.84, 1.6] },
    stretch: { at: [0, 0.6, 0.69, 0.82, 1], values: [0.08, 0.08, 0.45, 0.72, 0.08] },
  },
];

/** A thin bar that two segments sweep across, for work without a measure. */
export function IndeterminateProgressBar({ color, style }: IndeterminateProgressBarProps) {
  const t = useTranslation();
  const [width, measure] = useMeasuredWidth();
  const loop = useLoop(3600, width > 0);
  const motions = useMemo(
    () =>
      SEGMENTS.map(({ place: { at, values }, stretch }) => ({
        translateX: { at, values: values.map((value) => value * width) },
        scaleX: stretch,
      })),
    [width],
  );
  return (
    <View
      accessibilityRole="progressbar"
      accessibilityLabel={t('global-user:notifications.loadingStart')}
      onLayout={measure}
      style={[styles.track, { backgroundColor: alpha(color, 0.16) }, style]}
    >
      {width > 0 &&
        motions.map((motion, i) => (
          <LoopingView
            // biome-ignore lint/suspicious/noArrayIndexKey: the shapes are a fixed row, told apart by their place only
            key={i}
            loop={loop}
            motion={motion}
            style={[styles.segment, { width, left: -1.01 * width, backgroundColor: color }]}
          />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { width: '100%', height: 1.75, overflow: 'hidden' },
  segment: { position: 'absolute', top: 0, bottom: 0 },
});
