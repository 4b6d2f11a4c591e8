import Svg, { Circle, Path } from 'react-native-svg';
import { TEXT_COLOR } from '../../../components/design/colors';
import { type IconProps, sizeOf } from '../../../components/icons/iconProps';

/** A cross on a dark disc: it shows on a package of any colour, also on white. */
export const ExitIcon = ({ fill = 'white', style }: IconProps) => (
  <Svg viewBox="0 0 36 36" style={style} {...sizeOf(style)}>
    <Circle cx={18} cy={18} r={13} fill={TEXT_COLOR} />
    <Path d="M13 13l10 10M23 13l-10 10" stroke={fill} strokeWidth={2.5} strokeLinecap="round" />
  </Svg>
);
