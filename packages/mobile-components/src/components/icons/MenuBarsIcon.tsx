import { Rect, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';

const BARS = [
  { y: 0, color: '#44C1C8' },
  { y: 7.537, color: '#E6686B' },
  { y: 15.075, color: '#FAAE31' },
];

/** Three bars, each in its own colour unless one is given for all. */
export const MenuBarsIcon = ({ fill, style }: IconProps) => (
  <Svg viewBox="0 0 25 19.41" style={style} {...sizeOf(style)}>
    {BARS.map(({ y, color }) => (
      <Rect key={y} y={y} width={25} height={2.5} rx={1.25} fill={fill ?? color} />
    ))}
  </Svg>
);
