import { Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';

/** A price tag with its hole. */
export const TagIcon = ({ fill = '#FFFFFF', style }: IconProps) => (
  <Svg viewBox="0 0 250 250" style={style} {...sizeOf(style)}>
    <Path
      d="M131 27H213A10 10 0 0 1 223 37V119A20 20 0 0 1 217 133L133 217A20 20 0 0 1 105 217L33 145A20 20 0 0 1 33 117L117 33A20 20 0 0 1 131 27Z"
      fill="none"
      stroke={fill}
      strokeWidth={18}
      strokeLinejoin="round"
    />
    <Path d="M179 56A15 15 0 1 1 179 86A15 15 0 1 1 179 56Z" fill={fill} />
  </Svg>
);
