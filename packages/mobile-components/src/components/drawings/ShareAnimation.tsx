/*
 * Plays two scenes from one progress value: the plane's flight up to 0.5, then a ring and a tick
 * drawn as strokes. The ring starts at 0.48, while the plane is still fading, so the scenes
 * overlap a little.
 */
import { useAnimatedStyle } from 'react-native-reanimated';
import { Path } from 'react-native-svg';
import { useDesign } from '../design/useDesign';
import { Drawing, Layer, Stroke } from './parts';
import { type DrawingProps, through } from './progress';

/** A paper plane takes a run-up and flies off; a tick tells that it is on its way. */
export function ShareAnimation({ progress, size }: DrawingProps) {
  const { mainColor } = useDesign();
  const flight = useAnimatedStyle(() => {
    // One distance serves both axes, with y negated, so the path is a diagonal up to the right. At
    // size 200 the plane backs off by 28 and ends 180 away.
    const way = size * through(progress, [0.15, 0.3, 0.38, 0.5], [0, -0.14, 0.1, 0.9]);
    return {
      opacity: through(progress, [0, 0.08, 0.42, 0.5], [0, 1, 1, 0]),
      transform: [
        { translateX: way },
        { translateY: -way },
        { scale: through(progress, [0, 0.1, 0.14, 0.3, 0.5], [0.3, 1.08, 1, 1, 0.3]) },
      ],
    };
  });
  // Shared by both strokes. The ring's 266 is just over its circumference, 2π × 42 ≈ 264.
  const pen = { progress, stroke: mainColor };
  return (
    <Drawing size={size}>
      <Layer style={flight}>
        <Path d="M86 14 12 44l26 12z" fill={mainColor} />
        <Path d="M86 14 44 62l12 26z" fill={mainColor} />
        <Path d="M86 14 38 56l-2 8 8-2z" fill={mainColor} opacity={0.5} />
      </Layer>
      <Layer>
        <Stroke
          {...pen}
          d="M50 8a42 42 0 0 1 0 84 42 42 0 0 1 0-84"
          during={[0.48, 0.66]}
          length={266}
          strokeWidth={5}
        />
        <Stroke {...pen} d="m31 52 13 13 26-28" during={[0.66, 0.76]} length={58} strokeWidth={7} />
      </Layer>
    </Drawing>
  );
}
