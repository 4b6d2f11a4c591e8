import { existsSync } from 'node:fs';
import type { BrowserContext } from 'playwright-core';

export interface DeviceNetwork {
  /** Cuts the device off the network; what is installed on it keeps working. */
  readonly goOffline: () => Promise<void>;
  readonly goOnline: () => Promise<void>;
}

/** The bundle plays the installed app: it stays within reach when the network is gone. */
export function networkOf(device: BrowserContext, server: string, bundle: string): DeviceNetwork {
  const isInstalled = (url: URL) =>
    url.origin === server && !/^\/(api|media|uploads|socket\.io)\//.test(url.pathname);
  return {
    goOffline: async () => {
      await device.route(isInstalled, async (route) => {
        const { pathname } = new URL(route.request().url());
        const path = /\.\w+$/.test(pathname) ? pathname : '/index.html';
        if (!existsSync(bundle + path)) return route.abort('internetdisconnected');
        await route.fulfill({
          path: bundle + path,
          headers: {
            'Cross-Origin-Opener-Policy': 'same-origin',
            'Cross-Origin-Embedder-Policy': 'credentialless',
          },
        });
      });
      await device.setOffline(true);
    },
    goOnline: async () => {
      await device.setOffline(false);
      // The app may be asking for one of its files just now.
      await device.unrouteAll({ behavior: 'ignoreErrors' });
    },
  };
}
