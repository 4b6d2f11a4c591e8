import { Circle, G, Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';

/** A dial with a 5 in its opening. */
export const ChallengeIcon = ({ fill = '#44C1C8', style }: IconProps) => (
  <Svg viewBox="0 0 119 119" style={style} {...sizeOf(style, 119)}>
    <G fill="none" stroke={fill} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M74 13.6A49 49 0 1 1 11.5 70" strokeWidth={9} />
      <Path d="M60 61l22-22" strokeWidth={7} />
      <Path d="M37 12H20l-2 16c10-5 21-1 21 9s-13 14-22 7" strokeWidth={6} />
    </G>
    <Circle cx={60} cy={61} r={7.5} fill={fill} />
    <Circle cx={58} cy={11.5} r={5} fill={fill} />
  </Svg>
);
