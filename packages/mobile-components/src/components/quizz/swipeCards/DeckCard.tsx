import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** As an answer keeps them. */
export const UP = 0;
export const DOWN = 1;
export type Direction = typeof UP | typeof DOWN;

interface DeckCardProps {
  /** 0 on top of the stack, below 0 once it is sent. */
  readonly depth: number;
  readonly sentTo: Direction | undefined;
  readonly side: number;
  readonly onSwiped: (direction: Direction) => void;
  /** It has flown out of sight. */
  readonly onGone: () => void;
  readonly children: ReactNode;
}

/** Less than a carousel waits for, so that the card gets the finger first, whichever way it goes. */
const SLACK = 3;
/** A swipe counts from this share of the card's side, or from a third of that at this speed (per second). */
const FAR = 0.35;
const FAST = 700;
/** How far a sent card flies, in sides. */
const FLIGHT = 1.6;
const TIMING = { duration: 260 };
const SPRING = { duration: 350, dampingRatio: 0.7 };

/** One card of the deck: it follows the finger, comes back or flies away, and moves up as those above it go. */
export function DeckCard({ depth, sentTo, side, onSwiped, onGone, children }: DeckCardProps) {
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const level = useSharedValue(depth);
  const reportSwipe = useSteadyHandler(onSwiped);
  const reportGone = useSteadyHandler(onGone);

  useEffect(() => {
    level.set(withTiming(Math.max(0, depth), TIMING));
  }, [depth, level]);

  useEffect(() => {
    if (sentTo === undefined) return;
    y.set(
      withTiming((sentTo === UP ? -FLIGHT : FLIGHT) * side, TIMING, (hasEnded) => {
        if (hasEnded) scheduleOnRN(reportGone);
      }),
    );
  }, [sentTo, side, y, reportGone]);

  const isTop = depth === 0;
  const pan = Gesture.Pan()
    .enabled(isTop)
    .minDistance(SLACK)
    .onUpdate(({ translationX, translationY }) => {
      // Sideways it only gives a little.
      x.set(translationX / 4);
      y.set(translationY);
    })
    .onEnd(({ translationX, translationY, velocityY }, isLetGo) => {
      const isFlung = velocityY * Math.sign(translationY) > FAST;
      const needed = Math.max(Math.abs(translationX), (isFlung ? FAR / 3 : FAR) * side);
      if (isLetGo && Math.abs(translationY) > needed) {
        scheduleOnRN(reportSwipe, translationY < 0 ? UP : DOWN);
        return;
      }
      x.set(withSpring(0, SPRING));
      // A button may have sent it from under the finger.
      if (isTop) y.set(withSpring(0, SPRING));
    });

  const placed = useAnimatedStyle(() => ({
    opacity: interpolate(Math.abs(y.get()), [side, FLIGHT * side], [1, 0], 'clamp'),
    transform: [
      { translateX: x.get() },
      { translateY: y.get() + level.get() * side * 0.06 },
      { rotate: `${x.get() / 8}deg` },
      { scale: 1 - level.get() * 0.05 },
    ],
  }));
  return (
    <GestureDetector gesture={pan}>
      <Animated.View
        testID={isTop ? 'deck.top' : undefined}
        accessible={isTop}
        aria-hidden={!isTop}
        style={[styles.card, isTop ? styles.top : styles.passive, placed]}
      >
        {children}
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  card: { ...StyleSheet.absoluteFill },
  top: { cursor: 'pointer', pointerEvents: 'auto' },
  passive: { pointerEvents: 'none' },
});
