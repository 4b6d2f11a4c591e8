import { useEffect } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { hasNativeDriver } from '../animation/driver';
import { useAnimationValue } from '../animation/instanceValues';
import { useTranslation } from '../i18n/useTranslation';

interface ProgressBarProps {
  /** What a screen reader calls it, where "Progress" is too little. */
  readonly label?: string;
  /** A fraction from 0 to 1, or two that follow each other and slide in one after the other. */
  readonly progress?: number | readonly [number, number];
  /** Gives the `width` as a number. */
  readonly style: StyleProp<ViewStyle>;
  readonly fill?: string;
  readonly fillSecondary?: string;
}

const known = (fraction: number): number => (Number.isFinite(fraction) ? fraction : 0);

export function ProgressBar({ progress, style, fill, fillSecondary, label }: ProgressBarProps) {
  const t = useTranslation();
  const { width, borderRadius } = StyleSheet.flatten(style);
  const track = typeof width === 'number' ? width : 0;
  const dot = typeof borderRadius === 'number' ? 2 * borderRadius : 0;
  const [first, second] = typeof progress === 'object' ? progress : [progress ?? 0, 0];
  const percent = Math.round(100 * Math.min(1, known(first) + known(second)));
  return (
    <View
      accessibilityRole="progressbar"
      accessibilityLabel={label ?? t('global-user:menu-bar.header.progress')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={[styles.track, style]}
    >
      {typeof progress === 'object' ? (
        <SlidingSegments
          first={known(first) * track}
          second={known(second) * track}
          fill={fill}
          fillSecondary={fillSecondary}
        />
      ) : (
        <View
          style={[
            styles.segment,
            { width: known(first) && Math.max(dot, known(first) * track), backgroundColor: fill },
          ]}
        />
      )}
    </View>
  );
}

interface SlidingSegmentsProps extends Pick<ProgressBarProps, 'fill' | 'fillSecondary'> {
  /** In points. */
  readonly first: number;
  readonly second: number;
}

function SlidingSegments({ first, second, fill, fillSecondary }: SlidingSegmentsProps) {
  const firstSlide = useAnimationValue(0);
  const secondSlide = useAnimationValue(0);
  useEffect(() => {
    const slide = (value: Animated.Value, duration: number) =>
      Animated.timing(value, {
        toValue: 1,
        duration,
        easing: Easing.inOut(Easing.quad),
        useNativeDriver: hasNativeDriver,
      });
    const slides = Animated.sequence([slide(firstSlide, 500), slide(secondSlide, 1000)]);
    slides.start();
    return () => slides.stop();
  }, [firstSlide, secondSlide]);

  // Each ends where it is drawn: once it has slid, an iPhone heeds no other way.
  const slidFrom = (from: number, value: Animated.Value) => ({
    transform: [{ translateX: value.interpolate({ inputRange: [0, 1], outputRange: [from, 0] }) }],
  });
  return (
    <>
      <Animated.View
        style={[
          styles.segment,
          { left: first, width: second, backgroundColor: fillSecondary },
          slidFrom(-first - second, secondSlide),
        ]}
      />
      <Animated.View
        style={[styles.segment, { width: first, backgroundColor: fill }, slidFrom(-first, firstSlide)]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  track: { flexDirection: 'row', height: 5, backgroundColor: '#bbbbbb', overflow: 'hidden' },
  segment: { position: 'absolute', left: 0, top: 0, bottom: 0 },
});
