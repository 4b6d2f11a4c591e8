import { Circle, Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';

/** A disc with a white speech bubble. */
export const CommentBubbleIcon = ({ fill = '#fff', style }: IconProps) => (
  <Svg viewBox="0 0 250 250" style={style} {...sizeOf(style)}>
    <Circle cx={125} cy={125} r={125} fill={fill} />
    <Path
      d="M82 68h86a26 26 0 0 1 26 26v50a26 26 0 0 1-26 26h-46l-36 28v-28h-4a26 26 0 0 1-26-26V94a26 26 0 0 1 26-26Z"
      fill="white"
    />
    {[92, 125, 158].map((x) => (
      <Circle key={x} cx={x} cy={119} r={10} fill={fill} />
    ))}
  </Svg>
);
