import type { ReactNode } from 'react';
import { useAnimatedStyle } from 'react-native-reanimated';
import { Circle, Ellipse, G, Path } from 'react-native-svg';
import { Drawing, Layer } from '../../drawings/parts';
import { type DrawingProps, through } from '../../drawings/progress';
import { MOODS } from './progress';

const DARK = '#3B2A14';
const PEN = { fill: 'none', stroke: DARK, strokeWidth: 3.2, strokeLinecap: 'round' } as const;

const EYES = (
  <G fill={DARK}>
    <Ellipse cx={37} cy={43} rx={3.6} ry={5} />
    <Ellipse cx={63} cy={43} rx={3.6} ry={5} />
  </G>
);

interface Mood {
  readonly name: string;
  readonly features: ReactNode;
  /** The features' motion through the stage, in hundredths of the size and in degrees. */
  readonly x?: readonly number[];
  readonly y?: readonly number[];
  readonly tilt?: readonly number[];
}

const BEATS = [0.05, 0.23, 0.41, 0.59, 0.77, 0.95];
const STILL = BEATS.map(() => 0);

/** From the worst to the best. */
const FACES: readonly Mood[] = [
  {
    name: 'angry',
    x: [0, -5, 5, -4, 3, 0],
    features: (
      <>
        {EYES}
        <Path d="M29 31l14 6M71 31l-14 6" {...PEN} />
        <Path d="M35 72c0-17 30-17 30 0c-8-3-22-3-30 0z" fill={DARK} />
      </>
    ),
  },
  {
    name: 'sad',
    y: [0, 3, 5, 5, 3, 0],
    tilt: [0, -3, -6, -6, -3, 0],
    features: (
      <>
        {EYES}
        <Path d="M29 35l11-4M71 35l-11-4M38 68q12-10 24 0" {...PEN} />
      </>
    ),
  },
  {
    name: 'undecided',
    x: [0, -4, -4, 4, 4, 0],
    features: (
      <>
        {EYES}
        <Path d="M38 65h24" {...PEN} />
      </>
    ),
  },
  {
    name: 'content',
    y: [0, 4, -1, 4, -1, 0],
    features: (
      <>
        {EYES}
        <Path d="M35 61q15 15 30 0" {...PEN} />
      </>
    ),
  },
  {
    name: 'delighted',
    y: [0, -5, 0, -5, -1, 0],
    tilt: [0, -8, 0, 8, 0, 0],
    features: (
      <>
        <Circle cx={25} cy={53} r={5} fill="#FF9E4A" />
        <Circle cx={75} cy={53} r={5} fill="#FF9E4A" />
        <Path d="M30 44q7-11 14 0M56 44q7-11 14 0" {...PEN} />
        <Path d="M32 56h36c0 27-36 27-36 0z" fill={DARK} />
        <Path d="M41 73c3-8 15-8 18 0c-5 3.5-13 3.5-18 0z" fill="#F2664F" />
      </>
    ),
  },
];

/** A face in five moods, each with a small motion of its own within its fifth of the progress. */
export const SatisfactionAnimation = (props: DrawingProps) => (
  <Drawing size={props.size}>
    <Layer>
      <Circle cx={50} cy={50} r={43} fill="#FFD43B" />
      <Path d="M7 50a43 43 0 0 0 86 0a43 38 0 0 1-86 0z" fill="#F5B81C" />
    </Layer>
    {FACES.map((mood, stage) => (
      <Features key={mood.name} {...props} mood={mood} stage={stage} />
    ))}
  </Drawing>
);

function Features({
  progress,
  size,
  mood,
  stage,
}: DrawingProps & { readonly mood: Mood; readonly stage: number }) {
  const { features, x = STILL, y = STILL, tilt = STILL } = mood;
  const beats = BEATS.map((beat) => (stage + beat) / MOODS);
  const moving = useAnimatedStyle(() => ({
    opacity: Math.min(MOODS - 1, Math.floor(progress.get() * MOODS)) === stage ? 1 : 0,
    transform: [
      { translateX: (through(progress, beats, x) * size) / 100 },
      { translateY: (through(progress, beats, y) * size) / 100 },
      { rotate: `${through(progress, beats, tilt)}deg` },
    ],
  }));
  return <Layer style={moving}>{features}</Layer>;
}
