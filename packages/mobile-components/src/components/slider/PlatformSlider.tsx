import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDesign } from '../design/useDesign';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { useMeasuredWidth } from '../layout/useMeasuredWidth';
import { Slider, type SliderProps } from './Slider';

interface PlatformSliderProps extends Pick<SliderProps, 'step' | 'disabled' | 'valueText' | 'testID'> {
  /** Where the thumb starts, and goes whenever this changes; it stays where it is let go. */
  readonly value: number;
  readonly minimumValue?: number;
  readonly maximumValue: number;
  /** The design's main colour unless given. */
  readonly minimumTrackTintColor?: string;
  readonly onValueChange?: (value: number) => void;
  readonly onSlidingComplete?: (value: number) => void;
  /** What a screen reader calls it. */
  readonly label: string;
  /** The slider is as wide as this makes it. */
  readonly style?: StyleProp<ViewStyle>;
}

const THUMB = 22;

/** The slider in its plain look. */
export function PlatformSlider({
  value,
  minimumValue = 0,
  maximumValue,
  minimumTrackTintColor,
  onValueChange,
  onSlidingComplete,
  style,
  ...others
}: PlatformSliderProps) {
  const { mainColor } = useDesign();
  const [width, measure] = useMeasuredWidth();
  const [own, setOwn] = useState({ given: value, shown: value });
  if (!Object.is(own.given, value)) setOwn({ given: value, shown: value });
  const color = minimumTrackTintColor ?? mainColor;
  return (
    <View onLayout={measure} style={[styles.box, others.disabled && styles.disabled, style]}>
      {width > 0 && (
        <Slider
          {...others}
          values={[own.shown]}
          min={minimumValue}
          max={maximumValue}
          length={width - THUMB}
          pressOnTrack
          onChange={([now = value]) => onValueChange?.(now)}
          onFinish={([now = value]) => {
            setOwn((before) => ({ ...before, shown: now }));
            onSlidingComplete?.(now);
          }}
          trackStyle={styles.track}
          selectedStyle={[styles.selected, { backgroundColor: color }]}
          renderThumb={({ pressed }) => (
            <View style={[styles.thumb, { backgroundColor: color }, pressed && styles.pressed]} />
          )}
          style={styles.slider}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: 30, justifyContent: 'center' },
  disabled: { opacity: 0.4 },
  slider: { position: 'absolute', left: THUMB / 2 },
  track: { height: 4, borderRadius: 2 },
  selected: { borderRadius: 2 },
  thumb: { width: THUMB, height: THUMB, borderRadius: THUMB / 2, ...ELEVATION_STYLES.lvl2 },
  pressed: { transform: [{ scale: 1.2 }] },
});
