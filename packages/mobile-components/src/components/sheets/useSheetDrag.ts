import { useMemo, useRef } from 'react';
import { Animated, type GestureResponderEvent, PanResponder } from 'react-native';
import { hasNativeDriver } from '../animation/driver';

/** A drag longer than this part of the sheet closes it. */
const closesSheet = (distance: number, height: number): boolean => distance > height / 3;

/** So far a finger moves before the sheet takes it from what it has touched. A list that can scroll takes it sooner. */
const SLACK = 10;

/** Touch handlers by which a sheet is dragged down: for its handle, and for all of it. */
export function useSheetDrag(offset: Animated.Value, height: number, onClose: () => void) {
  const latest = useRef({ height, onClose });
  latest.current = { height, onClose };
  return useMemo(() => {
    let start = 0;
    const distance = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageY - start;
    const release = (event: GestureResponderEvent) => {
      const { height, onClose } = latest.current;
      if (closesSheet(distance(event), height)) onClose();
      else back();
    };
    const back = () => Animated.spring(offset, { toValue: 0, useNativeDriver: hasNativeDriver }).start();
    const responder = (takesTouch: boolean) =>
      PanResponder.create({
        onStartShouldSetPanResponderCapture: (event) => {
          start = event.nativeEvent.pageY;
          return false;
        },
        onStartShouldSetPanResponder: () => takesTouch,
        onMoveShouldSetPanResponder: (_, { dx, dy }) => dy > SLACK && dy > Math.abs(dx),
        onPanResponderMove: (event) => offset.setValue(Math.max(0, distance(event))),
        onPanResponderRelease: release,
        onPanResponderTerminate: back,
        onShouldBlockNativeResponder: () => false,
      }).panHandlers;
    return { onHandle: responder(true), onContent: responder(false) };
  }, [offset]);
}
