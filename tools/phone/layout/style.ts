/** Hands the style of a view to Yoga, which lays views out on phones. */
import {
  Align,
  Display,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout';
import type { Props } from '../view';

type Percentage = `${number}%`;

const isPercentage = (value: unknown): value is Percentage =>
  typeof value === 'string' && /^-?[\d.]+%$/.test(value);
/** Native views have properties of their own by the same names, such as a safe area's `top: 'off'`. */
const lengthOf = (value: unknown): number | Percentage | undefined =>
  typeof value === 'number' || isPercentage(value) ? value : undefined;
const lengthOrAuto = (value: unknown) => (value === 'auto' ? value : lengthOf(value));
const numberOf = (value: unknown) => (typeof value === 'number' ? value : undefined);

/** "space-between" is `SpaceBetween` in Yoga's tables. */
function choiceOf<T extends number>(
  table: Readonly<Record<string, string | T>>,
  name: unknown,
): T | undefined {
  const key = String(name).replace(/(?:^|-)(\w)/g, (_, letter: string) => letter.toUpperCase());
  const value = table[key];
  return typeof value === 'number' ? value : undefined;
}

const choice =
  <T extends number>(table: Readonly<Record<string, string | T>>, set: (node: Node, value: T) => void) =>
  (node: Node, name: unknown) => {
    const value = choiceOf(table, name);
    if (value !== undefined) set(node, value);
  };

const EDGES = {
  Left: Edge.Left,
  Top: Edge.Top,
  Right: Edge.Right,
  Bottom: Edge.Bottom,
  Start: Edge.Start,
  End: Edge.End,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
  Inline: Edge.Horizontal,
  Block: Edge.Vertical,
  '': Edge.All,
};

type Setter = (node: Node, value: unknown) => void;

const ofEdges: readonly (readonly [string, Setter])[] = Object.entries(EDGES).flatMap(([name, edge]) => [
  [name ? name.toLowerCase() : 'inset', (node, value) => node.setPosition(edge, lengthOf(value))],
  [`margin${name}`, (node, value) => node.setMargin(edge, lengthOrAuto(value))],
  [`padding${name}`, (node, value) => node.setPadding(edge, lengthOf(value))],
  [`border${name}Width`, (node, value) => node.setBorder(edge, numberOf(value))],
]);

const SETTERS: ReadonlyMap<string, Setter> = new Map<string, Setter>([
  ['flexDirection', choice(FlexDirection, (node, value) => node.setFlexDirection(value))],
  ['justifyContent', choice(Justify, (node, value) => node.setJustifyContent(value))],
  ['alignItems', choice(Align, (node, value) => node.setAlignItems(value))],
  ['alignSelf', choice(Align, (node, value) => node.setAlignSelf(value))],
  ['alignContent', choice(Align, (node, value) => node.setAlignContent(value))],
  ['flexWrap', (node, value) => node.setFlexWrap(value === 'wrap' ? Wrap.Wrap : Wrap.NoWrap)],
  ['position', choice(PositionType, (node, value) => node.setPositionType(value))],
  ['overflow', choice(Overflow, (node, value) => node.setOverflow(value))],
  ['display', choice(Display, (node, value) => node.setDisplay(value))],
  ['flex', (node, value) => node.setFlex(numberOf(value))],
  ['flexGrow', (node, value) => node.setFlexGrow(numberOf(value))],
  ['flexShrink', (node, value) => node.setFlexShrink(numberOf(value))],
  ['flexBasis', (node, value) => node.setFlexBasis(lengthOrAuto(value))],
  ['width', (node, value) => node.setWidth(lengthOrAuto(value))],
  ['height', (node, value) => node.setHeight(lengthOrAuto(value))],
  ['minWidth', (node, value) => node.setMinWidth(lengthOf(value))],
  ['minHeight', (node, value) => node.setMinHeight(lengthOf(value))],
  ['maxWidth', (node, value) => node.setMaxWidth(lengthOf(value))],
  ['maxHeight', (node, value) => node.setMaxHeight(lengthOf(value))],
  ['aspectRatio', (node, value) => node.setAspectRatio(numberOf(value))],
  ['gap', (node, value) => node.setGap(Gutter.All, lengthOf(value))],
  ['rowGap', (node, value) => node.setGap(Gutter.Row, lengthOf(value))],
  ['columnGap', (node, value) => node.setGap(Gutter.Column, lengthOf(value))],
  ...ofEdges,
]);

export const isLayoutProp = (name: string): boolean => SETTERS.has(name);

export function applyStyle(node: Node, props: Props): void {
  for (const [name, value] of Object.entries(props)) {
    if (value != null) SETTERS.get(name)?.(node, value);
  }
}
