/**
 * What the visitor may do next, and what must hold at each step. `@antithesishq/bombadil` runs this file: the functions
 * that `extract` gets run in the page, all else in a process that outlives the page.
 */
import { always, eventually, now } from '@antithesishq/bombadil';
import {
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

/** What the visitor remembers of the page: the place, told from others by its first control, and what can be pressed. */
const outlook = extract((): string[] => {
  const elements = findControls().map(({ element }) => element);
  const look = numberOf(elements[0]?.className ?? '');
  const { name = '' } = globalThis.meridane?.getCurrentRoute() ?? {};
  return [
    `${name} ${name && (globalThis.meridane?.getOpenModal() ?? '')} ${look}`,
    ...elements.map(
      (element) => `${numberOf(element.className)} ${withoutNumbers(nameOf(getFingerprint(element)))}`,
    ),
  ];
});

const canGoBack = extract(({ navigationHistory: { back } }) => /^http/.test(back.at(-1)?.url ?? ''));

/** Back from the app's first page. */
const isOutside = extract(() => !location.protocol.startsWith('http'));

/** The address has become that of a link, and the page has yet to be loaded. */
const hasLink = extract(
  () => location.pathname !== '/' && performance.getEntriesByType('navigation')[0]?.name !== location.href,
);

/** A page tells it once. */
const start = extract((): VisitStart | null => {
  const { visitStart } = globalThis;
  globalThis.visitStart = undefined;
  return visitStart ?? null;
});

const nameOf = ({ accessibleName, textContent, tag }: Fingerprint) =>
  accessibleName ?? textContent ?? tag ?? '';

let memory = new Memory();
let seed: number | undefined;
let lastSeen = '';
/** What was done last, what was seen before it, and how long the visitor has waited since. */
let deed: ActionTemplate = 'Wait';
let seenBefore = '';
let waits = 0;

/** The weight of what appeals most. */
const BEST = 540;
/** So much more does it draw than what appeals less: few lose their way on long ones. */
const EAGERNESS = 6;

/** In a row, where nothing has come of a deed, or a page still changes. */
const MOST_WAITS = 3;
/** Likewise, where somebody who has just found something new is left with nothing but a way out. */
const LONGEST_HOPE = 10;

/** How often the visitor was at a loss what to do in each place. */
const turns = new Map<string, number>();

function pressedBy(action: ActionTemplate): string | undefined {
  if (typeof action === 'string') return undefined;
  const press = 'Click' in action ? action.Click : 'DoubleClick' in action ? action.DoubleClick : undefined;
  return press && withoutNumbers(nameOf(press.fingerprint));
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
  // Each page that is loaded tells it again.
  if (start.current && seed === undefined) {
    memory = new Memory(start.current.remembered);
    seed = start.current.seed;
  }
  if (isOutside.current) return 'Forward';
  if (hasLink.current) return 'Reload';
  const [view, ...named] = outlook.current;
  const latest = waits === 0 ? deed : 'Wait';
  const leads = latest === 'Back' || latest === 'Reload';
  memory.note({ pressed: pressedBy(latest), leads }, { place: view, controls: named });
  // The app is starting.
  if (!place.current[0]) return 'Wait';
  const there = place.current.join(' ').trim();
  // Whoever left a page that stays blank would never know.
  if (controls.current.length === 0) return 'Wait';
  const turn = (turns.get(there) ?? 0) + 1;
  turns.set(there, turn);
  const occasion = `${seed} ${there} ${turn}`;
  const chance = chanceOf(occasion);
  const isLooking = memory.isCurious;
  if (isLooking && controls.current.length === 1 && waits < LONGEST_HOPE) return 'Wait';
  // Who never lets a page come to rest only gets to know what is there first, often just the way out.
  const seen = outlook.current.join();
  const hasMore = isTyping.current || (seen !== seenBefore && controls.current.length > 1);
  const isAtRest = waits > 0 && seen === lastSeen && hasMore;
  lastSeen = seen;
  if (!isAtRest && waits < MOST_WAITS && chance.happens(0.8)) return 'Wait';
  // The way out comes first on a page: who has just found something new looks on before they take it.
  const inReach = isLooking && controls.current.length > 1 ? controls.current.slice(1) : controls.current;
  const appeals = inReach.map(({ fingerprint }) => memory.appeal(withoutNumbers(nameOf(fingerprint))));
  // Where everything is known, what is known least draws as much as something new does elsewhere.
  const most = Math.max(...appeals);
  const presses = inReach.map(
    ({ fingerprint, x, y }, i): Choice<ActionTemplate> => ({
      name: withoutNumbers(nameOf(fingerprint)),
      weight: BEST * (appeals[i] / most) ** EAGERNESS,
      value: { Click: { fingerprint, point: { x, y } } },
    }),
  );
  const scroll = { origin: middle.current, distance: 100 + chance.below(500) };
  const hasTyped = typeof deed === 'object' && ('TypeText' in deed || 'PressKey' in deed);
  const typing: Choice<ActionTemplate>[] = [
    {
      name: 'type',
      // Who has typed wants to see what comes of it.
      weight: hasTyped ? 60 : 2000,
      value: { TypeText: { text: { Regexp: patternOf(textAt(occasion)) }, delayMillis: 10 } },
    },
    { name: 'enter', weight: 400, value: { PressKey: { code: 13 } } },
  ];
  const action = pickAt(occasion, [
    ...presses,
    ...(isTyping.current ? typing : []),
    { name: 'down', weight: 60, value: { ScrollDown: scroll } },
    { name: 'up', weight: 8, value: { ScrollUp: scroll } },
    { name: 'back', weight: 16, value: canGoBack.current ? 'Back' : 'Wait' },
    { name: 'reload', weight: 4, value: 'Reload' },
    { name: 'wait', weight: 8, value: 'Wait' },
  ]);
  if (typeof action !== 'object' || !('Click' in action) || chance.happens(0.9)) return action;
  return { DoubleClick: { ...action.Click, delayMillis: 80 + chance.below(320) } };
}

export const visitor = actions(() => {
  const action = choose();
  if (action === 'Wait') {
    waits += 1;
  } else {
    waits = 0;
    deed = action;
    seenBefore = lastSeen;
  }
  return { value: action };
});

export const alwaysAWayOn = always(
  now(() => !isOutside.current && controls.current.length === 0).implies(
    eventually(() => isOutside.current || controls.current.length > 0).within(
      SECONDS_WITHOUT_CONTROLS,
      'seconds',
    ),
  ),
);
