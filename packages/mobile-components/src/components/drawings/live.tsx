import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { Path } from 'react-native-svg';
import { Drawing, Layer, Stroke } from './parts';
import { type DrawingProps, through } from './progress';

/** How long one round takes, in milliseconds. */
export const LIVE_ROUND = 10_000;

interface BarProps extends DrawingProps {
  /** Its middle and its full height, of 100. */
  readonly x: number;
  readonly height: number;
  /** How often it bounces in one round: a whole number, so that the next round fits on. */
  readonly beats: number;
}

function Bar({ progress, size, x, height, beats }: BarProps) {
  const bouncing = useAnimatedStyle(() => ({
    transform: [{ scaleY: 0.7 + 0.3 * Math.cos(2 * Math.PI * beats * progress.get()) }],
  }));
  const unit = size / 100;
  const place = {
    left: (x - 2) * unit,
    top: (42 - height / 2) * unit,
    width: 4 * unit,
    height: height * unit,
  };
  return <Animated.View style={[styles.bar, place, bouncing]} />;
}

/**
 * A white microphone between the bars of a level meter. It is whole at the start, so that it can stand still there;
 * in the middle of a round it pales and is drawn anew.
 */
export function LiveAnimation({ progress, size }: DrawingProps) {
  const fading = useAnimatedStyle(() => ({
    opacity: through(progress, [0.46, 0.5, 0.95, 1], [1, 0.3, 0.3, 1]),
  }));
  const pen = { stroke: 'white', strokeWidth: 4, progress };
  return (
    <Drawing size={size}>
      <Layer style={fading}>
        <Path d={`${HEAD}${HOLDER}${STAND}`} {...LINE} />
      </Layer>
      <Layer>
        <Stroke {...pen} d={HEAD} length={106} during={[0.5, 0.58]} />
        <Stroke {...pen} d={HOLDER} length={64} during={[0.56, 0.62]} />
        <Stroke {...pen} d={STAND} length={40} during={[0.61, 0.66]} />
      </Layer>
      {BARS.map((bar) => (
        <Bar key={bar.x} {...bar} progress={progress} size={size} />
      ))}
    </Drawing>
  );
}

const HEAD = 'M40 26a10 10 0 0 1 20 0v20a10 10 0 0 1-20 0z';
const HOLDER = 'M31 46a19 19 0 0 0 38 0';
const STAND = 'M50 66v16h-11h22';
const LINE = {
  fill: 'none',
  stroke: 'white',
  strokeWidth: 4,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;
const BARS = [
  { x: 8, height: 18, beats: 13 },
  { x: 18, height: 34, beats: 9 },
  { x: 82, height: 34, beats: 11 },
  { x: 92, height: 18, beats: 15 },
];

const styles = StyleSheet.create({
  bar: { position: 'absolute', borderRadius: 10, backgroundColor: 'white' },
});
