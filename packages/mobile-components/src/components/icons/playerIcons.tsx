import Maximize from 'lucide-react-native/icons/maximize';
import Minimize from 'lucide-react-native/icons/minimize';
import Volume2 from 'lucide-react-native/icons/volume-2';
import VolumeX from 'lucide-react-native/icons/volume-x';
import { G, Path, Rect, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';
import { lineIcon } from './lineIcon';

export const SoundIcon = lineIcon(Volume2, 2.25);
export const MutedIcon = lineIcon(VolumeX, 2.25);
export const EnterFullScreenIcon = lineIcon(Maximize, 2.75);
export const LeaveFullScreenIcon = lineIcon(Minimize, 2.75);

export const PlayIcon = ({ fill = '#000', style }: IconProps) => (
  <Svg viewBox="0 0 100 100" style={style} {...sizeOf(style)}>
    <Path d="M20 19q0-8 7-4l52 31q6 4 0 8L27 85q-7 4-7-4z" fill={fill} fillRule="evenodd" />
  </Svg>
);

export const PauseIcon = ({ fill = '#000', style }: IconProps) => (
  <Svg viewBox="0 0 100 100" style={style} {...sizeOf(style)}>
    <Rect x={10} width={28} height={100} rx={7} fill={fill} />
    <Rect x={62} width={28} height={100} rx={7} fill={fill} />
  </Svg>
);

export const StopIcon = ({ fill = '#000', style }: IconProps) => (
  <Svg viewBox="0 0 100 100" style={style} {...sizeOf(style)}>
    <Rect x={18} y={18} width={64} height={64} rx={8} fill={fill} />
  </Svg>
);

const TenSeconds = ({ fill = '#000', style, arrow }: IconProps & { readonly arrow: string }) => (
  <Svg viewBox="0 0 24 24" style={style} {...sizeOf(style)}>
    <G fill="none" stroke={fill} strokeLinecap="round" strokeLinejoin="round">
      <Path d={arrow} strokeWidth={1.8} />
      <Path d="m8 10.4 1.5-1.1v6.2m3-4.4a1.8 1.8 0 0 1 3.6 0v2.6a1.8 1.8 0 0 1-3.6 0z" strokeWidth={1.4} />
    </G>
  </Svg>
);

export const BackTenIcon = (props: IconProps) => (
  <TenSeconds {...props} arrow="M2 12.4A10 10 0 1 0 4.9 5.3L2.5 7.6m0-4.6v4.6h4.6" />
);

export const ForwardTenIcon = (props: IconProps) => (
  <TenSeconds {...props} arrow="M22 12.4a10 10 0 1 1-2.9-7.1l2.4 2.3m0-4.6v4.6h-4.6" />
);
