/**
 * What the visitor may do next, and what must hold at each step. `@antithesishq/bombadil` runs this file: the functions
 * that `extract` gets run in the page, all else in a process that outlives the page.
 */
import { always, eventually, now } from '@antithesishq/bombadil';
import {
  type Action,
  type ActionTemplate,
  actions,
  extract,
  type Fingerprint,
  getFingerprint,
} from '@antithesishq/bombadil/browser';

export {
  noUncaughtExceptions,
  noUnhandledPromiseRejections,
} from '@antithesishq/bombadil/browser/defaults/properties';

declare global {
  /** How often each control was pressed by earlier visitors; the page has it from its start. */
  var earlierPresses: Readonly<Record<string, number>> | undefined;
  /** The names of buttons that open the machine's mail program, from which the visitor would not come back. */
  var mailButtons: readonly string[] | undefined;
}

type Control = {
  readonly x: number;
  readonly y: number;
  readonly fingerprint: Fingerprint;
};

/** What a person could press now: in view, switched on, and beneath nothing. */
const controls = extract((): Control[] => {
  const roles = ['button', 'link', 'tab', 'radio', 'checkbox', 'switch', 'menuitem', 'slider'];
  const pressable = `${roles.map((role) => `[role=${role}]`).join()},button,a,input,textarea`;
  return [...document.querySelectorAll(pressable)].flatMap((element) => {
    const { left, top, width, height } = element.getBoundingClientRect();
    const [x, y] = [left + width / 2, top + height / 2];
    const isInView = width > 2 && height > 2 && x > 0 && y > 0 && x < innerWidth && y < innerHeight;
    if (!isInView || element.closest('[aria-hidden=true],[inert],[aria-disabled=true]')) return [];
    if (!element.contains(document.elementFromPoint(x, y))) return [];
    const opensMail = globalThis.mailButtons?.includes(element.getAttribute('aria-label') ?? '');
    if (opensMail || element.matches('[href^="mailto:"],[href^="tel:"]')) return [];
    return { x, y, fingerprint: getFingerprint(element) };
  });
});

const isTyping = extract(() => /INPUT|TEXTAREA/.test(document.activeElement?.tagName ?? ''));

/** The page, and what lies over it. */
const place = extract(() => {
  const route = globalThis.meridane?.getCurrentRoute()?.name ?? '';
  return [route, route && (globalThis.meridane?.getOpenModal() ?? '')];
});

const canGoBack = extract(({ navigationHistory: { back } }) => /^http/.test(back.at(-1)?.url ?? ''));

/** Back from the app's first page. */
const isOutside = extract(() => !location.protocol.startsWith('http'));

const lastAction = extract(({ lastAction }): Action | null => lastAction);

/** A page tells it once. */
const earlierOnes = extract(() => {
  const before = globalThis.earlierPresses;
  globalThis.earlierPresses = undefined;
  return before ?? null;
});

type Choice = readonly [weight: number, action: ActionTemplate];

let pressed: Map<string, number> | undefined;
let lastPlace = '';

const keyOf = (where: string, { accessibleName, textContent, tag }: Fingerprint) =>
  `${where} ${accessibleName ?? textContent ?? tag}`;

function notePress(action: Action | null): void {
  pressed ??= earlierOnes.current ? new Map(Object.entries(earlierOnes.current)) : undefined;
  if (typeof action !== 'object' || !action) return;
  const target = 'Click' in action ? action.Click : 'DoubleClick' in action ? action.DoubleClick : undefined;
  if (!target || !pressed) return;
  const key = keyOf(lastPlace, target.fingerprint);
  pressed.set(key, (pressed.get(key) ?? 0) + 1);
}

/** What was pressed least comes first. */
function choices(): Choice[] {
  if (isOutside.current) return [[1, 'Forward']];
  // The app is starting.
  if (!place.current[0]) return [[1, 'Wait']];
  notePress(lastAction.current);
  lastPlace = place.current.join(' ').trim();
  const presses = controls.current.flatMap(({ fingerprint, x, y }): Choice[] => {
    const times = pressed?.get(keyOf(lastPlace, fingerprint)) ?? 0;
    const target = { fingerprint, point: { x, y } };
    const weight = Math.ceil(40 / (1 + times) ** 2);
    return [
      [weight, { Click: target }],
      [Math.ceil(weight / 8), { DoubleClick: { ...target, delayMillis: [80, 400] } }],
    ];
  });
  const origin = { x: 195, y: 500 };
  const typing: Choice = [60, { TypeText: { text: { Text: [1, 12] }, delayMillis: 10 } }];
  return [
    ...presses,
    ...(isTyping.current ? [typing] : []),
    [30, { ScrollDown: { origin, distance: [100, 600] } }],
    [10, { ScrollUp: { origin, distance: [100, 600] } }],
    [canGoBack.current ? 20 : 1, canGoBack.current ? 'Back' : 'Wait'],
    [5, 'Reload'],
    [10, 'Wait'],
  ];
}

export const visitor = actions(() => ({
  branches: choices().map(([weight, value]) => [weight, { value }]),
}));

export const alwaysAWayOn = always(
  now(() => !isOutside.current && controls.current.length === 0).implies(
    eventually(() => isOutside.current || controls.current.length > 0).within(60, 'seconds'),
  ),
);
