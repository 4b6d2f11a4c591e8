/*
 * Draws the two verdicts, right and wrong, from a progress value that the caller runs. Both place
 * a ripple behind a shaded disc and write white strokes on it; they differ in colour, sign and
 * movement. Shapes use a square of 100 by 100, while shifts in animated styles are multiplied by
 * `size`, since those apply to views.
 */
import { useAnimatedStyle } from 'react-native-reanimated';
import { Circle, Path } from 'react-native-svg';
import { colors } from '../design/colors';
import { Drawing, Layer, Stroke } from './parts';
import { type DrawingProps, type Progress, through } from './progress';

/**
 * The white circle is 3 wider than the coloured one and shows as a rim. The path lies between a
 * half circle and a flatter half ellipse, which leaves a crescent of shade at the bottom.
 */
const Disc = ({ color }: { readonly color: string }) => (
  <>
    <Circle cx={50} cy={50} r={31} fill="white" />
    <Circle cx={50} cy={50} r={28} fill={color} />
    <Path d="M22 50a28 28 0 0 0 56 0a28 23.5 0 0 1-56 0z" fill="black" opacity={0.08} />
  </>
);

/** A ring that leaves the disc and fades. */
function Ripple({ progress }: { readonly progress: Progress }) {
  // At scale 0.6 the ring's radius is 27.6, just inside the disc's edge, so it seems to come out
  // of the disc. At 1.05 it is 48.3, still within the square.
  const spreading = useAnimatedStyle(() => ({
    opacity: through(progress, [0.2, 0.3, 0.85], [0, 0.9, 0]),
    transform: [{ scale: through(progress, [0.2, 0.85], [0.6, 1.05]) }],
  }));
  return (
    <Layer style={spreading}>
      <Circle cx={50} cy={50} r={46} fill="none" stroke="white" strokeWidth={2} />
    </Layer>
  );
}

/**
 * Angles spread evenly over a full turn, starting at `turned`: `around(4, 10)` gives 10, 100, 190
 * and 280.
 */
const around = (count: number, turned: number) =>
  Array.from({ length: count }, (_, index) => turned + (index * 360) / count);

/**
 * Centred at 50,5, the top of the square; turning it about 50,50 puts it on a circle.
 */
const STAR = 'M50 0q.9 4.1 5 5q-4.1.9-5 5q-.9-4.1-5-5q4.1-.9 5-5z';

/** A right answer: a green disc springs up, a tick is written on it, and stars fly off. */
export function AnswerSuccessAnimation({ progress, size }: DrawingProps) {
  const springing = useAnimatedStyle(() => ({
    transform: [
      { scale: through(progress, [0, 0.32, 0.5, 0.68, 0.82], [0, 1.16, 0.96, 1.06, 1]) },
      { rotate: `${through(progress, [0, 0.6, 0.82], [-35, 6, 0])}deg` },
    ],
  }));
  // Stars and dots turn in opposite directions but both stop at 10 degrees. The dots start at 180,
  // which is 3.5 steps of 360/7, so they come to rest midway between the stars.
  const stars = useAnimatedStyle(() => ({
    opacity: through(progress, [0.5, 0.6], [0, 1]),
    transform: [
      { scale: through(progress, [0.5, 0.8, 1], [0.55, 0.95, 1]) },
      { rotate: `${through(progress, [0.5, 1], [-20, 10])}deg` },
    ],
  }));
  const dots = useAnimatedStyle(() => ({
    opacity: through(progress, [0.6, 0.7], [0, 1]),
    transform: [
      { scale: through(progress, [0.6, 1], [0.7, 1]) },
      { rotate: `${through(progress, [0.6, 1], [25, 10])}deg` },
    ],
  }));
  // Later layers are painted over earlier ones: the disc comes last and covers the ripple, stars
  // and dots where they meet.
  return (
    <Drawing size={size}>
      <Ripple progress={progress} />
      <Layer style={stars}>
        {around(7, 0).map((angle) => (
          <Path key={angle} d={STAR} fill="#FFD84A" transform={`rotate(${angle} 50 50)`} />
        ))}
      </Layer>
      <Layer style={dots}>
        {around(7, 180).map((angle) => (
          <Circle key={angle} cx={50} cy={10} r={1.8} fill="white" transform={`rotate(${angle} 50 50)`} />
        ))}
      </Layer>
      <Layer style={springing}>
        <Disc color={colors.positive} />
        <Stroke
          d="M37 51l9 9l18-19"
          length={40}
          stroke="white"
          strokeWidth={6.5}
          progress={progress}
          during={[0.3, 0.68]}
        />
      </Layer>
    </Drawing>
  );
}

/** A wrong answer: a red disc comes up, gets its cross, and shakes its head. */
export function AnswerFailAnimation({ progress, size }: DrawingProps) {
  // One swing drives both shift and tilt, so they stay in step: at -1 and size 200 the disc is 12
  // to the left and tilted by -7 degrees. The shaking begins at 0.62, when the cross is finished,
  // and ends at 0, upright.
  const shaking = useAnimatedStyle(() => {
    const swing = through(progress, [0.62, 0.7, 0.8, 0.88, 0.94, 0.98], [0, -1, 0.9, -0.6, 0.3, 0]);
    return {
      transform: [
        { translateX: swing * size * 0.06 },
        { scale: through(progress, [0, 0.3, 0.45], [0, 1.08, 1]) },
        { rotate: `${swing * 7}deg` },
      ],
    };
  });
  // A diagonal of the cross is 20 × √2 ≈ 28.3 long, so 29 covers it. The second stroke starts at
  // 0.44, where the first ends.
  const pen = { length: 29, stroke: 'white', strokeWidth: 6.5, progress };
  return (
    <Drawing size={size}>
      <Ripple progress={progress} />
      <Layer style={shaking}>
        <Disc color={colors.danger} />
        <Stroke {...pen} d="M40 40l20 20" during={[0.25, 0.44]} />
        <Stroke {...pen} d="M60 40l-20 20" during={[0.44, 0.62]} />
      </Layer>
    </Drawing>
  );
}
