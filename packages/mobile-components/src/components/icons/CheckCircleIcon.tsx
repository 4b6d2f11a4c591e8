import { Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';

/** A check mark cut out of a disc. */
export const CheckCircleIcon = ({ fill = '#FFFFFF', style }: IconProps) => (
  <Svg viewBox="0 0 250 250" style={style} {...sizeOf(style)}>
    <Path
      d="M125 0a125 125 0 1 0 0 250 125 125 0 0 0 0-250ZM170 78a14 14 0 0 1 20 20l-73 73a14 14 0 0 1-20 0l-37-37a14 14 0 0 1 20-20l27 27Z"
      fill={fill}
      fillRule="evenodd"
    />
  </Svg>
);
