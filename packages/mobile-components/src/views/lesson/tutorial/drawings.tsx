/*
 * Draws three small pictures in SVG, using a fixed grey and a `fill` that falls back to FILL when
 * the caller gives none. The first two share one view box and take their outlines from `pen`; the
 * reward has its own view box and mixes solid shapes with white outlines. In all three `style`
 * goes to the `Svg` and through `sizeOf`, whose result is spread last.
 */
import { G, Path, Polygon, Rect, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from '../../../components/icons/iconProps';

const FILL = '#44C1C8';
const GREY = '#C6C6C6';
const PAGE = '0 0 40.34 28.12';
/**
 * `as const` keeps the 'round' values as literal types, which the shapes' props ask for. A
 * `strokeWidth` written after the spread wins over 1.6.
 */
const pen = (stroke: string) =>
  ({ stroke, fill: 'none', strokeWidth: 1.6, strokeLinecap: 'round', strokeLinejoin: 'round' }) as const;

export const TutorialContentIcon = ({ fill = FILL, style }: IconProps) => (
  <Svg viewBox={PAGE} style={style} {...sizeOf(style)}>
    <Path {...pen(GREY)} d="M1.5 10 5.5 1l4 9M3 7h5" />
    <Path {...pen(fill)} d="M14 1.5h25M14 5.7h25M14 10h25M1.5 14.2H39M1.5 18.4H39M1.5 22.6H39M1.5 26.8H39" />
  </Svg>
);

export const TutorialQuizIcon = ({ fill = FILL, style }: IconProps) => (
  <Svg viewBox={PAGE} style={style} {...sizeOf(style)}>
    <Path {...pen(GREY)} d="M1.5 1.5h10v10h-10zM16 2h23M16 6.5h23M16 11h23" />
    <Path {...pen(fill)} d="M1.5 16.5h10v10h-10zM4 21.5l2 2.2 3.2-4.4M16 17h23M16 21.5h23M16 26h23" />
  </Svg>
);

/**
 * Ten points centred on 0,0, so a translate puts the star's middle at the given place.
 */
const STAR = '0,-1.6 .45,-.55 1.5,-.5 .7,.25 .95,1.3 0,.75 -.95,1.3 -.7,.25 -1.5,-.5 -.45,-.55';

/**
 * Later shapes cover earlier ones, so the band must follow the hexagon. The stars hang in an arc:
 * place 0 is at (20.6, 37), place -2 at (12.6, 34.4).
 */
export const TutorialRewardIcon = ({ fill = FILL, style }: IconProps) => (
  <Svg viewBox="0 0 41.28 47.41" style={style} {...sizeOf(style)}>
    <Path d="M10 0h8l2.6 6 2.6-6h8l-6 14h-9z" fill={GREY} />
    <Path d="m20.6 9 16.5 9.5v19L20.6 47 4.1 37.5v-19z" fill={fill} />
    <Path {...pen('white')} strokeWidth={0.9} d="m20.6 12 14 8v16l-14 8-14-8V20z" />
    <Rect x={0.4} y={21} width={40.4} height={10} rx={1.5} fill={fill} stroke="white" strokeWidth={0.8} />
    <G {...pen('white')} strokeWidth={1.2}>
      <Path d="M12 26h4.4M14.2 23.8v4.4M19.5 24.3l1.5-1v5.4" />
      <Rect x={24} y={23.3} width={3.8} height={5.4} rx={1.9} />
    </G>
    {[-2, -1, 0, 1, 2].map((place) => (
      <Polygon
        key={place}
        points={STAR}
        fill="white"
        transform={`translate(${20.6 + place * 4} ${37 - Math.abs(place) * 1.3})`}
      />
    ))}
  </Svg>
);
