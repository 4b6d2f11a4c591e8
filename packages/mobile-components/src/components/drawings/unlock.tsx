import { useAnimatedStyle } from 'react-native-reanimated';
import { Path, Rect } from 'react-native-svg';
import { Drawing, Layer, Stroke } from './parts';
import { type DrawingProps, through } from './progress';

/** How long it takes at its own speed, in milliseconds. */
export const UNLOCK_DURATION = 1600;

const GOLD = '#F5B82E';
const RAYS = ['M22 44l-9-5', 'M20 62H10', 'M78 44l9-5', 'M80 62h10'];

/** A padlock that rattles and springs open. */
export function UnlockAnimation({ progress, size }: DrawingProps) {
  const rattling = useAnimatedStyle(() => ({
    transform: [
      { scale: through(progress, [0, 0.12], [0, 1]) },
      { rotate: `${through(progress, [0.18, 0.24, 0.3, 0.36, 0.42], [0, -9, 9, -6, 0])}deg` },
    ],
  }));
  const opening = useAnimatedStyle(() => ({
    opacity: through(progress, [0.08, 0.14], [0, 1]),
    transform: [{ translateY: size * through(progress, [0.45, 0.55, 0.62], [0, -0.16, -0.13]) }],
  }));
  return (
    <Drawing size={size}>
      <Layer style={opening}>
        <Path
          d="M37 66V40a13 13 0 0 1 26 0v10"
          fill="none"
          stroke="#8A97A3"
          strokeWidth={7}
          strokeLinecap="round"
        />
      </Layer>
      <Layer style={rattling}>
        <Rect x={27} y={47} width={46} height={37} rx={7} fill={GOLD} />
        <Path d="M47.5 66a5 5 0 1 1 5 0l1 9h-7z" fill="#7A5410" />
      </Layer>
      <Layer>
        {RAYS.map((d) => (
          <Stroke
            key={d}
            d={d}
            progress={progress}
            during={[0.55, 0.7]}
            length={11}
            stroke={GOLD}
            strokeWidth={3}
          />
        ))}
      </Layer>
    </Drawing>
  );
}
