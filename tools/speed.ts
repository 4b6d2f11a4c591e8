/**
 * Plays a learner with years of content on a slow phone and prints what that costs: `npm run speed`, or
 * `npm run speed -- frame` for the scenes of one feature. `speed/README.md` tells more.
 */
import { mkdirSync, readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { parseArgs } from 'node:util';
import { launchBrowser } from './browser';
import { browserBundle } from './bundle';
import { sourcesOf } from './earlier';
import { ROOT } from './programs';
import { comparePhones } from './speed/phone';
import { type Print, report } from './speed/report';
import type { Figures, Scenes } from './speed/scenes';
import { perform } from './speed/stage';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    /** One number of lessons, in place of those that the scenes ask for. */
    lessons: { type: 'string' },
    /** How many times slower than this machine the phone is. */
    slowdown: { type: 'string', default: '4' },
    /** Names the components that each scene has drawn. */
    drawn: { type: 'boolean', default: false },
    /** A folder with the app's browser bundle, in place of one of this checkout. */
    bundle: { type: 'string' },
    /** A commit whose figures are taken in the same run, and stand beside today's. */
    before: { type: 'string' },
    /** A folder for a profile of each scene. */
    profiles: { type: 'string' },
  },
});

const PHONE = 'phone';
const known = [PHONE, ...readdirSync(join(ROOT, 'tools/speed/scenes')).map((file) => basename(file, '.ts'))];
const unknown = positionals.find((feature) => !known.includes(feature));
if (unknown) {
  console.error(`There are no scenes for "${unknown}", but for: ${known.join(', ')}.`);
  process.exit(1);
}
if (values.profiles) mkdirSync(values.profiles, { recursive: true });

const features = new Set(positionals.length > 0 ? positionals : known);
const earlier = values.before && sourcesOf(values.before);
if (features.delete(PHONE)) await comparePhones(Number(values.lessons ?? 2000), earlier);
if (features.size === 0) process.exit();

const slowdown = Number(values.slowdown);
const bundle = values.bundle ?? (await browserBundle());
const bundleBefore = earlier && (await browserBundle(earlier));
const browser = await launchBrowser();
try {
  for (const feature of features) {
    const { scenes }: { readonly scenes: Scenes } = await import(`./speed/scenes/${feature}.ts`);
    const print = report(values.drawn);
    for (const lessons of values.lessons ? [Number(values.lessons)] : (scenes.lessons ?? [2000])) {
      console.log(`\n${feature}, with ${lessons} lessons`);
      const before = new Map<string, Figures>();
      const note: Print = ({ name, figures }) => void before.set(name, figures);
      const show: Print = (result) => print(result, before.get(result.name));
      // The other features still have their turn.
      const playWith = (app: { bundle: string; sources?: string; profiles?: string }, print: Print) =>
        perform(browser, scenes, lessons, { ...app, slowdown }, print).catch((error) => {
          console.error(error);
          process.exitCode = 1;
        });
      if (bundleBefore) await playWith({ bundle: bundleBefore, sources: earlier }, note);
      await playWith({ bundle, profiles: values.profiles }, show);
    }
  }
} finally {
  await browser.close();
}
