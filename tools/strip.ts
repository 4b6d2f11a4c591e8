/** Makes the README's strip of screenshots anew: `npx tsx tools/strip.ts`. */
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { openingTheShop } from '../server/src/content/additions/opening';
import { withLevelsSeen } from '../server/src/content/avatars';
import { maya } from '../server/src/content/people';
import { sampleContent } from '../server/src/content/sample';
import { startServer } from '../server/src/server';
import { openLesson } from '../tests/lessons';
import { launchBrowser, logIn, sizes } from './browser';
import { browserBundle } from './bundle';
import { ROOT } from './programs';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** Each goes on from where the one before has stopped. */
const SCENES: readonly ((page: Page) => Promise<unknown>)[] = [
  async function home(page) {
    await page.getByText('Capsules in progress', { exact: true }).waitFor();
    await page.waitForLoadState('networkidle');
    await page.getByTestId('download.banner').waitFor({ state: 'detached', timeout: 120_000 });
  },
  async function catalogue(page) {
    await page.getByRole('tab', { name: 'Explore' }).click();
  },
  async function question(page) {
    await openLesson(page, openingTheShop._id);
    await press(page, 'Start');
    await page.getByRole('radio', { name: 'Two' }).click();
  },
  async function reading(page) {
    await press(page, 'Confirm');
    await press(page, 'Next');
    await page.getByText('Walk round first').waitFor();
  },
];

const STYLE = `
  body { margin: 0; width: max-content; display: flex; gap: 28px; padding: 28px; background: #eef2f3 }
  img { width: ${sizes.phone.width}px; border-radius: 28px; box-shadow: 0 4px 18px #0003 }`;

const server = await startServer({ content: withLevelsSeen(sampleContent()), bundle: await browserBundle() });
const browser = await launchBrowser();
try {
  const page = await browser.newPage({ viewport: sizes.phone, locale: 'en-GB', hasTouch: true });
  await page.goto(server.url);
  await logIn(page, maya);
  const pictures: string[] = [];
  for (const scene of SCENES) {
    await scene(page);
    // Pictures and short animations come to rest.
    await page.waitForTimeout(3000);
    pictures.push(`<img src="data:image/png;base64,${(await page.screenshot()).toString('base64')}">`);
  }
  const strip = await browser.newPage();
  await strip.setContent(`<!doctype html><style>${STYLE}</style>${pictures.join('')}`);
  await strip.locator('body').screenshot({ path: join(ROOT, 'screenshots.png') });
} finally {
  await browser.close();
  await server.close();
}
