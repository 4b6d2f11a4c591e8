/**
 * Plays a learner with years of content on a slow phone and prints what that costs: `npm run speed`, or
 * `npm run speed -- frame` for the scenes of one feature. `speed/README.md` tells more.
 */
import { mkdirSync, readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { parseArgs } from 'node:util';
import { launchBrowser } from './browser';
import { browserBundle } from './bundle';
import { ROOT } from './programs';
import { report } from './speed/report';
import type { Scenes } from './speed/scenes';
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
    /** A folder for a profile of each scene. */
    profiles: { type: 'string' },
  },
});

const known = readdirSync(join(ROOT, 'tools/speed/scenes')).map((file) => basename(file, '.ts'));
const unknown = positionals.find((feature) => !known.includes(feature));
if (unknown) {
  console.error(`There are no scenes for "${unknown}", but for: ${known.join(', ')}.`);
  process.exit(1);
}
if (values.profiles) mkdirSync(values.profiles, { recursive: true });

const bundle = values.bundle ?? (await browserBundle());
const settings = { bundle, slowdown: Number(values.slowdown), profiles: values.profiles };
const browser = await launchBrowser();
try {
  for (const feature of positionals.length > 0 ? positionals : known) {
    const { scenes }: { readonly scenes: Scenes } = await import(`./speed/scenes/${feature}.ts`);
    const print = report(values.drawn);
    for (const lessons of values.lessons ? [Number(values.lessons)] : (scenes.lessons ?? [2000])) {
      console.log(`\n${feature}, with ${lessons} lessons`);
      // The other features still have their turn.
      await perform(browser, scenes, lessons, settings, print).catch((error) => {
        console.error(error);
        process.exitCode = 1;
      });
    }
  }
} finally {
  await browser.close();
}
