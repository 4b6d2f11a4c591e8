import { Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';

/** A thumb up, with its cuff in the second colour. */
export const LikeIcon = ({ fill = '#5285b8', fillSecondary = '#2f5f8f', style }: IconProps) => (
  <Svg viewBox="0 0 24 24" style={style} {...sizeOf(style)}>
    <Path
      d="M8.4 10.4 12 3.1C13.7 3.1 14.8 4.3 14.8 5.9V9.1H19.6A1.9 1.9 0 0 1 21.4 11.5L19.5 18.9A1.9 1.9 0 0 1 17.7 20.3H8.4Z"
      fill={fill}
      stroke={fill}
      strokeWidth={1.2}
      strokeLinejoin="round"
    />
    <Path
      d="M3.2 10.4H5.6V20.3H3.2Z"
      fill={fillSecondary}
      stroke={fillSecondary}
      strokeWidth={1.2}
      strokeLinejoin="round"
    />
  </Svg>
);

/** A light bulb, with its socket in the second colour. */
export const UsefulIcon = ({ fill = '#7cab5a', fillSecondary = '#4f7a30', style }: IconProps) => (
  <Svg viewBox="0 0 24 24" style={style} {...sizeOf(style)}>
    <Path
      d="M12 1.8A7.2 7.2 0 0 0 7.7 14.8C8.5 15.4 9 16.1 9 17H15C15 16.1 15.5 15.4 16.3 14.8A7.2 7.2 0 0 0 12 1.8Z"
      fill={fill}
    />
    <Path
      d="M9.6 19.2H14.4M10.6 21.8H13.4"
      fill="none"
      stroke={fillSecondary}
      strokeWidth={1.9}
      strokeLinecap="round"
    />
  </Svg>
);
