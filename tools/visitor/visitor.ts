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

import { findControls } from './controls.ts';
import { Memory, type Remembered } from './memory.ts';

export {
  noUncaughtExceptions,
  noUnhandledPromiseRejections,
} from '@antithesishq/bombadil/browser/defaults/properties';

declare global {
  /** What earlier visitors remember; the page has it from its start. */
  var earlierVisits: Remembered | undefined;
  /** The names of buttons that open the machine's mail program, from which the visitor would not come back. */
  var mailButtons: readonly string[] | undefined;
}

type Control = {
  readonly x: number;
  readonly y: number;
  readonly fingerprint: Fingerprint;
};

const controls = extract((): Control[] =>
  findControls().flatMap(({ element, x, y }) => {
    const opensMail = globalThis.mailButtons?.includes(element.getAttribute('aria-label') ?? '');
    if (opensMail || element.matches('[href^="mailto:"],[href^="tel:"]')) return [];
    return { x, y, fingerprint: getFingerprint(element) };
  }),
);

const middle = extract(() => ({ x: innerWidth / 2, y: 0.6 * innerHeight }));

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
const remembered = extract((): Remembered | null => {
  const visits = globalThis.earlierVisits;
  globalThis.earlierVisits = undefined;
  return visits ?? null;
});

type Choice = readonly [weight: number, action: ActionTemplate];

let memory: Memory | undefined;

const nameOf = ({ accessibleName, textContent, tag }: Fingerprint) =>
  accessibleName ?? textContent ?? tag ?? '';

function pressedBy(action: Action): string | undefined {
  if (typeof action === 'string') return undefined;
  if ('Click' in action) return nameOf(action.Click.fingerprint);
  return 'DoubleClick' in action ? nameOf(action.DoubleClick.fingerprint) : undefined;
}

function remember(action: Action | null): void {
  const leads = action === 'Back' || action === 'Reload';
  memory?.note({ pressed: action ? pressedBy(action) : undefined, leads }, place.current.join(' ').trim());
}

/** What leads to where visitors have been least comes first. */
function choices(): Choice[] {
  if (remembered.current) memory ??= new Memory(remembered.current);
  if (isOutside.current) return [[1, 'Forward']];
  // The app is starting.
  if (!place.current[0]) return [[1, 'Wait']];
  remember(lastAction.current);
  const presses = controls.current.flatMap(({ fingerprint, x, y }): Choice[] => {
    const weight = memory?.appeal(nameOf(fingerprint)) ?? 1;
    const target = { fingerprint, point: { x, y } };
    return [
      [8 * weight, { Click: target }],
      [weight, { DoubleClick: { ...target, delayMillis: [80, 400] } }],
    ];
  });
  const origin = middle.current;
  const typing: Choice = [2000, { TypeText: { text: { Text: [1, 12] }, delayMillis: 10 } }];
  return [
    ...presses,
    ...(isTyping.current ? [typing] : []),
    [60, { ScrollDown: { origin, distance: [100, 600] } }],
    [8, { ScrollUp: { origin, distance: [100, 600] } }],
    [canGoBack.current ? 16 : 1, canGoBack.current ? 'Back' : 'Wait'],
    [4, 'Reload'],
    [8, 'Wait'],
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
