import { Circle, G, Path, Rect, Svg } from 'react-native-svg';
import { colors } from '../design/colors';
import { type IconProps, sizeOf } from '../icons/iconProps';
import { GOOD_COLOR } from './measures';

const LINE = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

export const HeartIcon = ({ fill = colors.danger, style }: IconProps) => (
  <Svg viewBox="0 0 24 24" style={style} {...sizeOf(style)}>
    <Path
      d="M12 22C5 16.8 1 13 1 8.4A5.9 5.9 0 0 1 12 5.5 5.9 5.9 0 0 1 23 8.4C23 13 19 16.8 12 22Z"
      fill={fill}
    />
  </Svg>
);

export const StackedSquaresIcon = ({ fill, style }: IconProps) => (
  <Svg viewBox="0 0 11 11" style={style} {...sizeOf(style)}>
    <Rect x={3} y={1} width={7} height={7} rx={1} fill={fill} />
    <Path d="M1.5 3.3V8.7a.8.8 0 0 0 .8.8H7.7" {...LINE} stroke={fill} strokeWidth={1} />
  </Svg>
);

export const GoodAnswerIcon = ({ style }: IconProps) => (
  <Svg viewBox="0 0 24 24" style={style} {...sizeOf(style, 25)}>
    <Path d="m3 13 6 6L21 6" {...LINE} stroke={GOOD_COLOR} strokeWidth={3.5} />
  </Svg>
);

/** A speech bubble: the learner's own word, neither right nor wrong. */
export const NeutralAnswerIcon = ({ fill, style }: IconProps) => (
  <Svg viewBox="0 0 24 24" style={style} {...sizeOf(style, 25)}>
    <Path d="M5 2h14a4 4 0 0 1 4 4v8a4 4 0 0 1-4 4h-7l-6 5v-5H5a4 4 0 0 1-4-4V6a4 4 0 0 1 4-4Z" fill={fill} />
    {[7, 12, 17].map((cx) => (
      <Circle key={cx} cx={cx} cy={10} r={1.5} fill="white" />
    ))}
  </Svg>
);

/** A thumb, up for true and down for false. */
export const TruthIcon = ({ isTrue, fill, style }: IconProps & { readonly isTrue: boolean }) => (
  <Svg viewBox="0 0 24 24" style={style} {...sizeOf(style)}>
    <G fill={fill} transform={isTrue ? undefined : 'rotate(180 12 12)'}>
      <Rect x={1} y={10} width={4.5} height={12} rx={1.2} />
      <Path d="M7 10.5 11.5 2c2.2-.3 3.5 1.2 3 3.5L13.8 9H20a2.5 2.5 0 0 1 2.4 3.1l-2 7.7A3 3 0 0 1 17.5 22H9a2 2 0 0 1-2-2Z" />
    </G>
  </Svg>
);

/** A check box, or a radio button, that can be seen on any picture. */
export const ChoiceMarkIcon = ({
  isRound,
  isSelected,
  fill,
  style,
}: IconProps & { readonly isRound: boolean; readonly isSelected: boolean }) => (
  <Svg viewBox="0 0 20 20" style={style} {...sizeOf(style)}>
    <Rect
      x={1}
      y={1}
      width={18}
      height={18}
      rx={isRound ? 9 : 3}
      fill="white"
      stroke={isSelected ? 'white' : '#9B9B9B'}
      strokeWidth={2}
    />
    {isSelected && isRound && <Circle cx={10} cy={10} r={5.5} fill={fill} />}
    {isSelected && !isRound && <Path d="m5 10.5 3.5 3.5L15 6.5" {...LINE} stroke={fill} strokeWidth={2.5} />}
  </Svg>
);

/** A pin for a map, with a check mark or, for a miss, a cross. */
export const PinIcon = ({ isMiss = false, style }: IconProps & { readonly isMiss?: boolean }) => (
  <Svg viewBox="0 0 28 35" style={style} {...sizeOf(style)}>
    <Path
      d="M14 34C6 25.5 1 20 1 14a13 13 0 0 1 26 0c0 6-5 11.5-13 20Z"
      fill={isMiss ? '#a30d17' : '#2f7d0f'}
      stroke="white"
      strokeWidth={1.5}
    />
    <Path
      d={isMiss ? 'm9.5 9.5 9 9m0-9-9 9' : 'm8 14.5 4.2 4.2L20 10'}
      {...LINE}
      stroke="white"
      strokeWidth={2.8}
    />
  </Svg>
);
