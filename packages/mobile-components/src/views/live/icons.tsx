import { Circle, Path, Rect, Svg, Text } from 'react-native-svg';
import { type IconProps, sizeOf } from '../../components/icons/iconProps';
import { FONT } from '../../components/text/font';

const INK = '#3D5170';

interface RoundIconProps extends Pick<IconProps, 'fill' | 'style'> {
  readonly fill2?: string;
}

export const PauseIcon = ({ fill = '#FFF', fill2 = INK, style }: RoundIconProps) => (
  <Svg viewBox="0 0 57 57" style={style} {...sizeOf(style)}>
    <Circle cx={28.5} cy={28.5} r={27.5} fill={fill} stroke={INK} strokeWidth={2} />
    <Path d="M20 17h5v22h-5zM29 17h5v22h-5z" fill={fill2} />
  </Svg>
);

export const RoundPlayIcon = ({ fill = '#FFF', fill2 = INK, style }: RoundIconProps) => (
  <Svg viewBox="0 0 57 57" style={style} {...sizeOf(style)}>
    <Circle cx={28.5} cy={28.5} r={28.5} fill={fill2} />
    <Circle cx={28.5} cy={28.5} r={26.5} fill={fill} />
    <Path d="M21 18v21l17-10.5z" fill={INK} />
  </Svg>
);

export const ScreenIcon = ({ fill = '#009FE3', style }: IconProps) => (
  <Svg viewBox="0 0 500 500" style={style} {...sizeOf(style)}>
    <Rect x={30} y={60} width={440} height={290} rx={30} fill="none" stroke={fill} strokeWidth={40} />
    <Path d="M220 360h60v60h90v40H130v-40h90z" fill={fill} />
  </Svg>
);

/** A cup. */
export const RankingIcon = ({ style }: IconProps) => (
  <Svg viewBox="0 0 100 100" style={style} {...sizeOf(style)}>
    <Path
      d="M32 27H21c0 14 5 20 15 22M68 27h11c0 14-5 20-15 22"
      fill="none"
      stroke="#E9A820"
      strokeWidth={4}
      strokeLinejoin="round"
    />
    <Path d="M46 58h8v14h-8z" fill="#E9A820" />
    <Path d="M31 20h38v20a19 20 0 0 1-38 0z" fill="#FFCE3D" />
    <Path d="M39 28v12c0 4 1 7 4 10" fill="none" stroke="#FFF1B8" strokeWidth={3} strokeLinecap="round" />
    <Rect x={35} y={70} width={30} height={10} rx={3} fill="white" />
  </Svg>
);

/** A disc of the colour `fill` on a ribbon. */
export const MedalIcon = ({ rank, fill, style }: IconProps & { readonly rank: number }) => (
  <Svg viewBox="0 0 30 30" style={style} {...sizeOf(style)}>
    <Path d="M6 0h7l5 11h-6z" fill="#3D7BD9" />
    <Path d="M24 0h-7l-5 11h6z" fill="#E2504C" />
    <Circle cx={15} cy={19} r={10.5} fill={fill} />
    <Text
      x={15}
      y={23.7}
      fontFamily={FONT.fontFamily}
      fontSize={13}
      fontWeight="bold"
      textAnchor="middle"
      fill="#3A2C00"
    >
      {rank}
    </Text>
  </Svg>
);
