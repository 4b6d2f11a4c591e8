/*
 * Turns one progress value into two moving layers, a glow with sparks painted over it, both
 * growing from 0.6 to full size.
 */
import { useAnimatedStyle } from 'react-native-reanimated';
import { Circle, Path } from 'react-native-svg';
import { Drawing, Layer } from './parts';
import { type DrawingProps, through } from './progress';

/**
 * Degrees by which one upright stroke above the middle is turned. Steps of 60 from 30 leave the
 * top and the bottom free.
 */
const SIDES = [30, 90, 150, 210, 270, 330];

/** A glow and six sparks that come out from behind a badge; at 0 nothing shows. */
export function ScoreBadgeAnimation({ progress, size, color }: DrawingProps & { readonly color: string }) {
  // The glow is strongest at 0.4 and then settles at 0.18, so it stays faintly visible at the end.
  const glow = useAnimatedStyle(() => ({
    opacity: through(progress, [0, 0.4, 1], [0, 0.35, 0.18]),
    transform: [{ scale: through(progress, [0, 1], [0.6, 1]) }],
  }));
  // The sparks start to show at 0.2, after the glow.
  const sparks = useAnimatedStyle(() => ({
    opacity: through(progress, [0.2, 0.7], [0, 1]),
    transform: [{ scale: through(progress, [0, 1], [0.6, 1]) }],
  }));
  return (
    <Drawing size={size}>
      <Layer style={glow}>
        <Circle cx={50} cy={50} r={37} fill={color} />
      </Layer>
      <Layer style={sparks}>
        {SIDES.map((angle) => (
          <Path
            key={angle}
            d="M50 19v-7"
            stroke={color}
            strokeWidth={3}
            strokeLinecap="round"
            transform={`rotate(${angle} 50 50)`}
          />
        ))}
      </Layer>
    </Drawing>
  );
}
