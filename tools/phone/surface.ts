/** The screen of a played phone: what the app draws natively is kept as a tree, touches and typing go back to the app. */

export interface View {
  readonly tag: number;
  readonly kind: string;
  readonly props: Readonly<Record<string, unknown>>;
  readonly children: View[];
  /** What the app calls the view when an event belongs to it. */
  readonly owner: unknown;
}
type Props = View['props'];
type OnEvent = (owner: unknown, name: string, event: object) => void;

const WIDTH = 360;
const HEIGHT = 700;
export const WINDOW = { width: WIDTH, height: HEIGHT, scale: 2, fontScale: 1 };
export const SAFE_AREA = {
  insets: { top: 24, right: 0, bottom: 16, left: 0 },
  frame: { x: 0, y: 0, width: WIDTH, height: HEIGHT },
};
/** Every view has the same place: enough for lists and touches to work. */
const FRAME = [0, 0, WIDTH, HEIGHT / 2] as const;

let shown: readonly View[] = [];
let onEvent: OnEvent = () => undefined;
const measured = new Set<number>();

const later = (task: () => void, time = 0) => void setTimeout(task, time);
export const send = (view: View, name: string, event: object) =>
  onEvent(view.owner, name, { ...event, target: view.tag });

/** Tells each new view its place, once. */
function measureNew(view: View): void {
  if (!measured.has(view.tag)) {
    measured.add(view.tag);
    const [x, y, width, height] = FRAME;
    if (view.props.onLayout) later(() => send(view, 'topLayout', { layout: { x, y, width, height } }));
    if (view.kind === 'RNCSafeAreaProvider') later(() => send(view, 'topInsetsChange', SAFE_AREA));
  }
  view.children.forEach(measureNew);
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
  new NativeView(tag, kind, { ...props, ...changes }, children, owner);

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
  completeRoot: (_root: number, views: readonly View[]) => {
    shown = views;
    views.forEach(measureNew);
  },
  registerEventHandler: (handler: OnEvent) => {
    onEvent = handler;
  },
  measure: (_view: View, tell: (...place: number[]) => void) => later(() => tell(...FRAME, 0, 0)),
  measureInWindow: (_view: View, tell: (...place: number[]) => void) => later(() => tell(...FRAME)),
  unstable_DefaultEventPriority: 32,
  unstable_DiscreteEventPriority: 2,
  unstable_ContinuousEventPriority: 8,
  unstable_IdleEventPriority: 268_435_456,
  unstable_getCurrentEventPriority: () => 32,
};

const allOf = (views: readonly View[]): readonly View[] =>
  views.flatMap((view) => [view, ...allOf(view.children)]);
const textOf = (view: View): string =>
  view.kind === 'RCTRawText' ? String(view.props.text) : view.children.map(textOf).join('');

/** All texts that are drawn. */
export const texts = (): string =>
  shown
    .map((view) =>
      allOf([view])
        .filter(({ kind }) => kind === 'RCTRawText')
        .map(textOf)
        .join(' | '),
    )
    .join(' | ');

/** Waits for what is to appear. */
export async function appears<T>(find: () => T | undefined, what: string): Promise<T> {
  for (const end = Date.now() + 30_000; Date.now() < end; ) {
    const found = find();
    if (found) return found;
    await new Promise((resolve) => setTimeout(resolve, 30));
  }
  throw new Error(`${what} never appeared. On the screen: ${texts()}`);
}

/** The native view of this kind that is drawn, if there is one. */
export const viewOf = (kind: string): View | undefined => allOf(shown).find((view) => view.kind === kind);

/** A finger that goes down on the view with this name, and up again. */
export async function press(name: string): Promise<void> {
  const view = await appears(
    () =>
      allOf(shown).findLast(
        (each) => each.props.accessible && (each.props.accessibilityLabel ?? textOf(each)) === name,
      ),
    `"${name}"`,
  );
  const touch = { identifier: 0, target: view.tag, pageX: 9, pageY: 9, locationX: 9, locationY: 9 };
  const change = (name: string, touches: readonly object[]) => {
    const timestamp = performance.now();
    send(view, name, { ...touch, timestamp, touches, changedTouches: [{ ...touch, timestamp }] });
  };
  change('topTouchStart', [{ ...touch, timestamp: performance.now() }]);
  await new Promise((resolve) => setTimeout(resolve, 200));
  change('topTouchEnd', []);
}

/** Types into the field for a secret, or into the one for anything else. */
export async function type(text: string, isSecret = false): Promise<void> {
  const field = await appears(
    () =>
      allOf(shown).find(({ kind, props }) => /TextInput/.test(kind) && !!props.secureTextEntry === isSecret),
    isSecret ? 'A field for a secret' : 'A field',
  );
  send(field, 'topFocus', {});
  send(field, 'topChange', { text, eventCount: 1 });
}
