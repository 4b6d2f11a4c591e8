import { StyleSheet, View } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { Circle, Defs, G, Path, Pattern, Rect, Svg } from 'react-native-svg';
import { Drawing, Layer } from '../../drawings/parts';
import { type DrawingProps, through } from '../../drawings/progress';

const PEN = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** Cards and arrows, faint, over the whole of its parent. */
export const SwipeBackground = () => (
  <View aria-hidden style={styles.background}>
    <Svg width="100%" height="100%">
      <Defs>
        <Pattern id="swipeCards" width={130} height={130} patternUnits="userSpaceOnUse">
          <G {...PEN} stroke="black" strokeWidth={3}>
            <Rect x={14} y={14} width={38} height={38} rx={5} transform="rotate(-12 33 33)" />
            <Rect x={79} y={79} width={38} height={38} rx={5} transform="rotate(12 98 98)" />
            <Path d="m88 38 10-10 10 10M23 93l10 10 10-10" />
          </G>
        </Pattern>
      </Defs>
      <Rect width="100%" height="100%" fill="url(#swipeCards)" />
    </Svg>
  </View>
);

const STAGES = [0.08, 0.38, 0.44, 0.45, 0.58, 0.88, 0.94, 0.95];

/** A finger sends a card up, then one down. */
export function SwipeAnimation({ progress, size }: DrawingProps) {
  const swiped = useAnimatedStyle(() => ({
    opacity: through(progress, [0, 0.05, 0.34, 0.44, 0.48, 0.55, 0.84, 0.94], [0, 1, 1, 0, 0, 1, 1, 0]),
    transform: [{ translateY: through(progress, STAGES, [0, -0.24, -0.26, 0, 0, 0.24, 0.26, 0]) * size }],
  }));
  return (
    <Drawing size={size}>
      <Layer>
        <Path d="m43 13 7-7 7 7M43 87l7 7 7-7" {...PEN} stroke="white" strokeWidth={3} />
        <Rect x={30} y={30} width={40} height={40} rx={3} fill="white" opacity={0.45} />
      </Layer>
      <Layer style={swiped}>
        <Rect x={29} y={29} width={42} height={42} rx={3} fill="white" />
        <Path d="M37 39h26M37 45h17" {...PEN} stroke="#C9CED3" strokeWidth={2.5} />
        <Circle cx={57} cy={59} r={8} fill="#232323" opacity={0.15} />
        <Circle cx={57} cy={59} r={4.5} fill="#232323" opacity={0.6} />
      </Layer>
    </Drawing>
  );
}

const styles = StyleSheet.create({
  background: { ...StyleSheet.absoluteFill, opacity: 0.05, pointerEvents: 'none' },
});
