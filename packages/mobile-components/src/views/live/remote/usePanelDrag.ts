import { useRef, useState } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { clamp, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useDragGuard } from '../../../components/gestures/useDragGuard';

/** So much of the panel stays in view. */
export const COLLAPSED_HEIGHT = 120;

/** So far a finger moves before the panel takes it from a control. */
const SLACK = 10;
/** A drag over this part of the way opens or collapses the panel. */
const DECIDING_SHARE = 0.25;

/** A panel at the foot of the screen that is open or collapsed, and follows a finger in between. */
export function usePanelDrag() {
  const [isOpen, setIsOpen] = useState(true);
  /** 0 open, 1 collapsed: a share, since the panel grows with what it has to tell. */
  const lowered = useSharedValue(0);
  const way = useSharedValue(1);
  const fingerStart = useSharedValue(0);
  const grip = useRef<View>(null);
  const hasDragged = useSharedValue(false);
  useDragGuard(grip, hasDragged);

  const settle = (open: boolean) => {
    setIsOpen(open);
    lowered.set(withTiming(open ? 0 : 1, { duration: 220 }));
  };
  const rest = isOpen ? 0 : 1;
  const drag = Gesture.Pan()
    .activeOffsetY([-SLACK, SLACK])
    .onBegin(({ absoluteY }) => fingerStart.set(absoluteY))
    .onStart(() => hasDragged.set(true))
    .onUpdate(({ absoluteY }) => lowered.set(clamp(rest + (absoluteY - fingerStart.get()) / way.get(), 0, 1)))
    .onEnd(() => scheduleOnRN(settle, Math.abs(lowered.get() - rest) > DECIDING_SHARE ? !isOpen : isOpen));

  const panelStyle = useAnimatedStyle(() => ({ transform: [{ translateY: lowered.get() * way.get() }] }));
  const headerStyle = useAnimatedStyle(() => ({ opacity: 1 - lowered.get() }));
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    way.set(Math.max(1, nativeEvent.layout.height - COLLAPSED_HEIGHT));
  return { isOpen, settle, drag, grip, panelStyle, headerStyle, onLayout };
}
