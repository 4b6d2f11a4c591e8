import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useRef } from 'react';
import { Animated, Easing } from 'react-native';
import { hasNativeDriver } from './driver';
import { useAnimationValue } from './instanceValues';

type Timing = Partial<Animated.TimingAnimationConfig>;

export interface ToggleAnimation<T extends number | string = number> {
  readonly trigger: boolean;
  /** The look while off. */
  readonly from: T;
  /** The look while on. */
  readonly to: T;
  /** Replaces single fields of the timing towards on. */
  readonly inAnimationParams?: Timing;
  readonly outAnimationParams?: Timing;
}

const ON: Timing = { duration: 250, easing: Easing.out(Easing.quad) };
const OFF: Timing = { duration: 210, easing: Easing.in(Easing.quad) };

function useToggle<T extends number | string>(
  { trigger, from, to, inAnimationParams, outAnimationParams }: ToggleAnimation<T>,
  canDriveNatively: boolean,
) {
  const value = useAnimationValue(0);
  const wasOn = useRef(false);
  const move = useSteadyHandler((isOn: boolean) => {
    // What appears switched off has no way to go.
    if (isOn === wasOn.current) return;
    wasOn.current = isOn;
    const timing = isOn ? { ...ON, ...inAnimationParams } : { ...OFF, ...outAnimationParams };
    Animated.timing(value, {
      toValue: isOn ? 1 : 0,
      ...timing,
      useNativeDriver: canDriveNatively && hasNativeDriver,
    }).start();
  });
  // Only the trigger starts a move: callers write the other fields anew at each render.
  useEffect(() => move(trigger), [trigger, move]);
  return typeof from === 'number' && typeof to === 'number'
    ? value.interpolate({ inputRange: [0, 1], outputRange: [from, to] })
    : value.interpolate({ inputRange: [0, 1], outputRange: [String(from), String(to)] });
}

/** Style of an `Animated.View` that grows or shrinks when the trigger changes. */
export const useScaleAnimation = (options: ToggleAnimation) => ({
  transform: [{ scale: useToggle(options, true) }],
});

export const useOpacityAnimation = (options: ToggleAnimation) => ({ opacity: useToggle(options, true) });

/** Colours can't move on the native driver: don't mix this style with one of the others on the same view. */
export const useBackgroundAnimation = (options: ToggleAnimation<string>) => ({
  backgroundColor: useToggle(options, false),
});
