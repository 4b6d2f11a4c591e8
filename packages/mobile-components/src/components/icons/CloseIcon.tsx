import { Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';

export const CloseIcon = ({ fill = '#009FE3', style }: IconProps) => (
  <Svg viewBox="0 0 14 14" style={style} {...sizeOf(style, 14)}>
    <Path d="M1.5 1.5 12.5 12.5M12.5 1.5 1.5 12.5" stroke={fill} strokeWidth={1.8} strokeLinecap="round" />
  </Svg>
);
