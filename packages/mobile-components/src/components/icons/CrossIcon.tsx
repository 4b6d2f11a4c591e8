import { Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';

/** The bold X of what has failed. */
export const CrossIcon = ({
  fill = '#009FE3',
  thickness,
  style,
}: IconProps & { readonly thickness?: number }) => (
  <Svg viewBox="0 0 100 100" style={style} {...sizeOf(style)}>
    <Path
      d="M28 19 50 41 72 19 81 28 59 50 81 72 72 81 50 59 28 81 19 72 41 50 19 28Z"
      fill={fill}
      stroke={fill}
      strokeWidth={thickness}
      strokeLinejoin="round"
    />
  </Svg>
);
