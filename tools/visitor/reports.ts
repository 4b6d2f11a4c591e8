import type { BrowserContext } from 'playwright-core';

const NOT_DRAWN = 'Failed to draw:';

/** What only a mistake of the program brings forth. All else that it reports may be the network's doing. */
const MISTAKE = new RegExp(`\\b(TypeError|ReferenceError|RangeError)\\b|React|^${NOT_DRAWN}`);
const NO_ANSWER = /Failed to fetch|Failed to load/;

/** Tells of the mistakes that the app reports, also where the screen goes on without what has failed. */
export async function watchReports(
  device: BrowserContext,
  onReport: (problem: string) => void,
): Promise<void> {
  device.on('console', (message) => {
    const text = message.text();
    if (message.type() === 'error' && MISTAKE.test(text) && !NO_ANSWER.test(text))
      onReport(`reported ${text.slice(0, 600)}`);
  });
  // What fails to draw is reported twice: by React, and by the app that goes on without it.
  await device.addInitScript((title) => {
    const reported = new WeakSet<object>();
    const { error: report } = console;
    console.error = (...values: readonly unknown[]) => {
      report(...values);
      const [error] = values;
      if (!(error instanceof Error)) return;
      if (reported.has(error)) report(title, error.stack);
      reported.add(error);
    };
  }, NOT_DRAWN);
}
