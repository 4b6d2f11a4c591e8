import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { CDPSession, Page } from 'playwright-core';
import type { Demands, Sight } from './scenes';

type Span = { readonly start: number; readonly duration: number };

/** Work that ended in a frame. */
type Frame = Span & {
  /** What the browser took to style, lay out and paint its elements. On a phone, other threads do that. */
  readonly drawing: number;
};

/** What the page notes about itself. */
type Seen = {
  /** Tasks that kept the page from answering for 50 ms or more. */
  readonly tasks: Span[];
  /** Those of 50 ms or more. */
  readonly frames: Frame[];
  /** From a touch to the frame that shows its effect. */
  readonly touches: Span[];
  step: {
    readonly begun: number;
    /** When the first press or key came. */
    touched?: number;
    /** When the frame that shows the step's `until` was drawn. */
    shown?: number;
    /** How often each component was drawn. */
    readonly drawn: Record<string, number>;
    /** The selector of a list's rows, and the most that were there. */
    readonly row?: string;
    rows: number;
  };
};

/** The browser tells of no touch that was answered sooner. */
const SHORTEST_TOUCH = 16;

/** In milliseconds: a page has slid in by then, and its lists are filled. */
const SETTLING = 2500;

declare global {
  var seen: Seen;
  var isShown: (sight: Sight) => boolean;

  interface PerformanceEntry {
    /** Of an event: 0 for one that is no press and no key. */
    readonly interactionId?: number;
    /** Of a frame; 0 when nothing was drawn. */
    readonly styleAndLayoutStart?: number;
    /** What has run before and in the frame. */
    readonly scripts?: readonly { readonly forcedStyleAndLayoutDuration: number }[];
  }
}

/** Runs in the page. */
export function shows(sight: Sight): boolean {
  if (typeof sight !== 'string') return !!document.querySelector(sight.selector);
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const { nodeValue, parentElement: element } = texts.currentNode;
    if (!nodeValue?.includes(sight) || element?.closest('[aria-hidden=true], [inert]')) continue;
    if (element?.checkVisibility()) return true;
  }
  return false;
}

/** Runs in the page. */
function beginStep({ row, until }: Pick<Demands, 'row' | 'until'>): void {
  if (until && globalThis.isShown(until)) throw new Error(`Shown before the step: ${JSON.stringify(until)}`);
  const rows = row ? document.querySelectorAll(row).length : 0;
  const step: Seen['step'] = { begun: performance.now(), drawn: {}, row, rows };
  seen.step = step;
  const look = (sight: Sight) => {
    if (!globalThis.isShown(sight)) return void requestAnimationFrame(() => look(sight));
    // The first task after this frame.
    scheduler.postTask(() => Object.assign(step, { shown: performance.now() }), {
      priority: 'user-blocking',
    });
  };
  if (until) look(until);
}

/** Runs in the page, before the app. */
function install(): void {
  const seen: Seen = { tasks: [], frames: [], touches: [], step: { begun: 0, drawn: {}, rows: 0 } };
  globalThis.seen = seen;
  const note = (list: Span[]) => (entries: PerformanceObserverEntryList) => {
    for (const { startTime, duration, interactionId } of entries.getEntries()) {
      if (interactionId !== 0) list.push({ start: startTime, duration });
    }
  };
  new PerformanceObserver(note(seen.tasks)).observe({ type: 'longtask', buffered: true });
  const noteFrames = (entries: PerformanceObserverEntryList) => {
    for (const { startTime, duration, styleAndLayoutStart, scripts = [] } of entries.getEntries()) {
      const atEnd = styleAndLayoutStart ? startTime + duration - styleAndLayoutStart : 0;
      const between = scripts.reduce((sum, each) => sum + each.forcedStyleAndLayoutDuration, 0);
      seen.frames.push({ start: startTime, duration, drawing: atEnd + between });
    }
  };
  new PerformanceObserver(noteFrames).observe({ type: 'long-animation-frame', buffered: true });
  // Without a threshold, only the slowest are told.
  const events = { type: 'event', buffered: true, durationThreshold: 16 };
  new PerformanceObserver(note(seen.touches)).observe(events);
  const touch = ({ timeStamp }: Event) => {
    seen.step.touched ??= timeStamp;
  };
  for (const type of ['pointerdown', 'keydown']) addEventListener(type, touch, true);

  type Named = { readonly displayName?: string; readonly name?: string };
  interface Fiber {
    readonly tag: number;
    readonly flags: number;
    readonly type: (Named & { readonly render?: Named }) | null;
    readonly child: Fiber | null;
    readonly sibling: Fiber | null;
    readonly alternate: Fiber | null;
  }
  /** Functions, classes and what wraps them. */
  const COMPONENTS = new Set([0, 1, 11, 14, 15]);
  const HAS_WORKED = 1;
  const count = (fiber: Fiber) => {
    if (COMPONENTS.has(fiber.tag) && fiber.flags & HAS_WORKED) {
      const { drawn } = seen.step;
      const name = fiber.type?.displayName || fiber.type?.name || fiber.type?.render?.name || 'unnamed';
      drawn[name] = (drawn[name] ?? 0) + 1;
    }
    if (fiber.alternate?.child === fiber.child) return;
    for (let child = fiber.child; child; child = child.sibling) count(child);
  };
  const hook = {
    supportsFiber: true,
    renderers: new Map(),
    inject: () => 1,
    onCommitFiberUnmount: () => {},
    onPostCommitFiberRoot: () => {},
    onCommitFiberRoot: (_renderer: number, { current }: { readonly current: Fiber }) => {
      count(current);
      const { step } = seen;
      if (step.row) step.rows = Math.max(step.rows, document.querySelectorAll(step.row).length);
    },
  };
  // React reports to whatever stands here.
  Object.assign(globalThis, { __REACT_DEVTOOLS_GLOBAL_HOOK__: hook });
}

const longest = (spans: readonly Span[], since: number): number =>
  Math.round(
    Math.max(
      0,
      ...spans.filter(({ start, duration }) => start + duration > since).map(({ duration }) => duration),
    ),
  );

/** How much of a span the browser has drawn. */
const drawingIn = (frames: readonly Frame[], { start, duration }: Span): number =>
  frames.reduce(
    (sum, frame) =>
      frame.start < start + duration && frame.start + frame.duration > start ? sum + frame.drawing : sum,
    0,
  );

/** Slows a page down like an average phone, and tells what its main thread does in a step. */
export class Watch {
  private constructor(
    private readonly page: Page,
    private readonly session: CDPSession,
    private readonly profiles: string | undefined,
  ) {}

  /** With a folder for profiles, each step leaves one there that a browser's developer tools open. */
  static async on(page: Page, profiles?: string): Promise<Watch> {
    // The compiler of this file wraps functions in a helper that the page lacks.
    await page.addInitScript({
      content: `globalThis.__name = (f) => f; globalThis.isShown = ${shows}; (${install})()`,
    });
    await page.reload();
    const session = await page.context().newCDPSession(page);
    if (profiles) await session.send('Profiler.enable');
    return new Watch(page, session, profiles);
  }

  /** A step may load the page anew: what is seen then starts with that. */
  async during(
    name: string,
    step: () => Promise<unknown>,
    { slowdown, row, until, same }: Demands & { readonly slowdown: number },
  ) {
    const { page, session, profiles } = this;
    await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    if (profiles) await session.send('Profiler.start');
    await page.evaluate(beginStep, { row, until });
    await step();
    if (until) await page.waitForFunction(() => seen.step.shown, undefined, { polling: 50 });
    const ended = await page.evaluate(() => seen.step.shown ?? performance.now());
    // The page hears of a task after its end. What follows a first sight is counted to its end, not up to chance.
    await page.waitForTimeout(until && same?.includes('drawn') ? SETTLING : 100);
    const { tasks, frames, touches, step: noted } = await page.evaluate(() => seen);
    if (profiles) {
      const { profile } = await session.send('Profiler.stop');
      writeFileSync(join(profiles, `${name.replace(/\W+/g, '-')}.cpuprofile`), JSON.stringify(profile));
    }
    await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    // Finding what to press is the script's work, not the app's.
    const start = noted.touched ?? noted.begun;
    const [longestTask] = tasks
      .filter((span) => span.start + span.duration > start)
      .sort((a, b) => b.duration - a.duration);
    return {
      took: Math.round(ended - start),
      touch: noted.touched === undefined ? 0 : Math.max(SHORTEST_TOUCH, longest(touches, start)),
      task: longest(tasks, start),
      drawn: Object.values(noted.drawn).reduce((sum, times) => sum + times, 0),
      rows: noted.rows,
      components: noted.drawn,
      drawing: {
        took: drawingIn(frames, { start, duration: ended - start }),
        task: longestTask ? drawingIn(frames, longestTask) : 0,
      },
    };
  }
}
