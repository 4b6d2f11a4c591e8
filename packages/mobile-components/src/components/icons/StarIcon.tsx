import { Path, Svg } from 'react-native-svg';
import { INACTIVE_COLOR } from '../design/colors';
import { type IconProps, sizeOf } from './iconProps';

/** Filled to its edge, so that five of them in a row can be told apart at the size of a text. */
export const StarIcon = ({ fill = INACTIVE_COLOR, style }: IconProps) => (
  <Svg viewBox="0 0 24 24" style={style} {...sizeOf(style)}>
    <Path
      d="M12 2.6 14.9 8.6 21.4 9.5 16.7 14.1 17.8 20.7 12 17.6 6.2 20.7 7.3 14.1 2.6 9.5 9.1 8.6Z"
      fill={fill}
      stroke={fill}
      strokeWidth={1.8}
      strokeLinejoin="round"
    />
  </Svg>
);
