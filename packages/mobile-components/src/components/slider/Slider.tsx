import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { placeOf, type Scale } from './scale';
import { Thumb } from './Thumb';
import { type SliderEvents, useThumbs } from './useThumbs';

export interface SliderProps extends SliderEvents, Pick<Scale, 'max' | 'length'> {
  /** One for each thumb, one or two, ascending. They show whenever no thumb is held. */
  readonly values: readonly number[];
  readonly min?: number;
  /** 0 allows every value. */
  readonly step?: number;
  /** The least difference between the values of two thumbs. */
  readonly minGap?: number;
  /** Track and thumbs are centred in it. */
  readonly height?: number;
  /** Drawn centred on the value's place. */
  readonly renderThumb: (thumb: { readonly index: number; readonly pressed: boolean }) => ReactNode;
  /** Around each thumb. */
  readonly touchArea?: { readonly width: number; readonly height: number };
  /** Of the whole track: height, colour, corners. */
  readonly trackStyle?: StyleProp<ViewStyle>;
  /** Of the part before a single thumb, or between two; as high as the track. */
  readonly selectedStyle?: StyleProp<ViewStyle>;
  /** A press on the track brings the nearest thumb there. */
  readonly pressOnTrack?: boolean;
  readonly disabled?: boolean;
  /** What a screen reader calls the thumb, or each of two. */
  readonly label: string | readonly [string, string];
  /** How a screen reader says a value; the number unless given. */
  readonly valueText?: (value: number) => string;
  /** How far a screen reader or an arrow key moves a thumb: a step, and at least a twentieth of the track. */
  readonly accessibilityStep?: number;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
}

const TOUCH_AREA = { width: 44, height: 44 };

/** One or two thumbs on a track. The thumbs reach beyond its ends by half their width: leave them room. */
export function Slider({
  values,
  min = 0,
  max,
  step = 1,
  minGap = 0,
  length,
  height = 30,
  renderThumb,
  touchArea = TOUCH_AREA,
  trackStyle,
  selectedStyle,
  pressOnTrack = false,
  disabled = false,
  label,
  valueText,
  accessibilityStep,
  style,
  testID,
  ...events
}: SliderProps) {
  const scale = { min, max, step, minGap, length };
  const { shown, heldThumb, onThumb, onTrack, moveBy } = useThumbs(values, scale, !disabled, events);
  const stride = accessibilityStep ?? Math.max(step, (max - min) / 20);
  const selected = useAnimatedStyle(() => {
    const [first = 0, second] = shown.get();
    const left = second === undefined ? 0 : placeOf(first, scale);
    return { left, width: placeOf(second ?? first, scale) - left };
  });
  const track = (
    <View collapsable={false} style={[styles.trackArea, !pressOnTrack && styles.untouched]}>
      <View style={[styles.track, trackStyle]}>
        <Animated.View style={[styles.selected, selectedStyle, selected]} />
      </View>
    </View>
  );
  return (
    <View testID={testID} style={[styles.slider, { width: length, height }, style]}>
      {pressOnTrack ? (
        <GestureDetector gesture={onTrack()} touchAction="pan-y">
          {track}
        </GestureDetector>
      ) : (
        track
      )}
      {values.slice(0, 2).map((value, index) => (
        <Thumb
          key={index === 0 ? 'first' : 'second'}
          index={index}
          shown={shown}
          scale={scale}
          area={touchArea}
          gesture={onThumb(index, touchArea.width)}
          disabled={disabled}
          label={typeof label === 'string' ? label : label[index]}
          value={value}
          valueText={valueText?.(value)}
          onStep={(direction) => moveBy(index, direction * stride)}
          onPress={events.onStay && !disabled ? () => events.onStay?.(values) : undefined}
        >
          {renderThumb({ index, pressed: index === heldThumb })}
        </Thumb>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  slider: { pointerEvents: 'box-none' },
  trackArea: { flex: 1, justifyContent: 'center' },
  untouched: { pointerEvents: 'none' },
  track: { height: 2, backgroundColor: '#D6D6D6' },
  selected: { position: 'absolute', top: 0, bottom: 0 },
});
