import { useLayoutEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { clamp, Easing, ReduceMotion, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useReducedMotion } from '../animation/useReducedMotion';
import type { GestureRef } from '../gestures/outerSwipe';
import { useDragGuard } from '../gestures/useDragGuard';

interface Swipe {
  readonly index: number;
  readonly count: number;
  readonly itemWidth: number | undefined;
  readonly isEnabled: boolean;
  readonly onSnap: ((index: number) => void) | undefined;
}

/** So far a finger moves sideways before the carousel takes it, or up and down before the page does. */
const SLACK = 10;
/** A swipe turns the page when it covers this share of an item, or ends at this speed (per second). */
const FAR = 0.25;
const FAST = 400;

const SNAP = { duration: 280, easing: Easing.out(Easing.cubic) };
const APPEARANCE = { duration: 280, reduceMotion: ReduceMotion.Never };

/** The position of a carousel, counted in items, which follows the finger and else the owner's index. */
export function useSwipe({ index, count, itemWidth, isEnabled, onSnap }: Swipe) {
  const box = useRef<View>(null);
  const boxWidth = useSharedValue(1);
  const position = useSharedValue(index);
  /** Of the items: for who wants little motion the next one stands in its place at once, and fades in. */
  const opacity = useSharedValue(1);
  const isCalm = useReducedMotion();
  const snap = { ...SNAP, reduceMotion: isCalm ? ReduceMotion.Always : ReduceMotion.Never };
  /** The item that it stands at or is on its way to. */
  const target = useSharedValue(index);
  const grabbedAt = useSharedValue(index);
  const hasDragged = useSharedValue(false);
  useDragGuard(box, hasDragged);

  // After each swipe the owner's index is looked at again: it may have refused to follow.
  const [lastSwipe, setLastSwipe] = useState<object>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a swipe is a reason to look
  useLayoutEffect(() => {
    if (target.get() === index) return;
    target.set(index);
    position.set(withTiming(index, snap));
    if (!isCalm) return;
    opacity.set(0);
    opacity.set(withTiming(1, APPEARANCE));
  }, [index, lastSwipe, position, target]);
  const report = (reached: number) => {
    setLastSwipe({});
    onSnap?.(reached);
  };

  const [swipe] = useState<GestureRef>({ current: undefined });
  const last = count - 1;
  const gesture = Gesture.Pan()
    .withRef(swipe)
    .enabled(isEnabled && count > 1)
    .maxPointers(1)
    .activeOffsetX([-SLACK, SLACK])
    .failOffsetY([-SLACK, SLACK])
    .onStart(() => {
      hasDragged.set(true);
      grabbedAt.set(position.get());
    })
    .onUpdate(({ translationX }) => {
      const pulled = grabbedAt.get() - translationX / (itemWidth ?? boxWidth.get());
      position.set(clamp(pulled, Math.max(0, target.get() - 1), Math.min(last, target.get() + 1)));
    })
    .onEnd(({ translationX, velocityX }, isLetGo) => {
      const covered = -translationX / (itemWidth ?? boxWidth.get());
      const isFlung = Math.abs(velocityX) > FAST;
      // A fling against the way that was covered takes the swipe back.
      const turns = isLetGo && (isFlung ? -velocityX * covered >= 0 : Math.abs(covered) > FAR);
      const from = target.get();
      const to = turns ? clamp(from + Math.sign(isFlung ? -velocityX : covered), 0, last) : from;
      target.set(to);
      position.set(withTiming(to, snap));
      if (to !== from) scheduleOnRN(report, to);
    });

  const measure = ({ nativeEvent }: LayoutChangeEvent) => boxWidth.set(nativeEvent.layout.width || 1);
  return { box, measure, position, opacity, gesture, swipe };
}
