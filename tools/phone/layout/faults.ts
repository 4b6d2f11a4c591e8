/** What does not fit on a played phone's screen, though a browser may show it well. */
import { Edge } from 'yoga-layout';
import { isOfInterface } from '../texts';
import { type Props, propsOf } from '../view';
import { elsewhereInBrowser, isField, type Placed } from './places';
import { linesOf } from './text';

const textOf = ({ runs = [] }: Placed) => runs.map(({ text }) => text).join('');

function nameOf(placed: Placed): string {
  const { accessibilityLabel, testID } = placed.view.props;
  const own = textOf(placed).slice(0, 50) || accessibilityLabel || testID;
  return String(own || placed.children.map(nameOf).find(Boolean) || placed.view.kind);
}
const quoted = (placed: Placed) => `"${nameOf(placed)}"`;

const isRow = ({ flexDirection }: Props) => String(flexDirection).startsWith('row');
const isInFlow = ({ view }: Placed) => {
  const { position, display } = propsOf(view);
  return position !== 'absolute' && display !== 'none';
};
const isMovedAside = ({ view }: Placed) => {
  const { top, left, transform } = propsOf(view);
  return [top, left, transform].some((move) => move != null);
};
const inner = ({ node }: Placed, ...edges: readonly Edge[]) =>
  edges.reduce((sum, edge) => sum + node.getComputedPadding(edge) + node.getComputedBorder(edge), 0);

/** An article's preview ends in a fade. */
const PREVIEW = 200;
/** Places end at whole pixels, and letters have some air around them. */
const SLACK = 1;
const AIR = 2;

function* cutTexts(placed: Placed): Generator<string> {
  const { view, runs = [], place } = placed;
  const { numberOfLines, multiline, adjustsFontSizeToFit } = propsOf(view);
  const text = textOf(placed).trim();
  if (!text || text.length > PREVIEW || place.width * place.height === 0) return;
  const most = isField(view) && !multiline ? 1 : Number(numberOfLines ?? 0);
  const lines = linesOf(runs, place.width - inner(placed, Edge.Left, Edge.Right), most);
  const missing = lines.height - place.height + inner(placed, Edge.Top, Edge.Bottom);
  if (missing > AIR) yield `is ${Math.round(missing)} higher than its place`;
  if (adjustsFontSizeToFit) return;
  if (lines.isWordBroken) yield 'has a broken word';
  // Names of lessons and people may be of any length.
  if (most > 0 && lines.count > most && isOfInterface(text))
    yield `needs ${lines.count} lines and has ${most}`;
}

function* missingSizes(placed: Placed): Generator<string> {
  const { view, place } = placed;
  const { source, accessible, accessibilityRole } = view.props;
  const isControl = !!accessible && !!accessibilityRole;
  const shows = isControl || !!textOf(placed).trim() || (/Image/.test(view.kind) && !!source);
  if (shows && place.width * place.height === 0) yield 'has no size';
}

function* pushedOut(placed: Placed): Generator<string> {
  const { view, place, children } = placed;
  const scrolls = /Scroll/.test(view.kind) || propsOf(view).overflow === 'scroll';
  if (scrolls || [placed, ...children].some(isMovedAside)) return;
  for (const child of children) {
    const { x, y, width, height } = child.place;
    // What sticks out on both sides does so on purpose, and a drawing may be cut anywhere.
    if (!isInFlow(child) || x < 0 || width * height === 0 || /^RNSVG/.test(child.view.kind)) continue;
    const margin = (edge: Edge) => Math.min(0, child.node.getComputedMargin(edge));
    const right = x + width + margin(Edge.Right) - place.width;
    const below = y + height + margin(Edge.Bottom) - place.height;
    if (right > SLACK) yield `pushes ${quoted(child)} out by ${Math.round(right)} to the right`;
    if (below > SLACK) yield `pushes ${quoted(child)} out by ${Math.round(below)} at the bottom`;
  }
}

function* pairs<T>(items: readonly T[]): Generator<readonly [T, T]> {
  for (const [i, item] of items.entries()) {
    const next = items[i + 1];
    if (next) yield [item, next];
  }
}
const shareOf = ({ view }: Placed) => Number(propsOf(view).flex ?? 0);

/** Yoga gives parts with the same share unequal sizes when their contents or least sizes differ. */
function* unequalParts({ view, children }: Placed): Generator<string> {
  const side = isRow(propsOf(view)) ? 'width' : 'height';
  const parts = children.filter((child) => isInFlow(child) && propsOf(child.view).flexBasis == null);
  for (const [one, other] of pairs(parts.filter((part) => shareOf(part) > 0))) {
    const difference = Math.abs(one.place[side] - other.place[side]);
    if (shareOf(one) === shareOf(other) && difference > SLACK)
      yield `has parts with a ${side} of ${one.place[side]} and ${other.place[side]}: ${quoted(one)}, ${quoted(other)}`;
  }
}

/** The same in columns that stand side by side: what should begin at one height doesn't. */
function* partsApart({ view, children }: Placed): Generator<string> {
  if (!isRow(propsOf(view))) return;
  for (const [column, next] of pairs(children)) {
    if (column.place.y !== next.place.y || column.place.height !== next.place.height) continue;
    for (const [i, part] of column.children.entries()) {
      const other = next.children[i];
      if (!other || shareOf(part) === 0 || shareOf(part) !== shareOf(other)) continue;
      const apart = Math.abs(part.place.y - other.place.y);
      if (apart > SLACK) yield `has parts that begin ${apart} apart: ${quoted(part)}, ${quoted(other)}`;
    }
  }
}

const RULES = [cutTexts, missingSizes, pushedOut, unequalParts, partsApart];

function* faultsIn(placed: Placed): Generator<string> {
  if (propsOf(placed.view).display === 'none') return;
  for (const rule of RULES) for (const fault of rule(placed)) yield `${quoted(placed)} ${fault}`;
  for (const child of placed.children) yield* faultsIn(child);
}

const sizes = ({ x, y, width, height }: Placed['place']) => `${width} x ${height} at ${x}, ${y}`;

export const faultsOn = (screen: readonly Placed[]): readonly string[] => [
  ...screen.flatMap((each) => [...faultsIn(each)]),
  ...elsewhereInBrowser().map(
    ([placed, there]) => `${quoted(placed)} is ${sizes(placed.place)}, in a browser ${sizes(there)}`,
  ),
];
