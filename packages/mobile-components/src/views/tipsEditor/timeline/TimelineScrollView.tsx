import { getWindowDimensions } from '@meridane/core/context/layout';
import { afterInteractions } from '@meridane/platform/interactions';
import { isMotionReduced } from '@meridane/platform/motion';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { type ReactNode, type Ref, useEffect, useRef } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';
import { EVERY_FRAME } from '../../../components/lists/useScrollFeed';
import { useAppSelector } from '../../../components/state/hooks';
import { useHasFocus } from '../../../components/state/useHasFocus';
import { DARK } from '../chrome/colors';
import { offsetToFollow } from './scale';

/** What every timeline scrolls in. */
export const TimelineArea = (props: ScrollViewProps & { readonly ref?: Ref<ScrollView> }) => (
  <ScrollView
    horizontal
    testID="timeline.area"
    bounces={false}
    overScrollMode="never"
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    style={styles.area}
    contentContainerStyle={styles.content}
    {...props}
  />
);

interface TimelineScrollViewProps {
  /** How far the marker stands from the timeline's start. */
  readonly markerPosition: number;
  readonly children: ReactNode;
}

/** Keeps the marker in sight. */
export function TimelineScrollView({ markerPosition, children }: TimelineScrollViewProps) {
  const windowWidth = useAppSelector((state) => getWindowDimensions(state)?.width ?? 0);
  const area = useRef<ScrollView>(null);
  const offset = useRef(0);
  const followed = useRef(markerPosition);

  const hasFocus = useHasFocus();
  const centre = useSteadyHandler(() => {
    const x = Math.max(0, markerPosition - windowWidth / 2);
    if (markerPosition !== 0) area.current?.scrollTo({ x, animated: false });
  });
  useEffect(() => (hasFocus ? afterInteractions(centre, 1) : undefined), [hasFocus, centre]);

  useEffect(() => {
    if (markerPosition === followed.current) return;
    const x = offsetToFollow(followed.current, markerPosition, offset.current, windowWidth);
    followed.current = markerPosition;
    if (x !== undefined) area.current?.scrollTo({ x, animated: !isMotionReduced() });
  }, [markerPosition, windowWidth]);

  return (
    <TimelineArea
      ref={area}
      scrollEventThrottle={EVERY_FRAME}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.x;
      }}
    >
      {children}
    </TimelineArea>
  );
}

const styles = StyleSheet.create({
  area: { flexGrow: 0, flexShrink: 0, backgroundColor: DARK },
  content: { flexGrow: 1, justifyContent: 'center' },
});
