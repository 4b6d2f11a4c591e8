import { isInBackground, onAppStateChange } from '@meridane/platform/appState';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useSyncExternalStore } from 'react';
import {
  cancelAnimation,
  type DerivedValue,
  Easing,
  interpolate,
  ReduceMotion,
  useSharedValue,
  type WithTimingConfig,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** How far a drawing has played, from 0 to 1. It changes without anything being rendered. */
export type Progress = DerivedValue<number>;

/** What every drawing takes. */
export interface DrawingProps {
  readonly progress: Progress;
  readonly size: number;
}

/** A drawing is content, and others wait for its end: it keeps its time where the phone asks for less motion. */
export const timed = (duration: number, easing: WithTimingConfig['easing'] = Easing.linear) => ({
  duration,
  easing,
  reduceMotion: ReduceMotion.Never,
});

interface PlayOnce {
  /** It stands at 0 until this is true, and plays anew each time it becomes so. */
  readonly isPlaying?: boolean;
  /** Even unless given; a constant. */
  readonly easing?: WithTimingConfig['easing'];
  /** Not called for a run that was cut short. */
  readonly onEnd?: () => void;
}

/** Runs from 0 to 1 in so many milliseconds, and stays there. */
export function usePlayOnce(duration: number, { isPlaying = true, easing, onEnd }: PlayOnce = {}): Progress {
  const progress = useSharedValue(0);
  const reportEnd = useSteadyHandler(() => onEnd?.());
  useEffect(() => {
    progress.set(0);
    if (!isPlaying) return;
    progress.set(
      withTiming(1, timed(duration, easing), (hasEnded) => {
        if (hasEnded) scheduleOnRN(reportEnd);
      }),
    );
    return () => cancelAnimation(progress);
  }, [progress, duration, easing, isPlaying, reportEnd]);
  return progress;
}

/** Runs evenly from 0 to 1 in so many milliseconds, again and again. Let it rest while it is out of sight. */
export function usePlayLoop(duration: number, isPlaying = true): Progress {
  const progress = useSharedValue(0);
  // Android would go on drawing each frame of it.
  const isAway = useSyncExternalStore(onAppStateChange, isInBackground);
  useEffect(() => {
    if (!isPlaying || isAway) return;
    progress.set(0);
    progress.set(withRepeat(withTiming(1, timed(duration)), -1, false, undefined, ReduceMotion.Never));
    return () => cancelAnimation(progress);
  }, [progress, duration, isPlaying, isAway]);
  return progress;
}

/** Goes through `values` while the progress goes through `stages`, and rests before and after them. */
export function through(progress: Progress, stages: readonly number[], values: readonly number[]): number {
  'worklet';
  return interpolate(progress.get(), stages, values, 'clamp');
}
