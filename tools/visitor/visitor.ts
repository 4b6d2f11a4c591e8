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

import { findControls, SECONDS_WITHOUT_CONTROLS, withoutNumbers } from './controls.ts';
import { type Choice, chanceOf, numberOf, pickAt } from './draw.ts';
import { Memory, type Remembered } from './memory.ts';

export {
  noUncaughtExceptions,
  noUnhandledPromiseRejections,
} from '@antithesishq/bombadil/browser/defaults/properties';

type VisitStart = {
  /** Of all choices. */
  readonly seed: number;
  /** What earlier visitors remember. */
  readonly remembered: Remembered;
};

declare global {
  /** The page has it from its start. */
  var visitStart: VisitStart | undefined;
}

type Control = {
  readonly x: number;
  readonly y: number;
  readonly fingerprint: Fingerprint;
};

const controls = extract((): Control[] =>
  findControls().map(({ element, x, y }) => ({ x, y, fingerprint: getFingerprint(element) })),
);

const middle = extract(() => ({ x: innerWidth / 2, y: 0.6 * innerHeight }));

const isTyping = extract(() => /INPUT|TEXTAREA/.test(document.activeElement?.tagName ?? ''));

/** The page, and what lies over it. */
const place = extract(() => {
  const route = globalThis.meridane?.getCurrentRoute()?.name ?? '';
  return [route, route && (globalThis.meridane?.getOpenModal() ?? '')];
});

/** What the visitor remembers of the page: the place, told from others by its first control, its text, and what can be pressed. */
const outlook = extract((): string[] => {
  const elements = findControls().map(({ element }) => element);
  const look = numberOf(elements[0]?.className ?? '');
  const { name = '' } = globalThis.meridane?.getCurrentRoute() ?? {};
  const texts = [...document.querySelectorAll('div,span')].flatMap((element) =>
    element.childElementCount === 0 && element.checkVisibility() ? (element.textContent ?? '') : [],
  );
  const longest = texts.reduce((longest, text) => (text.length > longest.length ? text : longest), '');
  return [
    `${name} ${name && (globalThis.meridane?.getOpenModal() ?? '')} ${look}`,
    String(numberOf(withoutNumbers(longest))),
    ...elements.map(
      (element) => `${numberOf(element.className)} ${withoutNumbers(nameOf(getFingerprint(element)))}`,
    ),
  ];
});

const canGoBack = extract(({ navigationHistory: { back } }) => /^http/.test(back.at(-1)?.url ?? ''));

/** Back from the app's first page. */
const isOutside = extract(() => !location.protocol.startsWith('http'));

const lastAction = extract(({ lastAction }): Action | null => lastAction);

/** A page tells it once. */
const start = extract((): VisitStart | null => {
  const { visitStart } = globalThis;
  globalThis.visitStart = undefined;
  return visitStart ?? null;
});

const nameOf = ({ accessibleName, textContent, tag }: Fingerprint) =>
  accessibleName ?? textContent ?? tag ?? '';

function pressedBy(action: Action | null): string | undefined {
  if (typeof action === 'string' || action === null) return undefined;
  const press = 'Click' in action ? action.Click : 'DoubleClick' in action ? action.DoubleClick : undefined;
  return press && withoutNumbers(nameOf(press.fingerprint));
}

let memory = new Memory();
let seed = 0;
let lastSeen = '';
let waits = 0;

/** The weight of what appeals most. */
const BEST = 480;
/** So much more does it draw than what appeals less: few lose their way on long ones. */
const EAGERNESS = 6;

/** In a row, for a page that still changes, or has nothing but a way out. */
const MOST_WAITS = 3;

/** How often the visitor was at a loss what to do in each place. */
const turns = new Map<string, number>();

function remember(action: Action | null): void {
  const [view, text, ...controls] = outlook.current;
  const leads = action === 'Back' || action === 'Reload';
  memory.note({ pressed: pressedBy(action), leads }, { place: view, text, controls });
}

/** Letters of several scripts, and what programs take for something else than text. */
const ODD = [
  ...'aeKz09 .,-_@#%&?/\\\'"<>{}[]()$\u00e9\u00df\u0416\u4e2d\u05d0\u0645\u200d\u{1f331}\u{1f469}',
];

function textAt(occasion: string): string {
  const chance = chanceOf(occasion);
  const words = controls.current.flatMap(({ fingerprint }) => nameOf(fingerprint).match(/\p{L}{3,}/gu) ?? []);
  // A word that the page shows is one that a search finds.
  if (words.length > 0 && chance.happens(0.3)) return chance.pick(words);
  return Array.from({ length: 1 + chance.below(12) }, () => chance.pick(ODD)).join('');
}

/** The program draws a text that suits a pattern; this one suits only the text. */
const patternOf = (text: string): string =>
  [...text].map((character) => `\\x{${character.codePointAt(0)?.toString(16)}}`).join('');

/** What leads to where visitors have been least comes first. */
function choose(): ActionTemplate {
  if (start.current) {
    memory = new Memory(start.current.remembered);
    seed = start.current.seed;
  }
  if (isOutside.current) return 'Forward';
  // The app is starting.
  if (!place.current[0]) return 'Wait';
  const there = place.current.join(' ').trim();
  remember(lastAction.current);
  // Whoever left a page that stays blank would never know.
  if (controls.current.length === 0) return 'Wait';
  const turn = (turns.get(there) ?? 0) + 1;
  turns.set(there, turn);
  const occasion = `${seed} ${there} ${turn}`;
  const chance = chanceOf(occasion);
  // Who never lets a page come to rest only gets to know what is there first, often just the way out.
  const seen = outlook.current.join();
  const isMoving = seen !== lastSeen || controls.current.length === 1;
  lastSeen = seen;
  waits = lastAction.current === 'Wait' ? waits + 1 : 0;
  if (isMoving && waits < MOST_WAITS && chance.happens(0.8)) return 'Wait';
  const appealOf = (fingerprint: Fingerprint) => memory.appeal(withoutNumbers(nameOf(fingerprint)));
  // Where everything is known, what is known least draws as much as something new does elsewhere.
  const most = Math.max(...controls.current.map(({ fingerprint }) => appealOf(fingerprint)));
  const presses = controls.current.flatMap(({ fingerprint, x, y }): Choice<ActionTemplate>[] => {
    const name = withoutNumbers(nameOf(fingerprint));
    const weight = BEST * (appealOf(fingerprint) / most) ** EAGERNESS;
    const target = { fingerprint, point: { x, y } };
    return [
      { name, weight, value: { Click: target } },
      {
        name: `twice ${name}`,
        weight: weight / 8,
        value: { DoubleClick: { ...target, delayMillis: 80 + chance.below(320) } },
      },
    ];
  });
  const scroll = { origin: middle.current, distance: 100 + chance.below(500) };
  const last = lastAction.current;
  const hasTyped = typeof last === 'object' && last !== null && ('TypeText' in last || 'PressKey' in last);
  const typing: Choice<ActionTemplate>[] = [
    {
      name: 'type',
      // Who has typed wants to see what comes of it.
      weight: hasTyped ? 60 : 2000,
      value: { TypeText: { text: { Regexp: patternOf(textAt(occasion)) }, delayMillis: 10 } },
    },
    { name: 'enter', weight: 400, value: { PressKey: { code: 13 } } },
  ];
  return pickAt(occasion, [
    ...presses,
    ...(isTyping.current ? typing : []),
    { name: 'down', weight: 60, value: { ScrollDown: scroll } },
    { name: 'up', weight: 8, value: { ScrollUp: scroll } },
    // The longer somebody has been in a place, and the less there is to find, the more it tires.
    {
      name: 'back',
      weight: canGoBack.current ? 16 + turn + 100 * (1 - most) : 1,
      value: canGoBack.current ? 'Back' : 'Wait',
    },
    { name: 'reload', weight: 4, value: 'Reload' },
    { name: 'wait', weight: 8, value: 'Wait' },
  ]);
}

export const visitor = actions(() => ({ value: choose() }));

export const alwaysAWayOn = always(
  now(() => !isOutside.current && controls.current.length === 0).implies(
    eventually(() => isOutside.current || controls.current.length > 0).within(
      SECONDS_WITHOUT_CONTROLS,
      'seconds',
    ),
  ),
);
