/** Where the views of a played phone lie: laid out by Yoga, as React Native does, and anew only where something has changed. */
import Yoga, { type Config, Direction, Display, Errata, MeasureMode, type Node } from 'yoga-layout';
import { type Props, propsOf, type View } from '../view';
import { WINDOW } from '../window';
import { applyOwnStyle } from './ownStyle';
import { applyStyle, isLayoutProp } from './style';
import { linesOf, type Run, runsOf, type Size } from './text';

export interface Place extends Size {
  readonly x: number;
  readonly y: number;
}

export interface Placed {
  view: View;
  readonly node: Node;
  readonly parent?: Placed;
  children: readonly Placed[];
  /** Of a text or a field. */
  runs?: readonly Run[];
  /** In the parent. */
  place: Place;
  /** It lies in something that is not displayed. */
  isHidden: boolean;
}

function configOf(errata: Errata): Config {
  const config = Yoga.Config.create();
  config.setPointScaleFactor(WINDOW.scale);
  config.setErrata(errata);
  return config;
}
const PHONE = configOf(Errata.All);
const BROWSER = configOf(Errata.None);

export const isField = ({ kind }: View): boolean => /TextInput/.test(kind);
const isText = ({ kind }: View) => /^RCT(Selectable)?Text$/.test(kind);
/** A drawing's parts and a text's letters have no places of their own. */
const partsOf = (view: View) =>
  isField(view) || isText(view) || /^RNSVG/.test(view.kind) ? [] : view.children;

function typedInto(view: View): readonly Run[] {
  const { text, placeholder, placeholderTextColor, ...style } = propsOf(view);
  return text
    ? [{ text: String(text), style }]
    : [{ text: String(placeholder ?? ''), style: { ...style, color: placeholderTextColor ?? 'grey' } }];
}

function measure(
  { runs = [], view }: Placed,
  width: number,
  widthMode: MeasureMode,
  height: number,
  heightMode: MeasureMode,
): Size {
  const { multiline, numberOfLines } = propsOf(view);
  const room = widthMode === MeasureMode.Undefined ? Infinity : width;
  const most = heightMode === MeasureMode.Undefined ? Infinity : height;
  const isOneLine = isField(view) && !multiline;
  const text = linesOf(runs, isOneLine ? Infinity : room, isOneLine ? 1 : Number(numberOfLines ?? 0));
  return {
    width: widthMode === MeasureMode.Exactly ? width : Math.min(text.width, room),
    height: heightMode === MeasureMode.Exactly ? height : Math.min(text.height, most),
  };
}

function readText(placed: Placed): void {
  const { view, node, runs } = placed;
  if (!isField(view) && !isText(view)) return;
  placed.runs = isField(view) ? typedInto(view) : runsOf(view);
  if (runs) node.markDirty();
  else node.setMeasureFunc((...room) => measure(placed, ...room));
}

const scratch = Yoga.Node.create(PHONE);

function restyle({ node, view }: Placed): void {
  const props = propsOf(view);
  scratch.reset();
  applyStyle(scratch, props);
  applyOwnStyle(scratch, view, props);
  node.copyStyle(scratch);
}

const NOWHERE: Place = { x: 0, y: 0, width: 0, height: 0 };
const placedByTag = new Map<number, Placed>();

function create(view: View, parent?: Placed): Placed {
  const node = Yoga.Node.create(PHONE);
  const nothing = { ...view, props: {}, children: [] };
  const placed = { view: nothing, node, parent, children: [], place: NOWHERE, isHidden: false };
  placedByTag.set(view.tag, placed);
  return placed;
}

function forget({ view, children }: Placed): void {
  placedByTag.delete(view.tag);
  children.forEach(forget);
}

function setChildren(placed: Placed, children: readonly Placed[]): void {
  const { node, children: before } = placed;
  if (children.length === before.length && children.every((child, i) => child === before[i])) return;
  for (const child of before) {
    node.removeChild(child.node);
    if (children.includes(child)) continue;
    forget(child);
    child.node.freeRecursive();
  }
  for (const [i, child] of children.entries()) node.insertChild(child.node, i);
  placed.children = children;
}

/** An unchanged view is the same object, and so is all that lies in it. */
function update(placed: Placed, view: View): void {
  const before = placed.view;
  if (before === view) return;
  placed.view = view;
  const isOther = before.props !== view.props;
  if (isOther) restyle(placed);
  if (isOther || before.children !== view.children) readText(placed);
  const parts = partsOf(view);
  const children = parts.map((part) => placedByTag.get(part.tag) ?? create(part, placed));
  setChildren(placed, children);
  for (const [i, part] of parts.entries()) update(children[i], part);
}

function placeIn(node: Node): Place {
  const { left, top, width, height } = node.getComputedLayout();
  return { x: left, y: top, width, height };
}

function* readPlaces({ node, children, isHidden }: Placed): Generator<Placed> {
  for (const child of children) {
    if (!child.node.hasNewLayout()) continue;
    child.node.markLayoutSeen();
    child.place = placeIn(child.node);
    child.isHidden = isHidden || node.getDisplay() === Display.None;
    yield child;
    yield* readPlaces(child);
  }
}

const rootView = { tag: 0, kind: 'Root', props: WINDOW, children: [], owner: undefined };
const root = create(rootView);

/** Gives what has been laid out anew. */
export function layOut(views: readonly View[]): readonly Placed[] {
  update(root, { ...rootView, children: [...views] });
  root.node.calculateLayout(WINDOW.width, WINDOW.height, Direction.LTR);
  return [...readPlaces(root)];
}

/** Takes over what an animation has set, and tells whether views may lie elsewhere for it. */
export function followAnimation({ tag }: View, changes: Props): boolean {
  const placed = placedByTag.get(tag);
  if (!placed || !Object.keys(changes).some(isLayoutProp)) return false;
  restyle(placed);
  return true;
}

export const screen = (): readonly Placed[] => root.children;

/** In the parent, and in the window. */
export function placeOf(view: View): Place & { readonly pageX: number; readonly pageY: number } {
  const placed = placedByTag.get(view.tag);
  const place = placed?.place ?? NOWHERE;
  let [pageX, pageY] = [place.x, place.y];
  for (let around = placed?.parent; around; around = around.parent) {
    pageX += around.place.x;
    pageY += around.place.y;
  }
  return { ...place, pageX, pageY };
}

function copyForBrowser(placed: Placed): Node {
  const node = Yoga.Node.create(BROWSER);
  node.copyStyle(placed.node);
  if (placed.runs) node.setMeasureFunc((...room) => measure(placed, ...room));
  for (const [i, child] of placed.children.entries()) node.insertChild(copyForBrowser(child), i);
  return node;
}

const isNear = (one: Place, other: Place) =>
  (['x', 'y', 'width', 'height'] as const).every((side) => Math.abs(one[side] - other[side]) <= 1);

function* differences({ children }: Placed, node: Node): Generator<readonly [Placed, Place]> {
  for (const [i, child] of children.entries()) {
    const place = placeIn(node.getChild(i));
    if (isNear(place, child.place)) yield* differences(child, node.getChild(i));
    else yield [child, place];
  }
}

/** Phones keep old faults of Yoga, for the apps that count on them. Gives the views that lie elsewhere without, and where. */
export function elsewhereInBrowser(): readonly (readonly [Placed, Place])[] {
  const copy = copyForBrowser(root);
  copy.calculateLayout(WINDOW.width, WINDOW.height, Direction.LTR);
  const found = [...differences(root, copy)];
  copy.freeRecursive();
  return found;
}
