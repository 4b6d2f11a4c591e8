/** Draws the screen of a played phone as a web page, for looking: places, colours and pictures are the phone's. */
import { Edge } from 'yoga-layout';
import { isIos } from '../arguments';
import { type Props, propsOf } from '../view';
import { colourOf, css, escaped } from './css';
import { drawing } from './drawing';
import { isField, type Placed } from './places';
import { type Run, startOf } from './text';

const SIDES = { Left: Edge.Left, Top: Edge.Top, Right: Edge.Right, Bottom: Edge.Bottom };
const CORNERS = ['', 'TopLeft', 'TopRight', 'BottomLeft', 'BottomRight'];

function run({ text, style }: Run): string {
  const { fontSize = 14, fontStyle, fontWeight, letterSpacing, textDecorationLine } = style;
  const look = { fontSize, fontStyle, fontWeight, letterSpacing, textDecorationLine };
  return `<span style="${css({ ...look, color: colourOf(style.color) })}">${escaped(text)}</span>`;
}

function words({ view, node, place, runs = [] }: Placed): string {
  const { textAlign, numberOfLines, multiline } = propsOf(view);
  const own: Props = runs[0]?.style ?? {};
  const [left = 0, top = 0, right = 0, bottom = 0] = Object.values(SIDES).map(
    (edge) => node.getComputedPadding(edge) + node.getComputedBorder(edge),
  );
  const height = place.height - top - bottom;
  const isTyped = isField(view) && !multiline;
  const isOneLine = isTyped || numberOfLines === 1;
  const style = css({
    position: 'absolute',
    left,
    top: isTyped ? top : top + startOf(own),
    // The browser's own letters may be a hair wider.
    width: place.width - left - right + 1,
    maxHeight: height + 2,
    fontSize: own.fontSize ?? 14,
    lineHeight: isTyped ? `${height}px` : own.lineHeight ? `${own.lineHeight}px` : 1.172,
    textAlign,
    whiteSpace: isOneLine ? 'pre' : 'pre-wrap',
    textOverflow: 'ellipsis',
    overflow: isOneLine || numberOfLines ? 'hidden' : undefined,
    ...(!isOneLine && numberOfLines ? { display: '-webkit-box', '-webkit-box-orient': 'vertical' } : {}),
    '-webkit-line-clamp': isOneLine ? undefined : numberOfLines,
  });
  return `<div style="${style}">${runs.map(run).join('')}</div>`;
}

function borders({ node }: Placed, props: Props): Props {
  const sides = Object.entries(SIDES).map(([side, edge]) => {
    const colour = colourOf(props[`border${side}Color`] ?? props.borderColor) ?? 'black';
    return [`border${side}`, `${node.getComputedBorder(edge)}px ${props.borderStyle ?? 'solid'} ${colour}`];
  });
  const corners = CORNERS.map((corner) => `border${corner}Radius`).map((name) => [name, props[name]]);
  return Object.fromEntries([...sides, ...corners]);
}

function moves(transform: unknown): string {
  const steps: readonly object[] = Array.isArray(transform) ? transform : [];
  return steps
    .flatMap((step) => Object.entries(step))
    .map(([name, by]) => `${name}(${by}${typeof by === 'number' && /translate|pers/.test(name) ? 'px' : ''})`)
    .join(' ');
}

/** Across, down and deep. */
const originOf = (origin: unknown) =>
  Array.isArray(origin)
    ? origin.map((part) => (typeof part === 'number' ? `${part}px` : part)).join(' ')
    : undefined;

/** What shows itself without any style; a picture that comes with the app has no address here. */
const STAND_IN = /Image|Switch|DateTimePicker|WebView/;

function ground({ view }: Placed, { source, backgroundColor, contentFit, resizeMode }: Props): Props {
  const address: unknown = Reflect.get(Object([source].flat()[0]), 'uri');
  const isPicture = /Image/.test(view.kind) && /^\w+:/.test(String(address ?? ''));
  return {
    backgroundColor:
      colourOf(backgroundColor) ?? (STAND_IN.test(view.kind) && !isPicture ? '#cfd8dc' : undefined),
    ...(isPicture && {
      backgroundImage: `url("${address}")`,
      backgroundPosition: 'center',
      backgroundRepeat: 'no-repeat',
      backgroundSize: contentFit ?? resizeMode ?? 'cover',
    }),
  };
}

function element(placed: Placed, parent?: Placed): string {
  const { view, place, children } = placed;
  const props = propsOf(view);
  if (props.display === 'none') return '';
  const { elevation = 0, zIndex = 0, overflow, opacity } = props;
  const style = css({
    position: 'absolute',
    boxSizing: 'border-box',
    // A browser counts from within the border.
    left: parent ? place.x - parent.node.getComputedBorder(Edge.Left) : 0,
    top: parent ? place.y - parent.node.getComputedBorder(Edge.Top) : 0,
    width: place.width,
    height: place.height,
    ...ground(placed, props),
    ...borders(placed, props),
    overflow: overflow === 'scroll' ? 'hidden' : overflow,
    opacity,
    transform: moves(props.transform),
    transformOrigin: originOf(props.transformOrigin),
    // Android draws what is raised over its neighbours.
    zIndex: 1000 * (isIos ? 0 : Number(elevation)) + Number(zIndex),
    boxShadow: elevation ? '0 1px 4px #0005' : undefined,
  });
  const own = placed.runs ? words(placed) : /^RNSVG/.test(view.kind) ? drawing(view) : '';
  const page = Number(props.initialPage ?? 0);
  const pages = view.kind === 'RNCViewPager' ? children.slice(page, page + 1) : children;
  return `<div style="${style}">${own}${pages.map((child) => element(child, placed)).join('')}</div>`;
}

const HEAD = `<!doctype html><meta charset="utf-8"><body style="margin:0;overflow:hidden;font-family:Arimo,'Liberation Sans'">`;

export const draw = (screen: readonly Placed[]): string =>
  HEAD + screen.map((each) => element(each)).join('');
