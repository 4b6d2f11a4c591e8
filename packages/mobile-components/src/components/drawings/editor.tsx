/*
 * Holds two drawings, one for publishing a page and one for processing a video, with the duration
 * of each. Neither keeps time itself: whoever runs the progress value from 0 to 1 applies the
 * duration. `Confetti` and `Figure` are the moving parts, and both turn that shared progress into
 * a style for one layer. The first drawing is timed in shares of the progress, the second in
 * frames that `Figure` converts into such shares.
 */
import type { ReactNode } from 'react';
import { useAnimatedStyle } from 'react-native-reanimated';
import { Circle, Path, Rect } from 'react-native-svg';
import { Drawing, Layer, Stroke } from './parts';
import { type DrawingProps, through } from './progress';

const YELLOW = 'rgb(255,204,43)';
const DARK = 'rgb(51,51,51)';

/**
 * The number of colours matters: the list is used twice with alternating shapes, and because five
 * is odd, a colour comes once as a strip and once as a dot.
 */
const CONFETTI = ['#F5A623', '#11A4DA', '#F67280', '#2AAB67', YELLOW];

interface ConfettiProps extends Pick<DrawingProps, 'progress'> {
  /** The progress at which it is thrown. */
  readonly start: number;
  /** Degrees. */
  readonly turned: number;
}

function Confetti({ progress, start, turned }: ConfettiProps) {
  // The last key lies 0.65 after `start`, so `start` must not exceed 0.35, or the confetti is
  // still visible at the end. The later throw, at 0.33, is gone at 0.98.
  const flying = useAnimatedStyle(() => ({
    opacity: through(progress, [start, start + 0.05, start + 0.45, start + 0.65], [0, 1, 1, 0]),
    transform: [
      { scale: through(progress, [start, start + 0.2, start + 0.65], [0.5, 0.9, 1.05]) },
      { rotate: `${turned + through(progress, [start, start + 0.65], [0, 20])}deg` },
    ],
  }));
  return (
    <Layer style={flying}>
      {[...CONFETTI, ...CONFETTI].map((color, index) => {
        // Ten pieces, 36 degrees apart, fill the circle: index 3 stands at 108. The string differs
        // for each piece, so it also serves as the key.
        const transform = `rotate(${index * 36} 50 50)`;
        return index % 2 ? (
          <Circle key={transform} cx={50} cy={12} r={1.8} fill={color} transform={transform} />
        ) : (
          <Rect
            key={transform}
            x={49}
            y={4}
            width={2.4}
            height={6}
            rx={1.2}
            fill={color}
            transform={transform}
          />
        );
      })}
    </Layer>
  );
}

/**
 * Spans the whole progress, so changing it stretches or squeezes the hop, the tick and the
 * confetti together.
 */
export const PUBLISH_DURATION = 2300;

/** A finished page hops on its disc, gets its tick, and confetti flies. */
export function PublishAnimation({ progress, size }: DrawingProps) {
  // The page dips by 2% of the size, jumps 6% up and lands by 0.44. It starts to tilt at 0.08, the
  // lowest point of the dip.
  const hopping = useAnimatedStyle(() => ({
    transform: [
      { translateY: size * through(progress, [0, 0.08, 0.22, 0.36, 0.44], [0, 0.02, -0.06, 0.01, 0]) },
      { rotate: `${through(progress, [0.08, 0.22, 0.36, 0.44], [0, -7, 3, 0])}deg` },
    ],
  }));
  // The badge is fully visible at 0.3, just when its tick begins to be written. It fades out by
  // the end, while the disc and the page remain.
  const ticked = useAnimatedStyle(() => ({ opacity: through(progress, [0.2, 0.3, 0.9, 1], [0, 1, 1, 0]) }));
  // The confetti comes first and so lies behind the disc and the page. The second throw is turned
  // by 50 degrees, so that its pieces do not follow the first ones.
  return (
    <Drawing size={size}>
      <Confetti progress={progress} start={0.15} turned={0} />
      <Confetti progress={progress} start={0.33} turned={50} />
      <Layer>
        <Circle cx={50} cy={50} r={30} fill={YELLOW} />
      </Layer>
      <Layer style={hopping}>
        <Rect x={35} y={30} width={30} height={40} rx={3} fill="white" stroke={DARK} strokeWidth={1.5} />
        <Rect x={39} y={35} width={22} height={13} rx={1.5} fill="#11A4DA" />
        <Path d="M40 54h20M40 59h20M40 64h11" stroke="#c6cdd2" strokeWidth={2} strokeLinecap="round" />
      </Layer>
      <Layer style={ticked}>
        <Circle cx={66} cy={68} r={10} fill="#2AAB67" stroke="white" strokeWidth={1.5} />
        <Stroke
          d="M61.5 68l3.2 3.3l6-6.5"
          length={14}
          stroke="white"
          strokeWidth={2.4}
          progress={progress}
          during={[0.3, 0.45]}
        />
      </Layer>
    </Drawing>
  );
}

export const PROCESSING_DURATION = 9000;
/**
 * The timing below is counted in these frames; one lasts 9000 / 225 = 40.
 */
const FRAMES = 225;

interface FigureProps extends DrawingProps {
  /** The frame at which it pops in. */
  readonly from: number;
  /** How far it floats up and down, as a share of the drawing; the sign says which way first. */
  readonly float?: number;
  /**
   * Whether it makes one full turn anticlockwise in a round.
   */
  readonly turns?: boolean;
  readonly children: ReactNode;
}

function Figure({ progress, size, from, float = 0, turns = false, children }: FigureProps) {
  // Five keys for popping in with a bounce, as shares of the progress. From frame 15 they run from
  // 15/225 ≈ 0.067 to 36/225 = 0.16.
  const pop = [0, 8, 13, 17, 21].map((frame) => (from + frame) / FRAMES);
  // The sine makes three whole waves and is 0 at both ends, so the figure starts and stops at its
  // own place. With a float of 30/480 and size 480 it moves 15 either way, downwards first. The
  // shift stands before the scale, so the scale does not shrink it.
  const moving = useAnimatedStyle(() => ({
    transform: [
      { translateY: (Math.sin(progress.get() * 6 * Math.PI) * float * size) / 2 },
      { scale: through(progress, pop, [0, 1.1, 0.9, 1.05, 1]) },
      { rotate: `${turns ? through(progress, [14 / FRAMES, 224 / FRAMES], [0, -360]) : 0}deg` },
    ],
  }));
  return <Layer style={moving}>{children}</Layer>;
}

/** A laptop and a small screen float before a disc, around which a ring of dashes turns. */
export const VideoProcessingAnimation = (drawing: DrawingProps) => (
  <Drawing size={drawing.size}>
    <Figure {...drawing} from={0} turns>
      <Circle
        cx={50}
        cy={50}
        r={31.5}
        fill="none"
        stroke={DARK}
        strokeWidth={0.8}
        strokeDasharray={[2, 2.95]}
      />
    </Figure>
    <Figure {...drawing} from={7}>
      <Circle cx={50} cy={50} r={26.25} fill={YELLOW} />
    </Figure>
    <Figure {...drawing} from={15} float={30 / 480}>
      <Rect x={29} y={36} width={42} height={26.5} rx={2} fill={DARK} />
      <Rect x={31} y={38} width={38} height={22.5} fill="white" />
      <Path d="M34 57.5l9-12l6 8l4-5l8 9z" fill={YELLOW} />
      <Circle cx={62} cy={44} r={2.8} fill={YELLOW} />
      <Rect x={24} y={63} width={52} height={1.8} rx={0.9} fill="black" />
    </Figure>
    <Figure {...drawing} from={12} float={-40 / 480}>
      <Rect x={63} y={54} width={20} height={13} rx={1.5} fill={DARK} />
      <Rect x={64.3} y={55.3} width={17.4} height={10.4} fill="white" />
      <Path d="M71 57.5v6l5-3z" fill={YELLOW} />
      <Rect x={61} y={67.5} width={24} height={1} rx={0.5} fill="black" />
    </Figure>
  </Drawing>
);
