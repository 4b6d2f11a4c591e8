/** The screen of a played phone, as a person finds things on it, presses and types. */
import { setTimeout } from 'node:timers';
import { isIos } from './arguments';
import { look } from './look';
import { drawn, ledTo, measure, rests, send } from './renderer';
import { inEnglish, inEnglishTogether } from './texts';
import { type Props, propsOf, type View } from './view';

const allOf = (views: readonly View[]): readonly View[] =>
  views.flatMap((view) => [view, ...allOf(view.children)]);

/** Without what a screen reader passes over, such as covered pages. */
const inReach = (views = drawn()): readonly View[] =>
  views.flatMap((view) => {
    const { accessibilityElementsHidden, importantForAccessibility, display } = propsOf(view);
    const isHidden =
      accessibilityElementsHidden ||
      importantForAccessibility === 'no-hide-descendants' ||
      display === 'none';
    return isHidden ? [] : [view, ...inReach(view.children)];
  });

/** The view, after all that it lies in. */
export function pathTo(target: View, views = drawn()): readonly View[] {
  for (const view of views) {
    const below = pathTo(target, view.children);
    if (view.tag === target.tag || below.length > 0) return [view, ...below];
  }
  return [];
}

const textsIn = (views: readonly View[]): readonly string[] =>
  views.flatMap(({ kind, props }) => (kind === 'RCTRawText' ? String(props.text) : []));

/** All texts that are in reach, as they stand there. */
export const textsAsDrawn = (): readonly string[] => textsIn(inReach());

/** The same in English. */
export const texts = (): string => textsAsDrawn().flatMap(inEnglish).join(' | ');

const statesOf = ({ props }: View): readonly string[] =>
  Object.entries(Object(props.accessibilityState)).flatMap(([state, holds]) =>
    holds === true ? [state] : [],
  );

/** For the report of a failure. */
export const controls = (): string =>
  inReach()
    .filter(({ props }) => (props.accessible && props.accessibilityRole) || props.testID)
    .map((view) => [view.props.testID ?? namesOf(view)[0], ...statesOf(view)].join(', '))
    .join(' | ');

/** Waits for what is to appear, in milliseconds for so long. */
export async function appears<T>(find: () => T | undefined, what: string, longest = 30_000): Promise<T> {
  for (const end = Date.now() + longest; Date.now() < end; ) {
    const found = find();
    if (found) return found;
    await new Promise((resolve) => setTimeout(resolve, 30));
  }
  throw new Error(`${what} never appeared`);
}

export const shows = (text: string) => appears(() => texts().includes(text), `"${text}"`);

/** The native view of this kind that is drawn, if there is one. */
export const viewOf = (kind: string | RegExp, fits = (_props: Props) => true): View | undefined =>
  allOf(drawn()).find(
    (view) => (typeof kind === 'string' ? view.kind === kind : kind.test(view.kind)) && fits(view.props),
  );

/** What a screen reader says for a view. The same word may mean several things. */
function namesOf(view: View): readonly string[] {
  const { accessibilityLabel } = view.props;
  return inEnglishTogether(
    accessibilityLabel == null ? textsIn(allOf([view])) : [String(accessibilityLabel)],
  );
}

function isNamed(view: View, name: string | RegExp): boolean {
  const cannotBePressed = statesOf(view).some((state) => state === 'disabled' || state === 'busy');
  if (!view.props.accessible || !view.props.accessibilityRole || cannotBePressed) return false;
  return typeof name === 'string'
    ? [...namesOf(view), view.props.testID].includes(name)
    : namesOf(view).some((each) => name.test(each));
}

/** The control with this name or test id, once it is enabled and rests; of several the topmost, unless `at` names another. */
export const control = (name: string | RegExp, at = -1): Promise<View> =>
  appears(() => {
    const view = inReach()
      .filter((each) => isNamed(each, name))
      .at(at);
    return view && pathTo(view).every(rests) ? view : undefined;
  }, `"${name}"`);

/** In milliseconds: a quick person's, who taps on as soon as there is something to tap on. */
const PACE = 600;
let nextPress = 0;

/** A finger that goes down on a control, and up again. */
export async function press(name: string | RegExp, at?: number): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve, nextPress - performance.now()));
  const view = await control(name, at);
  await look(String(name));
  await touch(view);
}

/** The same without a look at the screen, which takes its time. */
export async function touch(view: View): Promise<void> {
  const { pageX, pageY, width, height } = measure(view);
  const [locationX, locationY] = [width / 2, height / 2];
  const finger = {
    identifier: 0,
    target: view.tag,
    pageX: pageX + locationX,
    pageY: pageY + locationY,
    locationX,
    locationY,
  };
  const change = (name: string, touches: readonly object[]) => {
    const timestamp = performance.now();
    send(view, name, { ...finger, timestamp, touches, changedTouches: [{ ...finger, timestamp }] });
  };
  nextPress = performance.now() + PACE;
  change('topTouchStart', [{ ...finger, timestamp: performance.now() }]);
  change('topTouchEnd', []);
  // The next step meets the screen as this press has left it.
  await new Promise((resolve) => setTimeout(resolve));
}

/** A screen reader's press. An iPhone touches the control's middle, whatever lies there, unless the control takes it. */
export async function doubleTap(name: string): Promise<void> {
  const view = await control(name);
  if (isIos && !view.props.onAccessibilityTap)
    throw new Error(`A double tap on "${name}" may meet another control`);
  send(view, isIos ? 'topAccessibilityTap' : 'topClick', {});
  // As after a finger's press.
  await new Promise((resolve) => setTimeout(resolve));
}

/** Waits until a screen reader has been led to what holds this text. */
export const isLedTo = (text: string) =>
  appears(() => {
    const view = allOf(drawn()).find(({ tag }) => tag === ledTo());
    return (
      view &&
      textsIn(allOf([view]))
        .flatMap(inEnglish)
        .join()
        .includes(text)
    );
  }, `A screen reader at "${text}"`);

/** The topmost field with this name or placeholder. */
export const field = (name: RegExp): Promise<View> =>
  appears(
    () =>
      inReach().findLast(
        ({ kind, props }) =>
          /TextInput/.test(kind) &&
          inEnglish(String(props.accessibilityLabel ?? props.placeholder)).some((each) => name.test(each)),
      ),
    `The field ${name}`,
  );

export async function type(name: RegExp, text: string): Promise<void> {
  const view = await field(name);
  send(view, 'topFocus', {});
  send(view, 'topChange', { text, eventCount: 1 });
}
