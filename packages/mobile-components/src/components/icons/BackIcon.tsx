import { Path, Svg } from 'react-native-svg';
import { TEXT_COLOR } from '../design/colors';
import { type IconProps, sizeOf } from './iconProps';

/** An arrow to the left that fills its box: headers draw it small. */
export const BackIcon = ({ fill = TEXT_COLOR, style }: IconProps) => (
  <Svg viewBox="0 0 17 17" style={style} {...sizeOf(style, 17)}>
    <Path
      d="M15.5 8.5H1.8M8 1.8 1.5 8.5 8 15.2"
      fill="none"
      stroke={fill}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
