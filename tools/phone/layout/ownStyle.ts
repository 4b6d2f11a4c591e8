/** What native views add to the style that the app gives them. */
import { Edge, type Node } from 'yoga-layout';
import type { Props, View } from '../view';
import { SAFE_AREA } from '../window';
import type { Size } from './text';

const SIZES: ReadonlyMap<string, Partial<Size>> = new Map([
  ['AndroidSwitch', { width: 47, height: 27 }],
  ['RCTSwitch', { width: 51, height: 31 }],
  ['RNDateTimePicker', { height: 216 }],
]);

/** Where the style names none. */
const FIELD_PADDING = [
  [Edge.Top, 10, ['padding', 'paddingVertical', 'paddingTop']],
  [Edge.Bottom, 11, ['padding', 'paddingVertical', 'paddingBottom']],
  [Edge.Start, 4, ['padding', 'paddingHorizontal', 'paddingLeft', 'paddingStart']],
  [Edge.End, 4, ['padding', 'paddingHorizontal', 'paddingRight', 'paddingEnd']],
] as const;

const INSETS = [
  [Edge.Top, 'top'],
  [Edge.Bottom, 'bottom'],
] as const;

/** Call it after the app's own style. */
export function applyOwnStyle(node: Node, { kind }: View, props: Props): void {
  const { width, height } = SIZES.get(kind) ?? {};
  if (width !== undefined) node.setWidth(width);
  if (height !== undefined) node.setHeight(height);
  if (kind === 'AndroidTextInput') {
    for (const [edge, padding, names] of FIELD_PADDING)
      if (names.every((name) => props[name] == null)) node.setPadding(edge, padding);
  }
  if (kind === 'RNCSafeAreaView') {
    for (const [edge, name] of INSETS) {
      const given = node.getPadding(edge).value || 0;
      const isOff = Reflect.get(Object(props.edges), name) === 'off';
      node.setPadding(edge, given + (isOff ? 0 : SAFE_AREA.insets[name]));
    }
  }
}
