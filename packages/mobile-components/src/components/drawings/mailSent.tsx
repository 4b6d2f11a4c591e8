/*
 * Plays a chain of scenes from one progress value: the letter drops, the envelope closes and flies
 * off, and a disc with a tick takes its place. The scenes meet at shared moments, such as 0.2 and
 * 0.44, so a change to one key usually needs a change in the neighbouring scene.
 */
import { useAnimatedStyle } from 'react-native-reanimated';
import { Circle, Path, Rect } from 'react-native-svg';
import { colors } from '../design/colors';
import { Drawing, Layer, Stroke } from './parts';
import { type DrawingProps, through } from './progress';

/** A letter slips into its envelope, which flies off and leaves a tick. */
export function MailSentAnimation({ progress, size }: DrawingProps) {
  // It starts 24% of the size higher and is in place at 0.19. There the envelope covers it
  // completely, so its vanishing by 0.21 is not seen.
  const letter = useAnimatedStyle(() => ({
    opacity: through(progress, [0, 0.04, 0.2, 0.21], [0, 1, 1, 0]),
    transform: [{ translateY: through(progress, [0.08, 0.19], [-0.24, 0]) * size }],
  }));
  // It backs off by 7% of the size, then flies up to the right, shrinking, and is gone at 0.44.
  const envelope = useAnimatedStyle(() => ({
    opacity: through(progress, [0, 0.04, 0.39, 0.44], [0, 1, 1, 0]),
    transform: [
      { translateX: through(progress, [0.31, 0.35, 0.44], [0, -0.07, 0.5]) * size },
      { translateY: through(progress, [0.35, 0.44], [0, -0.25]) * size },
      { rotate: `${through(progress, [0.31, 0.35, 0.44], [0, 4, -18])}deg` },
      { scale: through(progress, [0.35, 0.44], [1, 0.45]) },
    ],
  }));
  // Begins at 0.44, when the envelope has faded out, and shrinks back to 0, so the drawing ends
  // empty.
  const disc = useAnimatedStyle(() => ({
    transform: [{ scale: through(progress, [0.44, 0.49, 0.52, 0.96, 1], [0, 1.12, 1, 1, 0]) }],
  }));
  // The letter is painted first, behind the envelope. The white flap line belongs to the
  // envelope's layer and therefore flies away with it.
  return (
    <Drawing size={size}>
      <Layer style={letter}>
        <Rect x={27} y={40} width={46} height={36} rx={3} fill={colors.calm} stroke={colors.calmDark} />
        <Path d="M34 48h32M34 54h22" stroke={colors.calmDark} strokeWidth={2.5} strokeLinecap="round" />
      </Layer>
      <Layer style={envelope}>
        <Rect x={20} y={38} width={60} height={42} rx={5} fill={colors.energized} />
        <Stroke
          d="M25 44l25 19l25-19"
          length={64}
          stroke="white"
          strokeWidth={3}
          progress={progress}
          during={[0.2, 0.29]}
        />
      </Layer>
      <Layer style={disc}>
        <Circle cx={50} cy={50} r={30} fill={colors.positive} />
        <Stroke
          d="M37 51l9 9l18-19"
          length={40}
          stroke="white"
          strokeWidth={6}
          progress={progress}
          during={[0.5, 0.57]}
        />
      </Layer>
    </Drawing>
  );
}
