import type { BrowserContext } from 'playwright-core';

/** What the network does to the app, and what it then leaves out, is no fault of its own. */
const EXPECTED = /is left out|Failed to load resource|net::ERR/;

/** Tells of what the app reports as a fault, also where the screen goes on without it. */
export function watchReports(device: BrowserContext, onReport: (problem: string) => void): void {
  device.on('console', (message) => {
    const text = message.text();
    if (message.type() === 'error' && !EXPECTED.test(text)) onReport(`reported ${text.slice(0, 600)}`);
  });
}
