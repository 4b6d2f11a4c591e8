import { View } from 'react-native';
import { OpacityTouchable, type OpacityTouchableProps } from '../buttons/OpacityTouchable';

interface RatioBoxProps extends Omit<OpacityTouchableProps, 'ref'> {
  /** Width to height. */
  readonly ratio: number;
}

/** A box as high as its width asks for. */
export function RatioBox({ ratio, onPress, style, ...props }: RatioBoxProps) {
  const box = [Number.isFinite(ratio) && { aspectRatio: ratio }, style];
  return onPress ? (
    <OpacityTouchable {...props} onPress={onPress} style={box} />
  ) : (
    <View {...props} style={box} />
  );
}
