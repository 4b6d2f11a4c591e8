import type { RecordedClip } from '@meridane/core/tips/records';
import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useDesign } from '../../../components/design/useDesign';
import { timed } from '../../../components/drawings/progress';
import { useMeasuredWidth } from '../../../components/layout/useMeasuredWidth';
import { GREY } from '../chrome/colors';

/** Grows to each new width within the second until the next one. */
function GrowingSegment({ width, color }: { readonly width: number; readonly color: string }) {
  const shown = useSharedValue(0);
  useEffect(() => shown.set(withTiming(width, timed(1000))), [shown, width]);
  const growing = useAnimatedStyle(() => ({ width: shown.get() }));
  return <Animated.View style={[{ backgroundColor: color }, growing]} />;
}

interface RecordingSequenceBarProps {
  readonly videoList: readonly RecordedClip[];
  /** Milliseconds of the clip that is being recorded; 0 while there is none. */
  readonly currentTime: number;
  /** What the whole bar stands for; what goes beyond is cut off. */
  readonly maxTime?: number;
  readonly style?: StyleProp<ViewStyle>;
}

/** The clips side by side; the latest has the design's colour. */
export function RecordingSequenceBar({
  videoList,
  currentTime,
  maxTime = 100_000,
  style,
}: RecordingSequenceBarProps) {
  const { mainColor } = useDesign();
  const [width, measure] = useMeasuredWidth();
  const widthOf = (duration: number) => (duration / maxTime) * width;
  const latest = currentTime ? undefined : videoList.at(-1);
  return (
    <View onLayout={measure} style={[styles.bar, style]}>
      {width > 0 &&
        videoList.map((clip) => (
          <View
            key={clip.url}
            style={
              clip === latest
                ? { width: widthOf(clip.duration), backgroundColor: mainColor }
                : [styles.earlier, { width: widthOf(clip.duration) - 1 }]
            }
          />
        ))}
      {width > 0 && currentTime > 0 && <GrowingSegment width={widthOf(currentTime)} color={mainColor} />}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 8, flexDirection: 'row', borderRadius: 4, overflow: 'hidden', backgroundColor: 'white' },
  earlier: { marginRight: 1, backgroundColor: GREY },
});
