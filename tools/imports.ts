import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { ROOT } from './programs';

const screens = 'packages/mobile-components/src';
const below = ['packages/core', 'packages/platform', 'translations'];

/** What a part of the house may import besides itself. The first matching folder holds. */
const house: readonly (readonly [folder: string, allowed: readonly string[]])[] = [
  ['app/state', ['packages/core', 'packages/platform']],
  ['app', ['app/state', 'packages', 'translations']],
  [`${screens}/frame`, ['packages', 'translations']],
  [`${screens}/views`, [`${screens}/components`, `${screens}/navigation`, `${screens}/assets`, ...below]],
  [`${screens}/components`, [`${screens}/navigation`, `${screens}/assets`, ...below]],
  [`${screens}/navigation`, below],
  [`${screens}/assets`, []],
  ['packages/core', ['packages/platform', 'translations']],
  ['packages/platform', []],
  ['translations', []],
  ['server', []],
];

/** Libraries that reach the device: only `platform` knows them. */
const device =
  /^(expo-(?!linear-gradient|asset)|react-native-(webview|pdf|blob-util|zip-archive)|@react-native-google-signin\/|@sentry\/)/;

const packages = /^@meridane\/(?:(core|platform|mobile-components)|(translations|server)|(app|tests))\/(.+)$/;
const imports =
  /^\s*(?:import|export)\b[^'";]*?\bfrom\s*'([^']+)'|^\s*import\s*'([^']+)'|\bimport\(\s*'([^']+)'\s*\)/gm;

const isIn = (path: string, folder: string) => path === folder || path.startsWith(`${folder}/`);

const packageOf = (path: string) => /^(packages\/[^/]+|[^/]+)/.exec(path)?.[0];

/** The path of an imported module from the root of the checkout, or nothing for a library. */
function target(file: string, name: string): string | undefined {
  if (name.startsWith('.')) return join(dirname(file), name);
  const [, part, top, app, rest] = packages.exec(name) ?? [];
  if (part) return `packages/${part}/src/${rest}`;
  if (top) return `${top}/src/${rest}`;
  return app ? `${app}/${rest}` : undefined;
}

/** Says what is wrong with an import, or nothing. */
export function faultOf(file: string, name: string): string | undefined {
  const part = house.find(([folder]) => isIn(file, folder));
  if (!part) return undefined;
  const [folder, allowed] = part;
  const path = target(file, name);
  if (path === undefined) {
    const known = folder === 'server' || folder === 'packages/platform' || !device.test(name);
    return known
      ? undefined
      : `${file} reaches the device through ${name}: use a module of packages/platform`;
  }
  // The linter sees a circle only where imports are relative.
  if (!name.startsWith('.') && packageOf(file) === packageOf(path)) {
    return `${file} imports ${name} of its own package: use a relative path`;
  }
  const owner = house.find(([other]) => isIn(path, other))?.[0];
  if (owner === folder || allowed.some((other) => isIn(path, other))) return undefined;
  return `${file} may not import ${name}`;
}

function sources(folder: string): readonly string[] {
  return readdirSync(join(ROOT, folder), { withFileTypes: true })
    .filter((entry) => !/^(node_modules|dist|android|ios|\..*)$/.test(entry.name))
    .flatMap((entry) => {
      const path = `${folder}/${entry.name}`;
      if (entry.isDirectory()) return sources(path);
      return /\.tsx?$/.test(path) ? [path] : [];
    });
}

export function importFaults(): readonly string[] {
  return ['app', 'packages', 'translations', 'server'].flatMap(sources).flatMap((file) => {
    // A test may reach for the local server and for what it checks from outside.
    if (/\.(test|bench)\.tsx?$/.test(file)) return [];
    const text = readFileSync(join(ROOT, file), 'utf8');
    return [...text.matchAll(imports)].flatMap(([, from, bare, late]) => {
      const fault = faultOf(file, from ?? bare ?? late ?? '');
      return fault ? [fault] : [];
    });
  });
}
