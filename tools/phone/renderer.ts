/** What the app draws natively is kept as a tree and laid out; what happens to a view goes back to the app. */
import { followAnimation, layOut, type Placed, placeOf, screen } from './layout/places';
import { type Props, setAnimated, type View } from './view';
import { SAFE_AREA } from './window';

type OnEvent = (owner: unknown, name: string, event: object) => void;

let shown: readonly View[] = [];
let onEvent: OnEvent = () => undefined;

export const drawn = (): readonly View[] => shown;

/** What the phone has made of it: it begins once the app's running code has ended. */
let mounted: readonly View[] = [];
const isMounted = (tag: number, views = mounted): boolean =>
  views.some((view) => view.tag === tag || isMounted(tag, view.children));

/** The tag of the view that a screen reader has been led to. */
let focused: number | undefined;
export const ledTo = (): number | undefined => focused;

/** What another root draws, nobody sees. */
let inFront = 0;
export function bringToFront(root: number): void {
  inFront = root;
  shown = [];
}

const later = (task: () => void) => void setTimeout(task);
export const send = (view: View, name: string, event: object) =>
  onEvent(view.owner, name, { ...event, target: view.tag });

const greetings = new Map<string, (view: View) => void>([
  ['RNCSafeAreaProvider', (view) => send(view, 'topInsetsChange', SAFE_AREA)],
]);
/** What a native view of this kind does once it is drawn. */
export const onNewView = (kind: string, greet: (view: View) => void): void => void greetings.set(kind, greet);

const followers: (() => void)[] = [];
/** For native parts that also heed a change or the end of their view. */
export const onDrawing = (follow: () => void): void => void followers.push(follow);

const greeted = new Set<number>();
/** Where each view was when it was last told. */
const told = new Map<number, string>();

function tell({ view, place, isHidden }: Placed): void {
  const greet = greetings.get(view.kind);
  if (greet && !greeted.has(view.tag)) later(() => greet(view));
  greeted.add(view.tag);
  const news = Object.values(place).join();
  if (!view.props.onLayout || isHidden || told.get(view.tag) === news) return;
  told.set(view.tag, news);
  later(() => send(view, 'topLayout', { layout: place }));
}

let isStale = false;
let changedAt = 0;
/** Milliseconds since something was drawn or moved. */
export const restsFor = (): number => Date.now() - changedAt;

function refresh(): void {
  if (!isStale) return;
  isStale = false;
  layOut(shown).forEach(tell);
  for (const follow of followers) follow();
}
function refreshSoon(): void {
  if (!isStale) later(refresh);
  isStale = true;
}

export function measure(view: View) {
  refresh();
  return placeOf(view);
}
export function laidOut(): readonly Placed[] {
  refresh();
  return screen();
}

/** Native objects are no plain ones: libraries that copy those leave a view as it is. */
class NativeView implements View {
  // Tells the animation library that this is a native object, which it must not copy.
  readonly REANIMATED_MAGIC_KEY = true;

  constructor(
    readonly tag: number,
    readonly kind: string,
    readonly props: Props,
    readonly children: View[],
    readonly owner: unknown,
  ) {}
}
const changed = ({ tag, kind, props, owner }: View, children: View[], changes?: Props): View =>
  new NativeView(tag, kind, changes ? { ...props, ...changes } : props, children, owner);

/** What the app's renderer draws with. */
export const renderer = {
  createNode: (tag: number, kind: string, _root: number, props: Props | null, owner: unknown): View =>
    new NativeView(tag, kind, props ?? {}, [], owner),
  cloneNode: (view: View) => changed(view, view.children),
  cloneNodeWithNewChildren: (view: View, children: View[] = []) => changed(view, children),
  cloneNodeWithNewProps: (view: View, props: Props) => changed(view, view.children, props),
  cloneNodeWithNewChildrenAndProps: (view: View, ...[first, second]: [View[] | Props, Props?]) =>
    Array.isArray(first) ? changed(view, first, second) : changed(view, [], first),
  createChildSet: (): View[] => [],
  appendChild: (view: View, child: View) => {
    view.children.push(child);
    return view;
  },
  appendChildToSet: (views: View[], view: View) => void views.push(view),
  completeRoot: (root: number, views: readonly View[]) => {
    if (root !== inFront) return;
    shown = views;
    queueMicrotask(() => {
      mounted = views;
    });
    changedAt = Date.now();
    refreshSoon();
  },
  registerEventHandler: (handler: OnEvent) => {
    onEvent = handler;
  },
  measure: (view: View, tell: (...place: number[]) => void) =>
    later(() => {
      const { x, y, width, height, pageX, pageY } = measure(view);
      tell(x, y, width, height, pageX, pageY);
    }),
  measureInWindow: (view: View, tell: (...place: number[]) => void) =>
    later(() => {
      const { width, height, pageX, pageY } = measure(view);
      tell(pageX, pageY, width, height);
    }),
  // A pager is told only here which of its pages to show.
  dispatchCommand: (view: View, command: string, [page]: readonly unknown[]) => {
    if (command.startsWith('setPage')) setAnimated(view, { initialPage: page });
  },
  // This call is not held back until then.
  sendAccessibilityEvent: ({ tag, kind }: View) => {
    if (!isMounted(tag)) throw new Error(`A screen reader is led to a ${kind} that is not drawn yet`);
    focused = tag;
  },
  unstable_DefaultEventPriority: 32,
  unstable_DiscreteEventPriority: 2,
  unstable_ContinuousEventPriority: 8,
  unstable_IdleEventPriority: 268_435_456,
  unstable_getCurrentEventPriority: () => 32,
};

const movedAt = new Map<number, number>();
let frame = 0;

export function animate(view: View, props: Props): void {
  setAnimated(view, props);
  changedAt = Date.now();
  movedAt.set(view.tag, frame);
  if (followAnimation(view, props)) refreshSoon();
}
export function countFrame(): void {
  frame += 1;
}
/** No animation has moved it of late. */
export const rests = ({ tag }: View): boolean => (movedAt.get(tag) ?? -Infinity) < frame - 2;
