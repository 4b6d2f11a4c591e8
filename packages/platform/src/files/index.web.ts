import { appendInPlace } from './appendInPlace';
import { forgetObjectUrls } from './objectUrls';
import { findFile, findFolder, split } from './privateFiles';

export const documentFolder = (): string => '/documents';
export const cacheFolder = (): string => '/cache';

export async function makeFolder(path: string): Promise<void> {
  await findFolder(path, true);
}

export const makeFolderOutsideBackups = makeFolder;

export async function exists(path: string): Promise<boolean> {
  return (await kindOf(path)) !== undefined;
}

export const isFolder = async (path: string): Promise<boolean> => (await kindOf(path)) === 'directory';

async function kindOf(path: string): Promise<'file' | 'directory' | undefined> {
  try {
    await findFile(path);
    return 'file';
  } catch {
    return findFolder(path).then(
      () => 'directory',
      () => undefined,
    );
  }
}

export const readText = async (path: string): Promise<string> => (await readFile(path)).text();

export const readFile = async (path: string): Promise<File> => (await findFile(path)).getFile();

export const writeText = (path: string, text: string): Promise<void> => writeFile(path, text);

export const readBytes = async (path: string): Promise<Uint8Array> =>
  new Uint8Array(await (await readFile(path)).arrayBuffer());

export const writeBytes = (path: string, bytes: Uint8Array<ArrayBuffer>): Promise<void> =>
  writeFile(path, new Blob([bytes]));

/** An atomic write: the new content takes the old one's place at once, when it is complete. */
export async function writeFile(path: string, content: Blob | string): Promise<void> {
  const writer = await (await findFile(path, true)).createWritable();
  await writer.write(content);
  await writer.close();
  forgetObjectUrls(path);
}

export const appendText = (path: string, text: string): Promise<void> => appendInPlace(path, text);

export async function moveFile(from: string, to: string): Promise<void> {
  await writeFile(to, await readFile(from));
  await remove(from);
}

export async function remove(path: string): Promise<void> {
  if (!(await exists(path))) return;
  const { folder, name } = split(path);
  await (await findFolder(folder)).removeEntry(name, { recursive: true });
  forgetObjectUrls(path);
}

export async function list(path: string): Promise<readonly string[]> {
  const names: string[] = [];
  for await (const name of (await findFolder(path)).keys()) names.push(name);
  return names;
}

export async function sizeOf(path: string): Promise<number> {
  if ((await kindOf(path)) === 'file') return (await readFile(path)).size;
  const sizes = await Promise.all((await list(path)).map((name) => sizeOf(`${path}/${name}`)));
  return sizes.reduce((sum, size) => sum + size, 0);
}

export async function freeRoom(): Promise<number> {
  const { quota = Number.POSITIVE_INFINITY, usage = 0 } = await navigator.storage.estimate();
  return quota - usage;
}
