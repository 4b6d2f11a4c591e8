import { isIos } from '@meridane/platform/device';
import { documentFolder, exists, moveFile, remove } from '@meridane/platform/files';
import { from, type Observable } from 'rxjs';

const PREFIX = 'file://';

export const getPathFileName = (path = ''): string => path.split(/[\\/]/).at(-1) ?? '';

export const getPathFolder = (path = ''): string => path.slice(0, Math.max(0, path.lastIndexOf('/')));

export const getFilePathWithoutPrefix = (path: string): string =>
  path.startsWith(PREFIX) ? path.slice(PREFIX.length) : path;

export const getFilePathWithPrefix = (path: string): string =>
  path.startsWith(PREFIX) ? path : `${PREFIX}${path}`;

// The players and cameras of iPhones take and give paths as they are, those of Android want addresses.

export const getFilePathWithoutPrefixAndroid = (path: string): string =>
  isIos() ? path : getFilePathWithoutPrefix(path);

export const getFilePathWithPrefixAndroid = (path: string): string =>
  isIos() ? path : getFilePathWithPrefix(path);

/** The last part of an address or path, with its query; what is no text comes back as it is. */
export const getFileNameFromUrl = <T>(value: T): T | string =>
  typeof value === 'string' ? value.slice(value.lastIndexOf('/') + 1) : value;

/** Where the file of this name lies on this device, whatever folder the name came with. */
export const getLocalFileUrlFromName = (name: string): string =>
  getFilePathWithPrefixAndroid(`${documentFolder()}/${getFileNameFromUrl(name)}`);

/** The work has begun whether anybody looks at its outcome or not. */
export function begun<T>(work: Promise<T>): Observable<T> {
  work.catch(() => undefined);
  return from(work);
}

async function keep(path: string): Promise<string> {
  const kept = `${documentFolder()}/${getPathFileName(path)}`;
  if (path !== kept) await moveFile(path, kept);
  return kept;
}

/** Moves a file to where the system never clears it away; emits its new path. */
export const moveFileToFileDir = (path: string): Observable<string> =>
  begun(keep(getFilePathWithoutPrefix(path)));

/** The plain path at which a file is now: it may have been moved to the document folder, which moves with an iPhone's updates. */
export async function findLocalFile(file: string): Promise<string | undefined> {
  for (const path of [file, getLocalFileUrlFromName(file)].map(getFilePathWithoutPrefix)) {
    if (await exists(path)) return path;
  }
  return undefined;
}

export const checkIfFileExist = (path: string): Observable<boolean> =>
  begun(exists(getFilePathWithoutPrefix(path)));

export const deleteFileOrFolder = (path: string): Observable<void> =>
  begun(remove(getFilePathWithoutPrefix(path)));

/** Other names may hide anything: pictures are only drawn from files that say what they are. */
export const isValidImageLocalPath = (path: string | null | undefined): boolean =>
  /\.(jpg|jpeg|png|gif)$/.test(path ?? '');
