import MessagesSquare from 'lucide-react-native/icons/messages-square';
import { G, Path, Rect, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from '../../components/icons/iconProps';
import { lineIcon } from '../../components/icons/lineIcon';

export const RepliesIcon = lineIcon(MessagesSquare);

export const ThumbUpIcon = ({ fill = '#009FE3', style }: IconProps) => (
  <Svg viewBox="0 0 250 250" style={style} {...sizeOf(style)}>
    <Rect x={4} y={104} width={52} height={134} rx={10} fill={fill} />
    <Path
      d="M72 108l52-92c6-10 40-6 38 30l-8 44h64c20 0 32 18 27 36l-23 90c-4 13-14 22-28 22H72Z"
      fill={fill}
    />
  </Svg>
);

export const SendArrowIcon = ({ fill = '#fff', style }: IconProps) => (
  <Svg viewBox="0 0 250 250" style={style} {...sizeOf(style)}>
    <G stroke={fill} strokeWidth={14} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M84 44l154 81-154 81 30-81Z" fill={fill} />
      <Path d="M26 88h38M10 125h66M26 162h38" />
    </G>
  </Svg>
);

export const PenSquareIcon = ({ fill = 'white', style }: IconProps) => (
  <Svg viewBox="0 0 250 250" style={style} {...sizeOf(style)}>
    <Path
      d="M120 40H44a28 28 0 0 0-28 28v138a28 28 0 0 0 28 28h138a28 28 0 0 0 28-28v-76"
      fill="none"
      stroke={fill}
      strokeWidth={20}
      strokeLinecap="round"
    />
    <Path d="M78 172l12-54L194 14a20 20 0 0 1 28 0l14 14a20 20 0 0 1 0 28L132 160Z" fill={fill} />
  </Svg>
);
