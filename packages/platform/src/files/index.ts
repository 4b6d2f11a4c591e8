import { mkdir } from '@dr.pogodin/react-native-fs';
import { Directory, File, FileMode, Paths } from 'expo-file-system';
import { getFreeDiskStorageAsync, moveAsync } from 'expo-file-system/legacy';
import { isAndroid, isIos } from '../device';
import { toPath, toUri } from './uri';

// All paths are plain: absolute, without "file://" and without a slash at the end.

const at = (path: string) =>
  Paths.info(toUri(path)).isDirectory ? new Directory(toUri(path)) : new File(toUri(path));

/** Asked for once: the library makes a native object at each call, and every picture needs its folder at every change. */
function folder(find: () => Directory): () => string {
  let path: string | undefined;
  return () => {
    path ??= toPath(find().uri);
    return path;
  };
}

/** Kept until the app is removed. */
export const documentFolder = folder(() => Paths.document);
/** The system may empty it. */
export const cacheFolder = folder(() => Paths.cache);

/** Makes a folder with those above it; one that is there already stays. */
export async function makeFolder(path: string): Promise<void> {
  new Directory(toUri(path)).create({ intermediates: true, idempotent: true });
}

/** The same for what can be downloaded again: an iPhone's backup leaves the folder out with all in it. */
export const makeFolderOutsideBackups = (path: string): Promise<void> =>
  isIos() ? mkdir(path, { NSURLIsExcludedFromBackupKey: true }) : makeFolder(path);

export const exists = async (path: string): Promise<boolean> => Paths.info(toUri(path)).exists;

export const isFolder = async (path: string): Promise<boolean> =>
  Paths.info(toUri(path)).isDirectory === true;

/** iPhones refuse a text that was cut off within a character: the rest of it is read all the same. */
export function readText(path: string): Promise<string> {
  const file = new File(toUri(path));
  return file.text().catch(async () => new TextDecoder().decode(await file.bytes()));
}

/** Replaces what the file held. */
export async function writeText(path: string, text: string): Promise<void> {
  new File(toUri(path)).write(text);
}

export const readBytes = (path: string): Promise<Uint8Array> => new File(toUri(path)).bytes();

/** Replaces what the file held. */
export async function writeBytes(path: string, bytes: Uint8Array): Promise<void> {
  new File(toUri(path)).write(bytes);
}

/** Writes at the end of the file, at the cost of the text alone. */
export async function appendText(path: string, text: string): Promise<void> {
  const file = new File(toUri(path));
  if (!file.exists) file.create();
  // The library's plain way of appending ends the app when an iPhone has no room left.
  const end = file.open(FileMode.Append);
  try {
    end.writeBytes(new TextEncoder().encode(text));
  } finally {
    end.close();
  }
}

/**
 * Moves or renames a file; one that stands in its place is replaced. The library's newer way takes both addresses apart,
 * which costs more than all else that a download does on the phone. It has its turn where Android refuses the older one,
 * a bare renaming, as between two disks.
 */
export const moveFile = (from: string, to: string): Promise<void> =>
  moveAsync({ from: toUri(from), to: toUri(to) }).catch(async (error) => {
    // It would remove what stands in the new place all the same.
    if (!(await exists(from))) throw error;
    await new File(toUri(from)).move(new File(toUri(to)), { overwrite: true });
  });

/** Deletes a file or a folder with all in it; nothing when there is none. */
export async function remove(path: string): Promise<void> {
  if (await exists(path)) at(path).delete();
}

/** The names in a folder. */
export const list = async (path: string): Promise<readonly string[]> =>
  new Directory(toUri(path)).list().map(({ name }) => name);

/** In bytes; of a folder, with all in it. */
export const sizeOf = async (path: string): Promise<number> => at(path).size ?? 0;

/**
 * What is left on the device for the app, in bytes. On Android the library's newer way counts what only the system may
 * fill; on iPhones its older one counts what the system has yet to clear away.
 */
export const freeRoom = async (): Promise<number> =>
  isAndroid() ? getFreeDiskStorageAsync() : Paths.availableDiskSpace;
