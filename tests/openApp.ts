import { withLevelsSeen } from '@meridane/server/content/avatars';
import { sampleContent } from '@meridane/server/content/sample';
import type { Content } from '@meridane/server/content/types';
import { type LearningServer, startServer } from '@meridane/server/server';
import type { Browser, BrowserContext, Page } from 'playwright-core';
import { afterAll, inject, onTestFailed } from 'vitest';
import { launchBrowser, logIn, type Size, sizes } from '../tools/browser';
import { type DeviceNetwork, networkOf } from '../tools/deviceNetwork';
import { pressAtEase } from './finger';

export type AppOptions = {
  /** Signs in the sample's person of this role ("learner", "manager" …); without it the app opens on its login screen. */
  readonly as?: string;
  readonly size?: Size;
  readonly language?: string;
  /** Only for the file's first app: all apps of a test file share one server. */
  readonly content?: Content;
  /** Likewise. Without it a new level brings no congratulation, which would cover the page that a test is about. */
  readonly celebrates?: boolean;
  readonly path?: string;
};

export type OpenedApp = DeviceNetwork & {
  readonly page: Page;
  readonly server: LearningServer;
  /** Ends the app and starts it again on the same device. */
  readonly restart: () => Promise<void>;
  readonly close: () => Promise<void>;
};

let server: Promise<LearningServer> | undefined;
let browser: Promise<Browser> | undefined;

afterAll(async () => {
  await (await browser)?.close();
  await (await server)?.close();
});

async function newDevice(options: AppOptions): Promise<BrowserContext> {
  browser ??= launchBrowser();
  const device = await (await browser).newContext({
    viewport: sizes[options.size ?? 'phone'],
    hasTouch: options.size !== 'desktop',
    locale: options.language ?? 'en-GB',
    reducedMotion: 'reduce',
  });
  await device.addInitScript(pressAtEase);
  return device;
}

const serverFor = ({ content = sampleContent(), celebrates }: AppOptions, bundle: string) =>
  startServer({ content: celebrates ? content : withLevelsSeen(content), bundle });

/** Opens the app on a fresh device, on the learning server of this test file. */
export async function openApp(options: AppOptions = {}): Promise<OpenedApp> {
  const made = inject('bundle');
  if ('problem' in made) throw new Error(made.problem);
  const bundle = made.folder;
  server ??= serverFor(options, bundle);
  const own = await server;
  const device = await newDevice(options);
  const page = await device.newPage();
  onTestFailed(async () => {
    if (!page.isClosed()) console.log(`What the app shows:\n${await page.locator('body').ariaSnapshot()}`);
  });
  await page.goto(own.url + (options.path ?? '/'));

  if (options.as) {
    const person = own.state.content.people.find(({ role }) => role === options.as);
    if (!person) throw new Error(`The content has no ${options.as}`);
    await logIn(page, person);
  }

  return {
    page,
    server: own,
    ...networkOf(device, own.url, bundle),
    restart: async () => {
      await page.evaluate(() => globalThis.meridane?.save());
      await page.reload();
    },
    close: () => device.close(),
  };
}
