import { now } from '@meridane/core/common/clock';
import { isAppActive } from '@meridane/core/context/selectors';
import { FAST_DELAY_MS, READ_DELAY_MS, SUPERFAST_DELAY_MS } from '@meridane/core/progress/score';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, {
  cancelAnimation,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { colors } from '../../design/colors';
import { LAYERS } from '../../design/layers';
import { timed } from '../../drawings/progress';
import { useSpokenTimeLeft } from '../../progress/useSpokenTimeLeft';
import { useAppSelector } from '../../state/hooks';

interface QuestionTimerBarProps {
  /** Milliseconds. */
  readonly maxDelay: number;
  /** Called once when the time is up, unless the bar is gone by then. */
  readonly onAnimationCompleted: () => void;
  readonly height?: number;
  readonly maxWidth?: number;
}

/** The colour turns where the speed bonuses of a question of the usual length end. */
const STOPS = [0, SUPERFAST_DELAY_MS / READ_DELAY_MS, FAST_DELAY_MS / READ_DELAY_MS, 1];
const COLORS = [colors.positive, colors.positive, colors.energized, colors.danger];

/** Fills over the time that a question allows. */
export function QuestionTimerBar({
  maxDelay,
  onAnimationCompleted,
  height = 10,
  maxWidth = 660,
}: QuestionTimerBarProps) {
  const width = Math.min(useWindowDimensions().width, maxWidth);
  const isInForeground = useAppSelector(isAppActive);
  const [start] = useState(now);
  const [isOver, setIsOver] = useState(false);
  const progress = useSharedValue(0);
  const complete = useSteadyHandler(onAnimationCompleted);

  // Timers and animations rest in the background: both are set again by the clock when the app comes or goes.
  useEffect(() => {
    if (isOver) return;
    const left = Math.max(0, start + maxDelay - now());
    const timer = setTimeout(() => {
      setIsOver(true);
      progress.set(1);
      complete();
    }, left);
    progress.set(1 - left / maxDelay);
    if (isInForeground) {
      progress.set(withTiming(1, timed(left)));
    }
    return () => {
      clearTimeout(timer);
      cancelAnimation(progress);
    };
  }, [complete, isInForeground, isOver, maxDelay, progress, start]);

  const fill = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(progress.get(), STOPS, COLORS),
    transform: [{ translateX: (progress.get() - 1) * width }],
  }));
  return (
    <View style={styles.track}>
      <Animated.View style={[{ width, height }, fill]} />
      <TimeLeft end={start + maxDelay} />
    </View>
  );
}

/** The same for the ear. A tick draws nothing else. */
function TimeLeft({ end }: { readonly end: number }) {
  const secondsLeft = () => Math.round((end - now()) / 1000);
  const [seconds, setSeconds] = useState(secondsLeft);
  const tick = useSteadyHandler(() => setSeconds(secondsLeft()));
  useEffect(() => {
    const ticking = setInterval(tick, 1000);
    return () => clearInterval(ticking);
  }, [tick]);
  return (
    <View accessible role="timer" aria-label={useSpokenTimeLeft(seconds)} style={StyleSheet.absoluteFill} />
  );
}

const styles = StyleSheet.create({
  track: { overflow: 'hidden', zIndex: LAYERS.floatingButton, backgroundColor: '#ccc' },
});
