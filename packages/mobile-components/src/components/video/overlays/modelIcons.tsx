import type { LayoutModel } from '@meridane/core/tips/records';
import type { ReactNode } from 'react';
import { Circle, G, Path, Rect, Svg } from 'react-native-svg';
import { type IconComponent, type IconProps, sizeOf } from '../../icons/iconProps';

type Drawn = (main: string, secondary: string) => ReactNode;

/** A layout over a landscape. `fill` and `fillSecondary` stand for the design's two colours. */
const Miniature = ({
  draw,
  fill = '#4a5a66',
  fillSecondary = '#8c9aa5',
  style,
}: IconProps & { readonly draw: Drawn }) => (
  <Svg viewBox="0 0 60 60" style={style} {...sizeOf(style, 60)}>
    <Rect width={60} height={60} fill="#d3dce2" />
    <Circle cx={45} cy={21} r={5} fill="#eef2f5" />
    <Path d="M0 60V46l18-22 15 19 9-10 18 17v10z" fill="#b0bdc6" />
    {draw(fill, fillSecondary)}
  </Svg>
);

const miniature =
  (draw: Drawn): IconComponent =>
  (props) => <Miniature {...props} draw={draw} />;

/** Lines of text of these widths, centred on `x`, from `y` down. */
const lines = (x: number, y: number, widths: readonly number[], color: string) => (
  <Path
    d={widths.map((width, row) => `M${x - width / 2} ${y + 5.5 * row}h${width}`).join('')}
    stroke={color}
    strokeWidth={2.6}
    strokeLinecap="round"
  />
);

const band = (y: number): IconComponent =>
  miniature((main) => (
    <G>
      <Rect y={y} width={60} height={14} fill={main} />
      {lines(30, y + 7, [38], 'white')}
    </G>
  ));

const INSERT_LINES = [32, 26, 18];

/** Each layout in miniature, for choosing among them. */
export const OVERLAY_MODELS_ICONS: Readonly<Record<LayoutModel, IconComponent>> = {
  'simple-top': band(0),
  'simple-bottom': band(46),
  'left-with-box': miniature((main, secondary) => (
    <G>
      <Rect width={30} height={60} fill={main} />
      <Rect x={6} y={20} width={33} height={20} fill={secondary} />
      {lines(22.5, 27, [22, 14], 'white')}
    </G>
  )),
  'gradient-bottom': miniature(() => (
    <G>
      {[18, 23, 28, 32, 36, 39, 42, 45, 48, 51].map((y) => (
        <Rect key={y} y={y} width={60} height={60 - y} fill="black" opacity={y / 260} />
      ))}
      {lines(30, 48, [42, 28], 'white')}
    </G>
  )),
  'box-with-bars': miniature((main) => (
    <G>
      <Rect x={21} y={34.5} width={18} height={21} fill={main} />
      <Rect x={4} y={37} width={52} height={16} fill="white" />
      {lines(30, 45, [36], main)}
    </G>
  )),
  'surrounded-text': miniature(() => (
    <G>
      <Path d="M7 38h46v8H7zM16 48h28v8H16z" fill="white" />
      <Path
        d="M11 42h9m5 0h7m5 0h12M20 52h7m5 0h8"
        stroke="#232323"
        strokeWidth={2.6}
        strokeLinecap="round"
      />
    </G>
  )),
  'full-shadow': miniature(() => (
    <G>
      <Rect width={60} height={60} fill="black" opacity={0.65} />
      {lines(30, 24.5, INSERT_LINES, 'white')}
    </G>
  )),
  'white-transparent-box': miniature(() => (
    <G>
      <Rect
        x={5}
        y={5}
        width={50}
        height={50}
        fill="white"
        fillOpacity={0.7}
        stroke="white"
        strokeWidth={3}
      />
      {lines(30, 24.5, INSERT_LINES, 'black')}
    </G>
  )),
  'full-primary-color-box': miniature((main) => (
    <G>
      <Rect x={2} y={2} width={56} height={56} fill="white" stroke={main} strokeWidth={4} />
      {lines(30, 24.5, INSERT_LINES, main)}
    </G>
  )),
};
