import { useAnimatedStyle } from 'react-native-reanimated';
import { Circle, Path, Rect } from 'react-native-svg';
import { colors } from '../design/colors';
import { Drawing, Layer, Stroke } from './parts';
import { type DrawingProps, through } from './progress';

const GLASS = 'M50 24a20 20 0 0 1 13.5 34.8Q59 63 59 69H41q0-6-4.5-10.2A20 20 0 0 1 50 24z';
const RAYS = [-108, -72, -36, 0, 36, 72, 108];
const YELLOW = '#FFC933';

/** A tip is through: a bulb comes up and lights, and gets its tick. It stands on a dark ground as on a white one. */
export function TipsFinishAnimation({ progress, size }: DrawingProps) {
  const rising = useAnimatedStyle(() => ({
    opacity: through(progress, [0, 0.12], [0, 1]),
    transform: [
      { translateY: through(progress, [0, 0.22, 0.3], [0.2, -0.02, 0]) * size },
      { rotate: `${through(progress, [0, 0.22, 0.32], [-14, 4, 0])}deg` },
    ],
  }));
  const lit = useAnimatedStyle(() => ({
    opacity: through(progress, [0.33, 0.38, 0.43, 0.5], [0, 0.8, 0.2, 1]),
  }));
  const shining = useAnimatedStyle(() => ({
    opacity: through(progress, [0.45, 0.55], [0, 1]),
    transform: [{ scale: through(progress, [0.45, 0.66, 0.78], [0.6, 1.06, 1]) }],
  }));
  const stamped = useAnimatedStyle(() => ({
    opacity: through(progress, [0.64, 0.72], [0, 1]),
    transform: [{ scale: through(progress, [0.64, 0.78, 0.86], [1.35, 0.96, 1]) }],
  }));
  return (
    <Drawing size={size}>
      <Layer style={shining}>
        <Circle cx={50} cy={44} r={27} fill={YELLOW} opacity={0.18} />
        {RAYS.map((angle) => (
          <Rect
            key={angle}
            x={48.4}
            y={4}
            width={3.2}
            height={9}
            rx={1.6}
            fill={YELLOW}
            transform={`rotate(${angle} 50 44)`}
          />
        ))}
      </Layer>
      <Layer style={rising}>
        <Path d={GLASS} fill="#C4CED6" />
        <Rect x={45} y={78} width={10} height={8} rx={4} fill="#66747F" />
        <Rect x={41} y={70.5} width={18} height={5} rx={2.5} fill="#93A1AC" />
        <Rect x={42} y={76.5} width={16} height={5} rx={2.5} fill="#93A1AC" />
      </Layer>
      <Layer style={lit}>
        <Path d={GLASS} fill={YELLOW} />
        <Path
          d="M47 68V57l-4-8 7 3 7-3-4 8v11"
          fill="none"
          stroke="#E8930C"
          strokeWidth={1.8}
          strokeLinejoin="round"
        />
        <Path
          d="M36 42a14 14 0 0 1 10-11.5"
          fill="none"
          stroke="white"
          strokeWidth={2.6}
          strokeLinecap="round"
        />
      </Layer>
      <Layer style={stamped}>
        <Circle cx={69} cy={71} r={11} fill={colors.positive} stroke="white" strokeWidth={2} />
        <Stroke
          d="M64 71.5l3.5 3.5l6.5-7.5"
          length={16}
          stroke="white"
          strokeWidth={2.8}
          progress={progress}
          during={[0.8, 1]}
        />
      </Layer>
    </Drawing>
  );
}
