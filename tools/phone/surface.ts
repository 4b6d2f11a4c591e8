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
export const FRAME = [0, 0, WIDTH, HEIGHT / 2] as const;

let shown: readonly View[] = [];
let onEvent: OnEvent = () => undefined;
const measured = new Set<number>();

const later = (task: () => void, time = 0) => void setTimeout(task, time);
export const send = (view: View, name: string, event: object) =>
  onEvent(view.owner, name, { ...event, target: view.tag });

const greetings = new Map<string, (view: View) => void>();
/** What a native view of this kind does once it is drawn. */
export const onNewView = (kind: string, greet: (view: View) => void): void => void greetings.set(kind, greet);

/** Tells each new view its place, once. */
function measureNew(view: View): void {
  if (!measured.has(view.tag)) {
    measured.add(view.tag);
    const [x, y, width, height] = FRAME;
    if (view.props.onLayout) later(() => send(view, 'topLayout', { layout: { x, y, width, height } }));
    if (view.kind === 'RNCSafeAreaProvider') later(() => send(view, 'topInsetsChange', SAFE_AREA));
    const greet = greetings.get(view.kind);
    if (greet) later(() => greet(view));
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
/** What animations have set, by the view's tag: it holds over what the app has drawn. */
const animated = new Map<number, object>();
const movedAt = new Map<number, number>();
let frame = 0;

export function animate({ tag }: View, props: object): void {
  animated.set(tag, { ...animated.get(tag), ...props });
  movedAt.set(tag, frame);
}
export function countFrame(): void {
  frame += 1;
}
const restsSince = (view: View, since: number) =>
  pathTo(view).every(({ tag }) => (movedAt.get(tag) ?? -Infinity) < since);

/** Without what a screen reader passes over, such as covered pages. */
const inReach = (views = shown): readonly View[] =>
  views.flatMap((view) => {
    const { accessibilityElementsHidden, importantForAccessibility, display } = {
      ...view.props,
      ...animated.get(view.tag),
    };
    const isHidden =
      accessibilityElementsHidden ||
      importantForAccessibility === 'no-hide-descendants' ||
      display === 'none';
    return isHidden ? [] : [view, ...inReach(view.children)];
  });

/** The view, after all that it lies in. */
export function pathTo(target: View, views = shown): readonly View[] {
  for (const view of views) {
    const below = pathTo(target, view.children);
    if (view.tag === target.tag || below.length > 0) return [view, ...below];
  }
  return [];
}

const textOf = (view: View): string =>
  view.kind === 'RCTRawText' ? String(view.props.text) : view.children.map(textOf).join('');

/** All texts that are in reach. */
export const texts = (): string =>
  inReach()
    .filter(({ kind }) => kind === 'RCTRawText')
    .map(textOf)
    .join(' | ');

const statesOf = ({ props }: View): readonly string[] =>
  Object.entries(Object(props.accessibilityState)).flatMap(([state, holds]) =>
    holds === true ? [state] : [],
  );

/** For the report of a failure. */
export const controls = (): string =>
  inReach()
    .filter(({ props }) => (props.accessible && props.accessibilityRole) || props.testID)
    .map((view) => [view.props.testID ?? nameOf(view), ...statesOf(view)].join(', '))
    .join(' | ');

/** Waits for what is to appear. */
export async function appears<T>(find: () => T | undefined, what: string): Promise<T> {
  for (const end = Date.now() + 30_000; Date.now() < end; ) {
    const found = find();
    if (found) return found;
    await new Promise((resolve) => setTimeout(resolve, 30));
  }
  throw new Error(`${what} never appeared`);
}

export const shows = (text: string) => appears(() => texts().includes(text), `"${text}"`);

/** The native view of this kind that is drawn, if there is one. */
export const viewOf = (kind: string | RegExp, fits = (_props: Props) => true): View | undefined =>
  allOf(shown).find(
    (view) => (typeof kind === 'string' ? view.kind === kind : kind.test(view.kind)) && fits(view.props),
  );

/** What a screen reader says for a view. */
const nameOf = (view: View) => String(view.props.accessibilityLabel ?? textOf(view));

function isNamed(view: View, name: string | RegExp): boolean {
  const cannotBePressed = statesOf(view).some((state) => state === 'disabled' || state === 'busy');
  if (!view.props.accessible || !view.props.accessibilityRole || cannotBePressed) return false;
  return typeof name === 'string'
    ? [nameOf(view), view.props.testID].includes(name)
    : name.test(nameOf(view));
}

/** The control with this name or test id, once it is enabled and rests; of several the topmost, unless `at` names another. */
export const control = (name: string | RegExp, at = -1): Promise<View> =>
  appears(() => {
    const view = inReach()
      .filter((each) => isNamed(each, name))
      .at(at);
    return view && restsSince(view, frame - 2) ? view : undefined;
  }, `"${name}"`);

/** A finger that goes down on a control, and up again. */
export async function press(name: string | RegExp, at?: number): Promise<void> {
  const view = await control(name, at);
  const touch = { identifier: 0, target: view.tag, pageX: 9, pageY: 9, locationX: 9, locationY: 9 };
  const change = (name: string, touches: readonly object[]) => {
    const timestamp = performance.now();
    send(view, name, { ...touch, timestamp, touches, changedTouches: [{ ...touch, timestamp }] });
  };
  change('topTouchStart', [{ ...touch, timestamp: performance.now() }]);
  change('topTouchEnd', []);
  // The next step meets the screen as this press has left it.
  await new Promise((resolve) => setTimeout(resolve));
}

/** The topmost field with this name or placeholder. */
export const field = (name: RegExp): Promise<View> =>
  appears(
    () =>
      inReach().findLast(
        ({ kind, props }) =>
          /TextInput/.test(kind) && name.test(String(props.accessibilityLabel ?? props.placeholder)),
      ),
    `The field ${name}`,
  );

export async function type(name: RegExp, text: string): Promise<void> {
  const view = await field(name);
  send(view, 'topFocus', {});
  send(view, 'topChange', { text, eventCount: 1 });
}
