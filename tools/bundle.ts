import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync } from 'node:fs';
import { join, sep } from 'node:path';
import { expo, ROOT } from './programs';

const CACHE = join(ROOT, '.cache');
const SOURCES = ['app', 'packages', 'translations', 'package-lock.json'];
const LEFT_OUT = /(^|\/)(node_modules|dist|android|ios|\.expo)(\/|$)|\.(test|bench)\.tsx?$|\.node\.ts$/;
const KEPT = 6;

function filesOf(root: string, path: string): readonly string[] {
  const full = join(root, path);
  if (!existsSync(full)) return [];
  if (statSync(full).isFile()) return [path];
  return readdirSync(full, { withFileTypes: true })
    .map((entry) => ({ entry, name: `${path}/${entry.name}` }))
    .filter(({ name }) => !LEFT_OUT.test(name))
    .flatMap(({ entry, name }) => (entry.isDirectory() ? filesOf(root, name) : entry.isFile() ? [name] : []));
}

/** A content hash of the app's sources: the same text as long as nothing that is bundled has changed. */
function fingerprint(root: string): string {
  const hash = createHash('sha256');
  for (const file of SOURCES.flatMap((path) => filesOf(root, path)).sort())
    hash.update(file).update(readFileSync(join(root, file)));
  return hash.digest('hex').slice(0, 16);
}

const isRunning = (pid: number): boolean => {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
};

/** Ctrl-C in the middle of a bundle leaves its draft behind. */
function forgetDrafts(): void {
  for (const name of readdirSync(CACHE)) {
    const pid = /^draft-.*\.(\d+)$/.exec(name)?.[1];
    if (pid && !isRunning(Number(pid))) rmSync(join(CACHE, name), { recursive: true, force: true });
  }
}

function forgetOldOnes(): void {
  const folders = readdirSync(CACHE)
    .filter((name) => name.startsWith('web-'))
    .map((name) => ({ path: join(CACHE, name), time: statSync(join(CACHE, name)).mtimeMs }))
    .sort((a, b) => b.time - a.time);
  for (const { path } of folders.slice(KEPT)) rmSync(path, { recursive: true, force: true });
}

/** The folder of the app's browser bundle, made now unless the same sources were bundled before. */
export async function browserBundle(root = ROOT): Promise<string> {
  const folder = join(CACHE, `web-${fingerprint(root)}`);
  if (existsSync(folder)) return folder;
  mkdirSync(CACHE, { recursive: true });
  forgetDrafts();
  const draft = `${folder}.${process.pid}`.replace(`${sep}web-`, `${sep}draft-`);
  try {
    await expo(['export', '--platform', 'web', '--output-dir', draft], { root });
    // Another process may have been faster with the same sources.
    if (!existsSync(folder)) renameSync(draft, folder);
  } finally {
    rmSync(draft, { recursive: true, force: true });
  }
  forgetOldOnes();
  return folder;
}
