import { afterInteractions } from '@meridane/platform/interactions';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import {
  cancelAnimation,
  Easing,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { timed } from '../../../components/drawings/progress';

const BLOCKS_TIME = 825;
const EXIT_TIME = 325;
const CARD = { duration: 500, easing: Easing.bezier(0.23, 1, 0.32, 1) };
const BUTTON = { duration: 500, dampingRatio: 0.45 };

/** The moves of the face-off, each from 0 to 1: its entry, and once it `isLeaving` its exit. */
export function useFaceOff(isLeaving: boolean, onLeft: () => void) {
  const blocks = useSharedValue(0);
  const learner = useSharedValue(0);
  const opponent = useSharedValue(0);
  const button = useSharedValue(0);
  const [animationEnd, setAnimationEnd] = useState(false);
  const left = useSteadyHandler(onLeft);

  useEffect(() => {
    if (isLeaving) return;
    const enter = () => {
      const ended = () => setAnimationEnd(true);
      blocks.set(withTiming(1, { duration: BLOCKS_TIME, easing: Easing.bounce }));
      learner.set(withDelay(BLOCKS_TIME + 125, withTiming(1, CARD)));
      opponent.set(withDelay(BLOCKS_TIME + 325, withTiming(1, CARD)));
      const popping = withSpring(1, BUTTON, (hasEnded) => {
        if (hasEnded) scheduleOnRN(ended);
      });
      button.set(withDelay(BLOCKS_TIME + 600, popping));
    };
    const callOff = afterInteractions(enter, 100);
    return () => {
      callOff();
      for (const value of [blocks, learner, opponent, button]) cancelAnimation(value);
    };
  }, [isLeaving, blocks, learner, opponent, button]);

  useEffect(() => {
    if (!isLeaving) return;
    for (const value of [learner, opponent, button]) value.set(0);
    blocks.set(withTiming(0, timed(EXIT_TIME, Easing.inOut(Easing.ease))));
    const timer = setTimeout(left, EXIT_TIME);
    return () => clearTimeout(timer);
  }, [isLeaving, left, blocks, learner, opponent, button]);

  return { blocks, learner, opponent, button, animationEnd };
}
