import { Path, Svg } from 'react-native-svg';
import { FAINT_COLOR } from '../design/colors';
import { type IconProps, sizeOf } from './iconProps';

/** A flat arrow downwards. */
export const ExpandIcon = ({ fill = FAINT_COLOR, style }: IconProps) => (
  <Svg viewBox="0 0 32 12" style={style} {...sizeOf(style)}>
    <Path
      d="M9 3.5 16 8.5 23 3.5"
      fill="none"
      stroke={fill}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
