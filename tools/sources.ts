import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT } from './programs';

function sources(folder: string): readonly string[] {
  return readdirSync(join(ROOT, folder), { withFileTypes: true })
    .filter((entry) => !/^(node_modules|dist|android|ios|\..*)$/.test(entry.name))
    .flatMap((entry) => {
      const path = `${folder}/${entry.name}`;
      if (entry.isDirectory()) return sources(path);
      return /\.tsx?$/.test(path) && !/\.(test|bench)\.tsx?$/.test(path) ? [path] : [];
    });
}

/** The code of the app and of its server, without tests, as paths from the root of the checkout. */
export const appSources = (): readonly string[] =>
  ['app', 'packages', 'translations', 'server'].flatMap(sources);
