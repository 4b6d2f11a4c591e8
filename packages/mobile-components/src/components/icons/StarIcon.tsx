import { Path, Svg } from 'react-native-svg';
import { INACTIVE_COLOR } from '../design/colors';
import { type IconProps, sizeOf } from './iconProps';

/** The side of the square that a star is drawn in. */
const BOX = 24;

const starAt = (place: number): string =>
  `M${(place + 0.5) * BOX} 2.6l2.9 6 6.5 .9 -4.7 4.6 1.1 6.6 -5.8 -3.1 -5.8 3.1 1.1 -6.6 -4.7 -4.6 6.5 -.9Z`;

/** Filled to their edge, so that five of them in a row can be told apart at the size of a text. */
const stars = (from: number, to: number, fill = INACTIVE_COLOR) =>
  to > from && (
    <Path
      d={Array.from({ length: to - from }, (_, n) => starAt(from + n)).join('')}
      fill={fill}
      stroke={fill}
      strokeWidth={1.8}
      strokeLinejoin="round"
    />
  );

export const StarIcon = ({ fill, style }: IconProps) => (
  <Svg viewBox={`0 0 ${BOX} ${BOX}`} style={style} {...sizeOf(style)}>
    {stars(0, 1, fill)}
  </Svg>
);

interface StarRowProps {
  readonly count: number;
  /** How many of the first ones have the full colour. */
  readonly full: number;
  /** Of one star. */
  readonly size: number;
  readonly fullColor?: string;
  readonly emptyColor?: string;
}

export function StarRow({ count, full, size, fullColor, emptyColor }: StarRowProps) {
  const firstEmpty = Math.max(0, Math.min(full, count));
  return (
    <Svg viewBox={`0 0 ${count * BOX} ${BOX}`} width={count * size} height={size}>
      {stars(0, firstEmpty, fullColor)}
      {stars(firstEmpty, count, emptyColor)}
    </Svg>
  );
}
