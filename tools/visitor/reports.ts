import type { BrowserContext } from 'playwright-core';

/** What only a mistake of the program brings forth. All else that it reports may be the network's doing. */
const MISTAKE = /\b(TypeError|ReferenceError|RangeError)\b|React/;
const NO_ANSWER = /Failed to fetch|Failed to load/;

/** Tells of the mistakes that the app reports, also where the screen goes on without what has failed. */
export function watchReports(device: BrowserContext, onReport: (problem: string) => void): void {
  device.on('console', (message) => {
    const text = message.text();
    if (message.type() === 'error' && MISTAKE.test(text) && !NO_ANSWER.test(text))
      onReport(`reported ${text.slice(0, 600)}`);
  });
}
