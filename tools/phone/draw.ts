/**
 * Plays stories on a phone and draws the screen before each press:
 * `npx tsx tools/phone/draw.ts visit --phone ios --language de --out /tmp/screens`
 */
import { mkdirSync, mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { parseArgs } from 'node:util';
import { withLevelsSeen } from '../../server/src/content/avatars';
import { sampleContent } from '../../server/src/content/sample';
import { startServer } from '../../server/src/server';
import { launchBrowser } from '../browser';
import { bundleFor, PHONES, playStory } from './start';
import { WINDOW } from './window';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    phone: { type: 'string', default: 'android' },
    language: { type: 'string', default: 'en' },
    out: { type: 'string', default: 'screens' },
  },
});
const phone = PHONES.find((name) => name === values.phone);
const language = (['en', 'de'] as const).find((code) => code === values.language);
if (!phone || !language || positionals.length === 0)
  throw new Error('Name stories, perhaps a --phone (android, ios) and a --language (en, de)');

const folder = mkdtempSync(join(tmpdir(), 'phone-'));
const pictures = resolve(values.out);
mkdirSync(pictures, { recursive: true });

/** The pictures in a page come from the server, which has to run for that long. */
async function takePictures(): Promise<void> {
  const browser = await launchBrowser();
  const page = await browser.newPage({ viewport: WINDOW });
  for (const file of readdirSync(pictures).filter((name) => name.endsWith('.html'))) {
    const path = join(pictures, file);
    await page.goto(pathToFileURL(path).href);
    await page.screenshot({ path: path.replace(/html$/, 'png') });
    rmSync(path);
  }
  await browser.close();
}

const script = (await bundleFor([phone], join(folder, 'script')))(phone);
const server = await startServer({ content: withLevelsSeen(sampleContent()) });
try {
  for (const story of positionals)
    await playStory(story, {
      phone,
      language,
      script,
      disk: join(folder, 'disk'),
      server: server.url,
      pictures,
    });
} catch (error) {
  // What doesn't fit is told at a story's end.
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
} finally {
  await takePictures();
  await server.close();
  rmSync(folder, { recursive: true, force: true });
}
console.log(pictures);
