import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { type ComposedGesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { steppable } from '../gestures/steppable';
import { placeOf, type Scale } from './scale';

interface ThumbProps {
  readonly index: number;
  readonly shown: SharedValue<readonly number[]>;
  readonly scale: Scale;
  readonly area: { readonly width: number; readonly height: number };
  readonly gesture: ComposedGesture;
  readonly disabled: boolean;
  readonly label: string | undefined;
  readonly value: number;
  readonly valueText: string | undefined;
  /** Up with 1, down with -1. */
  readonly onStep: (direction: number) => void;
  /** Where it means something to press it. */
  readonly onPress?: () => void;
  readonly children: ReactNode;
}

/** The touch area of one of a slider's thumbs, with the owner's drawing in its middle. */
export function Thumb(props: ThumbProps) {
  const { index, shown, scale, area, gesture, disabled, label, value, valueText, onStep, onPress, children } =
    props;
  const place = useAnimatedStyle(() => ({
    transform: [{ translateX: placeOf(shown.get()[index] ?? 0, scale) }],
  }));
  return (
    <GestureDetector gesture={gesture} touchAction="pan-y">
      <Animated.View
        {...steppable(onStep, { onPress })}
        aria-label={label}
        aria-disabled={disabled}
        // Phones take whole numbers only; the text is exact.
        aria-valuemin={Math.floor(scale.min)}
        aria-valuemax={Math.ceil(scale.max)}
        aria-valuenow={Math.round(value)}
        aria-valuetext={valueText ?? String(value)}
        tabIndex={disabled ? -1 : 0}
        style={[
          styles.thumb,
          { ...area, left: -area.width / 2, marginTop: -area.height / 2 },
          !disabled && styles.enabled,
          place,
        ]}
      >
        {children}
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  thumb: { position: 'absolute', top: '50%', alignItems: 'center', justifyContent: 'center' },
  enabled: { cursor: 'pointer' },
});
