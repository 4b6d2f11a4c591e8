import type { LucideIcon } from 'lucide-react-native';
import { TEXT_COLOR } from '../design/colors';
import type { IconComponent, IconProps } from './iconProps';
import { sizeOf } from './iconProps';

/** One of the library's line drawings as an icon of ours; the second colour fills what the lines enclose. */
export function lineIcon(Drawing: LucideIcon, strokeWidth = 2): IconComponent {
  const LineIcon = ({ fill = TEXT_COLOR, fillSecondary = 'none', style }: IconProps) => (
    <Drawing color={fill} fill={fillSecondary} strokeWidth={strokeWidth} style={style} {...sizeOf(style)} />
  );
  LineIcon.displayName = `${Drawing.displayName}Icon`;
  return LineIcon;
}
