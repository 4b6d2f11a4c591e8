import { useEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { hasNativeDriver } from '../animation/driver';
import { useAnimationValue } from '../animation/instanceValues';
import { useTranslation } from '../i18n/useTranslation';
import { useMeasuredWidth } from '../layout/useMeasuredWidth';

interface ThinProgressBarProps {
  /** What a screen reader calls it, where "Progress" is too little. */
  readonly label?: string;
  /** Per cent. What is no number leaves the bar where it is. */
  readonly progress?: number | null;
  readonly barColor?: string;
  readonly barStyle?: StyleProp<ViewStyle>;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

const isKnown = (progress: unknown): progress is number =>
  typeof progress === 'number' && !Number.isNaN(progress);

/** A rounded bar that moves on when progress grows and jumps back when it shrinks. */
export function ThinProgressBar({
  progress,
  barColor,
  barStyle,
  containerStyle,
  label,
}: ThinProgressBarProps) {
  const t = useTranslation();
  const [width, measure] = useMeasuredWidth();
  const shown = useRef(0);
  const [current, setCurrent] = useState(isKnown(progress) ? progress : 0);
  if (isKnown(progress) && progress !== current) setCurrent(progress);
  const position = useAnimationValue(current);

  useEffect(() => {
    if (!isKnown(progress) || progress === shown.current) return;
    const hasGrown = progress > shown.current;
    shown.current = progress;
    if (!hasGrown) return position.setValue(progress);
    Animated.timing(position, { toValue: progress, duration: 300, useNativeDriver: hasNativeDriver }).start();
  }, [progress, position]);
  // After a turn of the screen an iPad would leave the bar where it stands until it is moved.
  useEffect(() => {
    if (width > 0) position.setValue(shown.current);
  }, [width, position]);

  const translateX = position.interpolate({
    inputRange: [0, 100],
    outputRange: [0, width],
    extrapolate: 'clamp',
  });
  return (
    <View
      accessibilityRole="progressbar"
      accessibilityLabel={label ?? t('global-user:menu-bar.header.progress')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(Math.min(100, Math.max(0, current)))}
      style={[styles.track, containerStyle]}
    >
      <View onLayout={measure} style={styles.clip}>
        {current > 0 && <View style={[styles.dot, { backgroundColor: barColor }]} />}
        {width > 0 && (
          <Animated.View
            style={[styles.bar, { backgroundColor: barColor, transform: [{ translateX }] }, barStyle]}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  track: { width: '100%', height: 8, borderRadius: 100, backgroundColor: '#d8d8d8' },
  clip: { flex: 1, borderRadius: 100, overflow: 'hidden' },
  /** Of the first per cents alone, the round end would show a speck. */
  dot: { position: 'absolute', height: '100%', aspectRatio: 1, borderRadius: 100 },
  bar: { position: 'absolute', left: '-100%', width: '100%', height: '100%', borderRadius: 100 },
});
