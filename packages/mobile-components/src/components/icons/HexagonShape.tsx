import { Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';

/** Stands on one of its rounded corners. */
export const HexagonShape = ({ fill = '#DCDCDC', style }: IconProps) => (
  <Svg viewBox="0 0 125 125" style={style} {...sizeOf(style, 125)}>
    <Path
      d="M62.5 10 108.5 36.3V88.7L62.5 115 16.5 88.7V36.3z"
      fill={fill}
      stroke={fill}
      strokeWidth={20}
      strokeLinejoin="round"
    />
  </Svg>
);
