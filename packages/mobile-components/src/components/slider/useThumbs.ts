import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { use, useLayoutEffect, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useTap } from '../buttons/useTap';
import { OuterSwipeContext } from '../gestures/outerSwipe';
import { allowedValue, nearestThumb, placeOf, type Scale, valueAt } from './scale';

export interface SliderEvents {
  /** A thumb begins to move. */
  readonly onStart?: (values: readonly number[]) => void;
  /** A thumb has reached another step. */
  readonly onChange?: (values: readonly number[]) => void;
  /** The thumb is let go; it follows every `onStart`. */
  readonly onFinish?: (values: readonly number[]) => void;
  /** A thumb is pressed where it stands, or cannot go further. */
  readonly onStay?: (values: readonly number[]) => void;
}

/**
 * So far a finger moves sideways before the slider takes it. Less than a carousel or a scroll area waits for, so that the
 * slider gets the finger first.
 */
const SLACK = 5;
/** So far up or down it is left to the page. A quick finger that goes sideways strays further than `SLACK` in one move. */
const STRAYING = 8;

const NONE = -1;

/** Where the thumbs stand, and the gestures that move them. */
export function useThumbs(values: readonly number[], scale: Scale, isEnabled: boolean, events: SliderEvents) {
  const outerSwipe = use(OuterSwipeContext);
  const shown = useSharedValue(values);
  /** The thumb under the finger, and the place on the screen where it would stand at the track's start. */
  const grip = useSharedValue({ thumb: NONE, origin: 0, hasStarted: false });
  const [held, setHeld] = useState({ thumb: NONE });

  const [first, second] = [values.at(0) ?? scale.min, values.at(1)];
  useLayoutEffect(() => {
    if (held.thumb === NONE) shown.set(second === undefined ? [first] : [first, second]);
  }, [first, second, held, shown]);

  const report = useSteadyHandler((event: keyof SliderEvents, now: readonly number[]) =>
    events[event]?.(now),
  );
  const hold = (thumb: number) => setHeld({ thumb });

  /** Takes the thumb next to a place of the track; one that `jumps` comes under the finger. */
  const grab = (place: number, onScreen: number, jumps: boolean) => {
    'worklet';
    const thumb = nearestThumb(place, shown.get(), scale);
    const origin = onScreen - (jumps ? place : placeOf(shown.get()[thumb] ?? 0, scale));
    grip.set({ thumb, origin, hasStarted: false });
    scheduleOnRN(hold, thumb);
  };
  const move = (onScreen: number) => {
    'worklet';
    const { thumb, origin, hasStarted } = grip.get();
    if (thumb === NONE) return;
    const before = shown.get();
    if (!hasStarted) {
      grip.set({ thumb, origin, hasStarted: true });
      scheduleOnRN(report, 'onStart', before);
    }
    const value = allowedValue(valueAt(onScreen - origin, scale), thumb, before, scale);
    if (value === before[thumb]) return;
    const now = before.map((other, index) => (index === thumb ? value : other));
    shown.set(now);
    scheduleOnRN(report, 'onChange', now);
  };
  const release = () => {
    'worklet';
    if (grip.get().hasStarted) scheduleOnRN(report, 'onFinish', shown.get());
    grip.set({ thumb: NONE, origin: 0, hasStarted: false });
    scheduleOnRN(hold, NONE);
  };

  const drag = () =>
    Gesture.Pan()
      .enabled(isEnabled)
      .blocksExternalGesture(outerSwipe)
      .activeOffsetX([-SLACK, SLACK])
      .failOffsetY([-STRAYING, STRAYING])
      .onStart(({ absoluteX }) => move(absoluteX))
      .onUpdate(({ absoluteX }) => move(absoluteX))
      .onFinalize(() => release());

  /** A whole move at once, for taps, screen readers and keys. */
  const moveBy = (thumb: number, amount: number) => {
    const value = allowedValue((values[thumb] ?? 0) + amount, thumb, values, scale);
    if (!isEnabled) return;
    if (value === values[thumb]) return events.onStay?.(values);
    const now = values.map((other, index) => (index === thumb ? value : other));
    events.onStart?.(values);
    events.onChange?.(now);
    events.onFinish?.(now);
  };

  const tap = useTap(isEnabled, ({ x }) => {
    const thumb = nearestThumb(x, values, scale);
    moveBy(thumb, valueAt(x, scale) - (values[thumb] ?? 0));
  });

  const press = useTap(isEnabled && !!events.onStay, () => events.onStay?.(values));

  return {
    shown,
    heldThumb: held.thumb,
    /** For a touch area of this width around a thumb. */
    onThumb: (thumb: number, width: number) =>
      Gesture.Race(
        drag().onBegin(({ x, absoluteX }) => {
          'worklet';
          grab(placeOf(shown.get()[thumb] ?? 0, scale) + x - width / 2, absoluteX, false);
        }),
        press,
      ),
    onTrack: () =>
      Gesture.Race(
        drag().onBegin(({ x, absoluteX }) => {
          'worklet';
          grab(x, absoluteX, true);
        }),
        tap,
      ),
    moveBy,
  };
}
