import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { CDPSession, Page } from 'playwright-core';

type Span = { readonly start: number; readonly duration: number };

/** What the page notes about itself. */
type Seen = {
  /** Tasks that kept the page from answering for 50 ms or more. */
  readonly tasks: Span[];
  /** From a touch to the frame that shows its effect. */
  readonly touches: Span[];
  /** How often each component was drawn while `counts` was on. */
  drawn: Record<string, number>;
  counts: boolean;
};

declare global {
  var seen: Seen;
}

/** Runs in the page, before the app. */
function install(): void {
  const seen: Seen = { tasks: [], touches: [], drawn: {}, counts: false };
  globalThis.seen = seen;
  const note = (list: Span[]) => (entries: PerformanceObserverEntryList) => {
    for (const { startTime, duration } of entries.getEntries()) list.push({ start: startTime, duration });
  };
  new PerformanceObserver(note(seen.tasks)).observe({ type: 'longtask', buffered: true });
  // Without a threshold, only the slowest are told.
  const events = { type: 'event', buffered: true, durationThreshold: 16 };
  new PerformanceObserver(note(seen.touches)).observe(events);

  interface Fiber {
    readonly tag: number;
    readonly flags: number;
    readonly type: { readonly displayName?: string; readonly name?: string } | null;
    readonly child: Fiber | null;
    readonly sibling: Fiber | null;
    readonly alternate: Fiber | null;
  }
  /** Functions, classes and what wraps them. */
  const COMPONENTS = new Set([0, 1, 11, 14, 15]);
  const HAS_WORKED = 1;
  const count = (fiber: Fiber) => {
    if (COMPONENTS.has(fiber.tag) && fiber.flags & HAS_WORKED) {
      const name = fiber.type?.displayName || fiber.type?.name || 'unnamed';
      seen.drawn[name] = (seen.drawn[name] ?? 0) + 1;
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
      if (seen.counts) count(current);
    },
  };
  // React reports to whatever stands here.
  Object.assign(globalThis, { __REACT_DEVTOOLS_GLOBAL_HOOK__: hook });
}

const sum = (numbers: readonly number[]): number => numbers.reduce((total, number) => total + number, 0);

/** Slows a page down like an average phone, and prints what its main thread does in each step. */
export class Watch {
  private constructor(
    private readonly page: Page,
    private readonly session: CDPSession,
    private readonly profiles: string | undefined,
  ) {}

  /** With a folder for profiles, each step leaves one there that a browser's developer tools open. */
  static async on(page: Page, slowdown: number, profiles?: string): Promise<Watch> {
    // The compiler of this file wraps functions in a helper that the page lacks.
    await page.addInitScript({ content: `globalThis.__name = (f) => f; (${install})()` });
    const session = await page.context().newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    if (profiles) await session.send('Profiler.enable');
    return new Watch(page, session, profiles);
  }

  /** `isStart`: the step loads the page anew. */
  async during(name: string, step: () => Promise<unknown>, isStart = false): Promise<void> {
    const begun = isStart
      ? 0
      : await this.page.evaluate(() => {
          Object.assign(seen, { drawn: {}, counts: true });
          return performance.now();
        });
    if (this.profiles) await this.session.send('Profiler.start');
    const start = Date.now();
    await step();
    const took = Date.now() - start;
    if (this.profiles) {
      const { profile } = await this.session.send('Profiler.stop');
      writeFileSync(join(this.profiles, `${name.replace(/\W+/g, '-')}.cpuprofile`), JSON.stringify(profile));
    }
    // The page hears of a task after its end.
    await this.page.waitForTimeout(100);
    const { tasks, touches, drawn } = await this.page.evaluate(() => {
      seen.counts = false;
      return seen;
    });
    const since = (spans: readonly Span[]) =>
      spans.filter((span) => span.start >= begun).map(({ duration }) => Math.round(duration));
    const long = since(tasks);
    console.log(
      [
        name.padEnd(36),
        `${took}`.padStart(6),
        `${Math.max(0, ...long)}`.padStart(8),
        `${sum(long)}`.padStart(8),
        `${Math.max(0, ...since(touches))}`.padStart(8),
        `${isStart ? '' : sum(Object.values(drawn))}`.padStart(8),
      ].join(''),
    );
  }
}

export const HEADINGS = `${'in milliseconds'.padEnd(36)}  took longest  in all   touch   drawn
${''.padEnd(42)}    task   tasks        (times)`;
