import { useMemo } from 'react';
import { Animated } from 'react-native';
import { hasNativeDriver } from '../animation/driver';
import type { ScrollEvent } from './useIsAtTop';

/** A `scrollEventThrottle`: a browser tells of what comes sooner, so also of where the scrolling ends, 100 ms late. */
export const EVERY_FRAME = 1;

/** The `onScroll` of an animated scroller: feeds its vertical offset to the value, on a phone without the script. */
export const useScrollFeed = (value: Animated.Value | undefined, listener: (event: ScrollEvent) => void) =>
  useMemo(
    () =>
      value
        ? Animated.event([{ nativeEvent: { contentOffset: { y: value } } }], {
            useNativeDriver: hasNativeDriver,
            listener,
          })
        : listener,
    [value, listener],
  );
