import { useEffect, useMemo } from 'react';
import { Animated, Easing } from 'react-native';
import { useAnimationValue } from './instanceValues';
import type { Course, LoopingViewProps, Motion } from './motion';

/** Runs evenly from 0 to 1, again and again. */
type Loop = Animated.Value;

/** A loop of so many milliseconds, which the views of one drawing share. */
export function useLoop(duration: number, isRunning = true): Loop {
  const value = useAnimationValue(0);
  useEffect(() => {
    if (!isRunning) return;
    const run = Animated.timing(value, {
      toValue: 1,
      duration,
      easing: Easing.linear,
      isInteraction: false,
      useNativeDriver: true,
    });
    const loop = Animated.loop(run);
    loop.start();
    return () => loop.stop();
  }, [value, duration, isRunning]);
  return value;
}

const follow = (loop: Loop, { at, values }: Course) =>
  loop.interpolate({ inputRange: [...at], outputRange: [...values], extrapolate: 'clamp' });

const turn = (loop: Loop, { at, values }: Course) =>
  loop.interpolate({
    inputRange: [...at],
    outputRange: values.map((value) => `${value}deg`),
    extrapolate: 'clamp',
  });

function styleFor(loop: Loop, { opacity, translateX, rotate, scale, scaleX }: Motion) {
  const transform = [
    ...(translateX ? [{ translateX: follow(loop, translateX) }] : []),
    ...(rotate ? [{ rotate: turn(loop, rotate) }] : []),
    ...(scale ? [{ scale: follow(loop, scale) }] : []),
    ...(scaleX ? [{ scaleX: follow(loop, scaleX) }] : []),
  ];
  return { ...(opacity && { opacity: follow(loop, opacity) }), transform };
}

/** Moves for as long as its loop runs, at no cost to the script. */
export function LoopingView({ loop, motion, style, children }: LoopingViewProps<Loop>) {
  const moving = useMemo(() => styleFor(loop, motion), [loop, motion]);
  return <Animated.View style={[style, moving]}>{children}</Animated.View>;
}
