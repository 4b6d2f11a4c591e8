import { View } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { Circle, Path, Rect } from 'react-native-svg';
import { Drawing, Layer } from '../../drawings/parts';
import { type DrawingProps, through } from '../../drawings/progress';

/** A gauge whose needle points left at 0, up at one half and right at 1. */
export function EvaluationAnimation({ progress, size }: DrawingProps) {
  const turned = useAnimatedStyle(() => ({
    transform: [{ rotate: `${through(progress, [0, 1], [0, 180])}deg` }],
  }));
  return (
    // Layers turn around their middle, and only the upper half is drawn on: it is moved into the middle.
    <View style={{ top: size / 5, pointerEvents: 'none' }}>
      <Drawing size={size}>
        <Layer>
          <Path d="M3 50a47 47 0 0 1 94 0z" fill="#E9EBEE" />
          <Path d="M14 50a36 36 0 0 1 72 0z" fill="#F4F5F7" />
        </Layer>
        <Layer style={turned}>
          <Rect x={11.6} y={48.1} width={38.4} height={3.8} rx={1.9} fill="#2d2d2d" />
        </Layer>
        <Layer>
          <Circle cx={50} cy={50} r={6.325} fill="#7C90A6" />
        </Layer>
      </Drawing>
    </View>
  );
}
