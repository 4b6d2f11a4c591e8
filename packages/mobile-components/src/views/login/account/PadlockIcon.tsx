import { Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from '../../../components/icons/iconProps';

export const PadlockIcon = ({ fill = '#95D8E9', style }: IconProps) => (
  <Svg viewBox="0 0 250 250" style={style} {...sizeOf(style, 30)}>
    <Path
      fill={fill}
      fillRule="evenodd"
      d="M60 105V80a65 65 0 0 1 130 0v25h5a20 20 0 0 1 20 20v85a20 20 0 0 1-20 20H55a20 20 0 0 1-20-20v-85a20 20 0 0 1 20-20Zm25 0h80V80a40 40 0 0 0-80 0Zm31 74v21h18v-21a19 19 0 1 0-18 0Z"
    />
  </Svg>
);
