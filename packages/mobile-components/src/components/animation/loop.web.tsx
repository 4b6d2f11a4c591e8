import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { Course, LoopingViewProps, Motion } from './motion';

// A loop that a script drives would take a good part of a slow browser, and stand still whenever the script is busy:
// spinners turn just then.

interface Loop {
  readonly duration: number;
  readonly isRunning: boolean;
}

export const useLoop = (duration: number, isRunning = true): Loop => ({ duration, isRunning });

type StyleOf = (value: number) => Keyframe;

const PROPERTIES: readonly (readonly [keyof Motion, StyleOf])[] = [
  ['opacity', (opacity) => ({ opacity })],
  ['translateX', (x) => ({ translate: `${x}px` })],
  ['rotate', (angle) => ({ rotate: `${angle}deg` })],
  ['scale', (scale) => ({ scale })],
  ['scaleX', (x) => ({ scale: `${x} 1` })],
];

/** A browser wants to know both ends. */
function keyframes({ at, values }: Course, styleOf: StyleOf): Keyframe[] {
  const frames = values.map((value, i) => ({ ...styleOf(value), offset: at[i] }));
  const ends = [values[0], values[values.length - 1]].map(styleOf);
  return [{ ...ends[0], offset: 0 }, ...frames, { ...ends[1], offset: 1 }];
}

export function LoopingView({ loop, motion, style, children }: LoopingViewProps<Loop>) {
  const { duration, isRunning } = loop;
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const element = view.current;
    if (!(element instanceof HTMLElement)) return;
    const animations = PROPERTIES.flatMap(([property, styleOf]) => {
      const course = motion[property];
      return course ? [element.animate(keyframes(course, styleOf), { duration, iterations: Infinity })] : [];
    });
    if (!isRunning) for (const animation of animations) animation.pause();
    return () => {
      for (const animation of animations) animation.cancel();
    };
  }, [motion, duration, isRunning]);
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
}
