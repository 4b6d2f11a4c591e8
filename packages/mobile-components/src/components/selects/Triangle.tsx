import { type StyleProp, View, type ViewStyle } from 'react-native';

/** The borders that draw a triangle: half, whole or none of its width and height. The coloured one comes last. */
const BORDERS = {
  up: (w: number, h: number) => [0, w / 2, h, w / 2, 'borderBottomColor'],
  down: (w: number, h: number) => [h, w / 2, 0, w / 2, 'borderTopColor'],
  right: (w: number, h: number) => [h / 2, 0, h / 2, w, 'borderLeftColor'],
  left: (w: number, h: number) => [h / 2, w, h / 2, 0, 'borderRightColor'],
  'up-left': (w: number, h: number) => [h, w, 0, 0, 'borderTopColor'],
  'up-right': (w: number, h: number) => [0, w, h, 0, 'borderRightColor'],
  'down-left': (w: number, h: number) => [h, 0, 0, w, 'borderLeftColor'],
  'down-right': (w: number, h: number) => [0, 0, h, w, 'borderBottomColor'],
} as const satisfies Readonly<
  Record<string, (w: number, h: number) => readonly [number, number, number, number, keyof ViewStyle]>
>;

export type TriangleDirection = keyof typeof BORDERS;

interface TriangleProps {
  readonly direction?: TriangleDirection;
  readonly width?: number;
  readonly height?: number;
  readonly color?: string;
  readonly style?: StyleProp<ViewStyle>;
}

export function Triangle({ direction = 'up', width = 0, height = 0, color = 'white', style }: TriangleProps) {
  const [top, right, bottom, left, side] = BORDERS[direction](width, height);
  return (
    <View
      style={[
        {
          width: 0,
          height: 0,
          backgroundColor: 'transparent',
          borderStyle: 'solid',
          borderTopWidth: top,
          borderRightWidth: right,
          borderBottomWidth: bottom,
          borderLeftWidth: left,
          borderTopColor: 'transparent',
          borderRightColor: 'transparent',
          borderBottomColor: 'transparent',
          borderLeftColor: 'transparent',
        },
        { [side]: color },
        style,
      ]}
    />
  );
}
