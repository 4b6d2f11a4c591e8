import { Circle, G, Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from '../icons/iconProps';

/** A framed sheet with a seal. */
export const CertificateIcon = ({ fill = '#000', style }: IconProps) => (
  <Svg viewBox="0 0 50 50" style={style} {...sizeOf(style, 50)}>
    <G fill="none" stroke={fill} strokeWidth={1.8} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M28 39H4a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2h42a2 2 0 0 1 2 2v30a2 2 0 0 1-2 2" />
      <Path d="M9 12h32M9 17h32M9 22h32M9 27h15M9 32h15" />
      <Circle cx={37} cy={33} r={7} />
    </G>
    <Circle cx={37} cy={33} r={3.8} fill={fill} />
    <Path d="M32.5 39l-2.5 9 4-1.5 2 3 1-9.5 1 9.5 2-3 4 1.5-2.5-9z" fill={fill} />
  </Svg>
);
