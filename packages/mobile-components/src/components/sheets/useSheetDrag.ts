import { useRef } from 'react';
import { Platform, type View } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { type SharedValue, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useDragGuard } from '../gestures/useDragGuard';

/** A drag longer than this part of the sheet closes it. */
const CLOSING_SHARE = 1 / 3;

/** So far a finger moves before the sheet takes it from what it has touched. A list that can scroll takes it sooner. */
const SLACK = 10;

const isAndroid = Platform.OS === 'android';

/** The gestures by which a sheet is dragged down, for its handle and for all of it, and the ref for what it holds. */
export function useSheetDrag(
  offset: SharedValue<number>,
  height: number,
  onClose: () => void,
  isAllDraggable: boolean,
) {
  const content = useRef<View>(null);
  const hasDragged = useSharedValue(false);
  useDragGuard(content, hasDragged, { yieldsToScrolling: true });
  /** Where the finger came down; a gesture's own translation leaves out the slack. */
  const start = useSharedValue(0);

  const drag = (slack: number) =>
    Gesture.Pan()
      .activeOffsetY(slack)
      .failOffsetX([-2 * SLACK, 2 * SLACK])
      .onBegin(({ absoluteY }) => start.set(absoluteY))
      .onStart(() => hasDragged.set(true))
      .onUpdate(({ absoluteY }) => offset.set(Math.max(0, absoluteY - start.get())))
      .onEnd(({ absoluteY }, isLetGo) => {
        if (isLetGo && absoluteY - start.get() > height * CLOSING_SHARE) scheduleOnRN(onClose);
        else offset.set(withSpring(0, { overshootClamping: true }));
      });

  const onContent = drag(SLACK).enabled(isAllDraggable);
  /** The finger has gone further than the slack: at its next move, a list would have taken it. */
  const isDue = useSharedValue(false);
  if (isAndroid) {
    // Android tells the sheet of each move before the list. A quick finger's first move is longer than either waits for, so
    // the list would lose it.
    onContent
      .manualActivation(true)
      .onTouchesDown(() => {
        'worklet';
        isDue.set(false);
      })
      .onTouchesMove(({ allTouches: [finger] }, gesture) => {
        'worklet';
        if (isDue.get()) gesture.activate();
        else isDue.set(!!finger && finger.absoluteY - start.get() > SLACK);
      });
  }
  return { content, onHandle: drag(1), onContent };
}
