/*
 * Drops sixty pieces of confetti down the screen once. Their looks, times and turns are computed
 * when the module loads, so each run is identical and rendering costs no random numbers. A single
 * progress value drives them all, and each piece maps its own part of it to a fall.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useReducedMotion } from '../../../components/animation/useReducedMotion';
import { paint } from '../../../components/avatars/levels/parts';
import { type Progress, through, usePlayOnce } from '../../../components/drawings/progress';

const COLORS = [paint.gold, paint.teal, paint.orange, '#e8557e', '#7b6fd6', '#4caf6a'];
const SIZE = 14;

/** Steps of an irrational length spread evenly between 0 and 1, and show no pattern. */
const scatter = (index: number, root: number): number => (index * Math.sqrt(root)) % 1;

/**
 * Piece 1 sits at 41% from the left. It starts at 0.5 × 0.732² = 0.268 and ends at 0.268 + 0.3 +
 * 0.2 × 0.236 = 0.615, so in a run of 5000 it falls from about 1340 to 3076. Squaring crowds the
 * starts towards the beginning. A start stays below 0.5 and a fall below 0.5, so each piece lands
 * before the run ends. Multiples of three are round dots, the others strips.
 */
const PIECES = Array.from({ length: 60 }, (_, index) => {
  const start = 0.5 * scatter(index, 3) ** 2;
  return {
    id: index,
    look: {
      left: `${100 * scatter(index, 2)}%`,
      width: index % 3 ? 8 : 10,
      height: index % 3 ? SIZE : 10,
      borderRadius: index % 3 ? 1 : 5,
      backgroundColor: COLORS[index % COLORS.length],
    } as const,
    /** When it enters and leaves the screen, as parts of the duration. */
    stages: [start, start + 0.3 + 0.2 * scatter(index, 5)],
    turns: (index % 2 ? 1 : -1) * (1 + 2 * scatter(index, 7)),
  };
});

/** Lets every touch through. Nothing falls where the phone asks for less motion. */
export function ConfettiOverlay({ duration }: { readonly duration: number }) {
  const isCalm = useReducedMotion();
  // The hooks come before the early return, so their order holds if the motion setting changes
  // while this is mounted.
  const progress = usePlayOnce(duration, { isPlaying: !isCalm });
  const { height } = useWindowDimensions();
  if (isCalm) return null;
  return (
    <View aria-hidden testID="levels.confetti" style={styles.layer}>
      {PIECES.map(({ id, ...piece }) => (
        <Piece key={id} {...piece} progress={progress} height={height} />
      ))}
    </View>
  );
}

interface PieceProps extends Omit<(typeof PIECES)[number], 'id'> {
  readonly progress: Progress;
  readonly height: number;
}

function Piece({ look, stages, turns, progress, height }: PieceProps) {
  const fall = useAnimatedStyle(() => {
    const way = through(progress, stages, [0, 1]);
    // The whole fall makes 1 to 3 turns, and the sign, alternating by index, sets the direction.
    // The same angle drives the sway of up to 22 to either side and the flip in scaleX.
    // Translations precede the rotation in the list, so they follow the screen's axes and not the
    // piece's.
    const angle = 2 * Math.PI * turns * way;
    return {
      transform: [
        { translateX: 22 * Math.sin(angle) },
        { translateY: way * (height + 6 * SIZE) },
        { rotate: `${angle}rad` },
        { scaleX: Math.cos(2 * angle) },
      ],
    };
  });
  return <Animated.View style={[styles.piece, look, fall]} />;
}

/**
 * A piece waits 28 above the top edge, out of sight. Its travel is the height plus 84, so it stops
 * 56 below the bottom edge.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  piece: { position: 'absolute', top: -2 * SIZE },
});
