import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { Circle, Path, Rect } from 'react-native-svg';
import { Drawing, Layer } from './parts';
import { type DrawingProps, through } from './progress';

/** How long one round of each takes, in milliseconds. */
export const LIVE_WAIT_ROUND = 5500;
export const WAIT_OTHER_ANSWER_ROUND = 1170;

const PINK = '#F28DA8';
const BEIGE = '#EBCFA8';
const NAVY = '#26365F';
const SEATS = 9;
/** Those at the back are drawn first. */
const SEAT_ORDER = [1, 3, 5, 7, 0, 2, 4, 6, 8];

function Listener({ progress, size, seat }: DrawingProps & { readonly seat: number }) {
  const start = seat / (SEATS + 1);
  const shifting = useAnimatedStyle(() => {
    const stages = [start, start + 0.04, start + 0.08, start + 0.12, start + 0.16];
    return { transform: [{ translateY: size * through(progress, stages, [0, -0.04, -0.01, -0.03, 0]) }] };
  });
  const x = 10 + seat * 10;
  const y = seat % 2 ? 62 : 73;
  const [head, body] = [
    [BEIGE, NAVY],
    [NAVY, PINK],
    [PINK, BEIGE],
  ][seat % 3];
  return (
    <Layer style={shifting}>
      <Path d={`M${x - 8} ${y + 20}v-6a8 8 0 0 1 16 0v6z`} fill={body} stroke="white" strokeWidth={0.8} />
      <Circle cx={x} cy={y} r={5} fill={head} stroke="white" strokeWidth={0.8} />
    </Layer>
  );
}

/** A row of people in front of a board, who shift in their seats one after the other. */
export const LiveWaitAnimation = ({ progress, size }: DrawingProps) => (
  <Drawing size={size}>
    <Layer>
      <Rect x={20} y={8} width={60} height={38} rx={4} fill={NAVY} />
      <Path d="M30 19h40M30 27h26M30 35h33" stroke={BEIGE} strokeWidth={3} strokeLinecap="round" />
    </Layer>
    {SEAT_ORDER.map((seat) => (
      <Listener key={seat} progress={progress} size={size} seat={seat} />
    ))}
  </Drawing>
);

const SHAPES = [
  { color: '#0FA3A3', x: 0.08, y: 0.14, start: 0, turn: 180 },
  { color: '#3CCFC4', x: 0.42, y: 0.2, start: 0.025, turn: -270 },
  { color: '#9BEBDF', x: 0.24, y: 0.42, start: 0.05, turn: 90 },
];

function Shape({ progress, size, color, x, y, start, turn }: DrawingProps & (typeof SHAPES)[number]) {
  const side = size / 2;
  const changing = useAnimatedStyle(() => ({
    borderRadius:
      side * through(progress, [0.1 + start, 0.35 + start, 0.6 + start, 0.8], [0.5, 0.1, 0.5, 0.2]),
    transform: [
      { scaleY: through(progress, [0.83, 0.9], [1, 0]) },
      { scale: through(progress, [start, start + 0.06], [0, 1]) },
      { rotate: `${through(progress, [0.1, 0.8], [0, turn])}deg` },
    ],
  }));
  const place = { left: x * size, top: y * size, width: side, height: side, backgroundColor: color };
  return <Animated.View style={[styles.shape, place, changing]} />;
}

/** Three shapes that grow, turn and flatten away: a question is coming. */
export const LiveQuestionIntroAnimation = (props: DrawingProps) => (
  <Drawing size={props.size}>
    {SHAPES.map((shape) => (
      <Shape key={shape.color} {...props} {...shape} />
    ))}
  </Drawing>
);

const ARC = { fill: 'none', stroke: '#FAFAFA', strokeLinecap: 'round' } as const;

/** Two arcs that go round, the thick one running away from the thin one and coming up behind it again. */
export function WaitOtherAnswerAnimation({ progress, size }: DrawingProps) {
  const even = useAnimatedStyle(() => ({ transform: [{ rotate: `${360 * progress.get()}deg` }] }));
  const hurried = useAnimatedStyle(() => ({
    transform: [{ rotate: `${360 * progress.get() + 60 * (1 - Math.cos(2 * Math.PI * progress.get()))}deg` }],
  }));
  return (
    <Drawing size={size}>
      <Layer style={even}>
        <Path {...ARC} d="M22 50a28 28 0 0 1 48-20" strokeWidth={3.5} />
      </Layer>
      <Layer style={hurried}>
        <Path {...ARC} d="M50 22a28 28 0 0 1 28 28" strokeWidth={4.75} />
      </Layer>
    </Drawing>
  );
}

const styles = StyleSheet.create({ shape: { position: 'absolute', borderWidth: 4, borderColor: 'white' } });
