import { existsSync, mkdtempSync } from 'node:fs';
import { appendFile, mkdir, readdir, readFile, rename, rm, stat, statfs, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

let root: string | undefined;

/** A phone of its own for each run. */
function phoneFolder(): string {
  root ??= mkdtempSync(join(tmpdir(), 'meridane-'));
  return root;
}

/** The run is over: nothing of its phone stays on this machine. */
export async function removePhone(): Promise<void> {
  if (root) await remove(root);
}

export const documentFolder = (): string => join(phoneFolder(), 'documents');
export const cacheFolder = (): string => join(phoneFolder(), 'cache');

export async function makeFolder(path: string): Promise<void> {
  await mkdir(path, { recursive: true });
}

export const makeFolderOutsideBackups = makeFolder;

export const exists = async (path: string): Promise<boolean> => existsSync(path);

export const isFolder = async (path: string): Promise<boolean> =>
  existsSync(path) && (await stat(path)).isDirectory();

export const readText = (path: string): Promise<string> => readFile(path, 'utf8');

export const writeText = (path: string, text: string): Promise<void> => writeFile(path, text);

export const readBytes = (path: string): Promise<Uint8Array> => readFile(path);

export const writeBytes = (path: string, bytes: Uint8Array): Promise<void> => writeFile(path, bytes);

export const appendText = (path: string, text: string): Promise<void> => appendFile(path, text);

export const moveFile = (from: string, to: string): Promise<void> => rename(from, to);

export const remove = (path: string): Promise<void> => rm(path, { recursive: true, force: true });

export const list = async (path: string): Promise<readonly string[]> => readdir(path);

export async function sizeOf(path: string): Promise<number> {
  const info = await stat(path);
  if (!info.isDirectory()) return info.size;
  const sizes = await Promise.all((await readdir(path)).map((name) => sizeOf(join(path, name))));
  return sizes.reduce((sum, size) => sum + size, 0);
}

export async function freeRoom(): Promise<number> {
  const { bavail, bsize } = await statfs(phoneFolder());
  return bavail * bsize;
}
