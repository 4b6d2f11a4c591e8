/*
 * Holds the imports of the app's sources to a fixed order of layers. `importFaults` reads the
 * files and picks out the module names with a regular expression; `faultOf` then judges each
 * import alone, while `featureCircles` needs the whole list. Both first turn a name into a path
 * from the root with `target`, and it is these paths, without a look at the disk, that are
 * compared with the folders.
 */
import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { ROOT } from './programs';
import { appSources } from './sources';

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

const core = 'packages/core/src';
const CONTEXT = `${core}/context`;
/**
 * The context's own folder is among them, as its files import each other. `context/actions.ts` may
 * thus import `../design/records`, but not `../lessons/traits`.
 */
const belowContext = ['context', 'state', 'common', 'config', 'design'].map((folder) => `${core}/${folder}`);

const CONSOLE = `${core}/console`;
/** They hand out the console's table of modules, inside a function; nothing else of the app may touch the console. */
const doorsToConsole = ['app/index.ts', `${screens}/frame/remoteControl.web.ts`];

/** Libraries that reach the device: only `platform` knows them. */
const device =
  /^(expo-(?!linear-gradient|asset)|react-native-(webview|pdf|blob-util|zip-archive)|@react-native-(google-signin|firebase)\/|@sentry\/|@dr\.pogodin\/)/;

/**
 * The groups tell where the sources lie: under `packages/…/src`, under `src` of a top folder, or
 * directly in the folder.
 */
const packages = /^@meridane\/(?:(core|platform|mobile-components)|(translations|server)|(app|tests))\/(.+)$/;
/**
 * The three groups are for imports and exports with `from`, bare imports and `import()`. A
 * statement may span several lines, but no quote or semicolon may come before its `from`, so a
 * match can't run on into the next statement.
 */
const imports =
  /^\s*(?:import|export)\b[^'";]*?\bfrom\s*'([^']+)'|^\s*import\s*'([^']+)'|\bimport\(\s*'([^']+)'\s*\)/gm;

/**
 * The slash keeps a folder from matching another whose name merely begins the same way.
 */
const isIn = (path: string, folder: string) => path === folder || path.startsWith(`${folder}/`);

const packageOf = (path: string) => /^(packages\/[^/]+|[^/]+)/.exec(path)?.[0];

/** The path of an imported module from the root of the checkout, or nothing for a library. */
function target(file: string, name: string): string | undefined {
  // `../lessons/traits` in `packages/core/src/context/actions.ts` becomes
  // `packages/core/src/lessons/traits`.
  if (name.startsWith('.')) return join(dirname(file), name);
  const [, part, top, app, rest] = packages.exec(name) ?? [];
  if (part) return `packages/${part}/src/${rest}`;
  if (top) return `${top}/src/${rest}`;
  return app ? `${app}/${rest}` : undefined;
}

/** Says what is wrong with an import, or nothing. */
export function faultOf(file: string, name: string): string | undefined {
  // Order matters in `house`: a file in `app/state` also lies in `app`, and must get the stricter
  // entry. A file in none of the folders has no rules.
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
  if (isIn(file, CONTEXT) && isIn(path, core) && !belowContext.some((other) => isIn(path, other))) {
    return `${file} may not import ${name}: every domain builds on the context`;
  }
  // The path must be exactly that of the table; other modules of the console stay closed even to
  // the doors.
  const isDoor = doorsToConsole.includes(file) && path === `${CONSOLE}/modules`;
  if (isIn(path, CONSOLE) && !isIn(file, CONSOLE) && !isDoor) {
    return `${file} may not import ${name}: the console builds on the app, and no screen runs it`;
  }
  // The owner is found by first match too, so `app/state/tips.ts` can't import `../App`: that
  // belongs to `app`, not to `app/state`.
  const owner = house.find(([other]) => isIn(path, other))?.[0];
  if (owner === folder || allowed.some((other) => isIn(path, other))) return undefined;
  return `${file} may not import ${name}`;
}

type Import = readonly [file: string, name: string];

/**
 * The slash after the name leaves out files that lie directly in `views/`.
 */
const featureOf = (path: string | undefined) => path && /\/views\/([^/]+)\//.exec(path)?.[1];

/** Each circle between the features of `views/`, told by the imports that make it. */
export function featureCircles(all: readonly Import[]): readonly string[] {
  const uses = new Map<string, Map<string, string>>();
  for (const [file, name] of all) {
    const [from, to] = [featureOf(file), featureOf(target(file, name))];
    if (!from || !to || from === to) continue;
    // One import is kept for each pair of features, the last one found; it serves as the example
    // in the message.
    uses.set(from, (uses.get(from) ?? new Map()).set(to, `${file} imports ${name}`));
  }
  const circles: string[] = [];
  const done = new Set<string>();
  // Walks depth first. `way` holds the features from the start to here, each with the import by
  // which it was left.
  const visit = (feature: string, way: readonly (readonly [feature: string, step: string])[]) => {
    const start = way.findIndex(([earlier]) => earlier === feature);
    if (start >= 0) {
      // Features before the start only lead to the circle and aren't part of it.
      const steps = way.slice(start).map(([, step]) => step);
      circles.push(`Features in a circle: ${steps.join(', ')}`);
    } else if (!done.has(feature)) {
      for (const [next, step] of uses.get(feature) ?? []) visit(next, [...way, [feature, step]]);
      // Set only after everything it uses has been followed, so a later way to it neither walks
      // nor reports the same again.
      done.add(feature);
    }
  };
  for (const feature of uses.keys()) visit(feature, []);
  return circles;
}

export function importFaults(): readonly string[] {
  const all = appSources().flatMap((file) =>
    [...readFileSync(join(ROOT, file), 'utf8').matchAll(imports)].map(
      ([, from, bare, late]): Import => [file, from ?? bare ?? late ?? ''],
    ),
  );
  return [...all.flatMap(([file, name]) => faultOf(file, name) ?? []), ...featureCircles(all)];
}
