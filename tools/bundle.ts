import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync } from 'node:fs';
import { join, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('..', import.meta.url));

const CACHE = join(ROOT, '.cache');
const SOURCES = ['app', 'packages', 'translations', 'package-lock.json'];
const LEFT_OUT = /(^|\/)(node_modules|dist|android|ios|\.expo)(\/|$)|\.(test|bench)\.tsx?$|\.node\.ts$/;
const KEPT = 6;

type ExpoOptions = {
  /** The Expo project; a test works on a copy. */
  readonly folder?: string;
};

/** Runs a command of the Expo project; it never asks a question nor reaches out to the network. */
export function expo(
  args: readonly string[],
  { folder = join(ROOT, 'app') }: ExpoOptions = {},
): Promise<void> {
  const child = spawn(process.execPath, [join(ROOT, 'node_modules/expo/bin/cli'), ...args], {
    cwd: folder,
    env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', NODE_ENV: 'production' },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream.on('data', (chunk) => {
      output += chunk;
    });
  }
  return new Promise((resolve, reject) => {
    child.on('error', reject);
    child.on('exit', (code) =>
      code === 0 ? resolve() : reject(new Error(`expo ${args[0]} ended with ${code}\n${output}`)),
    );
  });
}

function filesOf(path: string): readonly string[] {
  const full = join(ROOT, path);
  if (!existsSync(full)) return [];
  if (statSync(full).isFile()) return [path];
  return readdirSync(full, { withFileTypes: true })
    .map((entry) => ({ entry, name: `${path}/${entry.name}` }))
    .filter(({ name }) => !LEFT_OUT.test(name))
    .flatMap(({ entry, name }) => (entry.isDirectory() ? filesOf(name) : entry.isFile() ? [name] : []));
}

/** Tells the app's sources apart: the same text as long as nothing that is bundled has changed. */
function fingerprint(): string {
  const hash = createHash('sha256');
  for (const file of SOURCES.flatMap(filesOf).sort())
    hash.update(file).update(readFileSync(join(ROOT, file)));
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
export async function browserBundle(): Promise<string> {
  const folder = join(CACHE, `web-${fingerprint()}`);
  if (existsSync(folder)) return folder;
  mkdirSync(CACHE, { recursive: true });
  forgetDrafts();
  const draft = `${folder}.${process.pid}`.replace(`${sep}web-`, `${sep}draft-`);
  try {
    await expo(['export', '--platform', 'web', '--output-dir', draft]);
    // Another process may have been faster with the same sources.
    if (!existsSync(folder)) renameSync(draft, folder);
  } finally {
    rmSync(draft, { recursive: true, force: true });
  }
  forgetOldOnes();
  return folder;
}
