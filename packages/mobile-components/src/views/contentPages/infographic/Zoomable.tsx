import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type AnimatedRef,
  scrollTo,
  useAnimatedStyle,
  useScrollOffset,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useDragGuard } from '../../../components/gestures/useDragGuard';
import type { Size } from './imageSize';
import { useTrackpadPinch } from './useTrackpadPinch';
import { movedBy, scaledBy, UNZOOMED } from './zoom';

const isAndroid = Platform.OS === 'android';

interface ZoomableProps {
  /** Another size takes the zoom back. Until there is one, the box fills its parent. */
  readonly size: Size | undefined;
  /** The page around it, which takes over a drag that has reached the top or the bottom of the picture. */
  readonly scroller: AnimatedRef<Animated.ScrollView>;
  readonly children: ReactNode;
}

/** Pinch to zoom: two fingers enlarge what it holds; one finger then moves it about. */
export function Zoomable({ size, scroller, children }: ZoomableProps) {
  const { width, height } = size ?? { width: 0, height: 0 };
  const box = useRef<View>(null);
  const zoom = useSharedValue(UNZOOMED);
  /** Between the fingers. A pinch's own focal point counts from the window's corner in a browser. */
  const focus = useSharedValue({ x: 0, y: 0 });
  const scrolled = useScrollOffset(scroller);
  const hasDragged = useSharedValue(false);
  useDragGuard(box, hasDragged);

  const [isZoomed, setZoomed] = useState(false);
  useEffect(() => {
    if (!width) return;
    return () => {
      zoom.set(UNZOOMED);
      setZoomed(false);
    };
  }, [width, zoom]);

  const scaleBy = (factor: number, x: number, y: number) => {
    'worklet';
    zoom.set(scaledBy(zoom.get(), factor, x, y, { width, height }));
  };
  const settle = () => setZoomed(zoom.get().scale > 1);
  useTrackpadPinch(box, (factor, x, y) => {
    scaleBy(factor, x, y);
    settle();
  });

  const pinch = Gesture.Pinch()
    .onTouchesDown(({ numberOfTouches }, gesture) => {
      hasDragged.set(numberOfTouches > 1);
      // Android's page would take them first: it scrolls after a third of the way that makes a pinch.
      if (isAndroid && numberOfTouches > 1) gesture.activate();
    })
    .onTouchesMove(({ allTouches: [a, b] }) => {
      if (a && b) focus.set({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });
    })
    .onChange(({ scaleChange }) => scaleBy(scaleChange, focus.get().x, focus.get().y))
    .onEnd(() => scheduleOnRN(settle));
  const pan = Gesture.Pan()
    .enabled(isZoomed)
    .minDistance(2)
    .averageTouches(true)
    .onChange(({ changeX, changeY, numberOfPointers }) => {
      const before = zoom.get();
      const after = movedBy(before, changeX, changeY, { width, height });
      zoom.set(after);
      const rest = changeY - (after.y - before.y);
      if (Math.abs(rest) < 0.5 || numberOfPointers > 1) return;
      scrollTo(scroller, 0, Math.max(0, scrolled.get() - rest), false);
    });

  const place = useAnimatedStyle(() => {
    const { x, y, scale } = zoom.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });
  return (
    <View ref={box} style={size ?? StyleSheet.absoluteFill}>
      <GestureDetector gesture={Gesture.Simultaneous(pinch, pan)} touchAction={isZoomed ? 'none' : 'pan-y'}>
        <View collapsable={false} style={styles.window}>
          <Animated.View style={[styles.content, place]}>{children}</Animated.View>
        </View>
      </GestureDetector>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  content: { flex: 1, transformOrigin: 'left top', pointerEvents: 'none' },
});
