import { Circle, Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';

interface UserSilhouetteIconProps extends Pick<IconProps, 'fill' | 'style'> {
  /** Face and shoulders; `fill` is the disc. */
  readonly fill2?: string;
  /** The hair. */
  readonly fill3?: string;
}

export const UserSilhouetteIcon = ({
  fill = '#315B6D',
  fill2 = '#D6EBE7',
  fill3 = '#E3C500',
  style,
}: UserSilhouetteIconProps) => (
  <Svg viewBox="0 0 250 250" style={style} {...sizeOf(style)}>
    <Circle cx={125} cy={125} r={125} fill={fill} />
    <Path d="M44 220c6-38 38-56 81-56s75 18 81 56a125 125 0 0 1-162 0Z" fill={fill2} />
    <Circle cx={125} cy={104} r={48} fill={fill2} />
    <Path d="M74 102a51 54 0 0 1 102 0c-22 0-42-8-54-22-10 14-28 22-48 22Z" fill={fill3} />
  </Svg>
);
