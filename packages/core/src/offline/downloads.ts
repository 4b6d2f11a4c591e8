import { download } from '@meridane/platform/downloader';
import {
  cacheFolder,
  makeFolder,
  makeFolderOutsideBackups,
  moveFile,
  remove,
  sizeOf,
} from '@meridane/platform/files';
import { extensionOfType, typeOfFile } from '@meridane/platform/mediaTypes';
import { defer, type Observable } from 'rxjs';
import { newClientId } from '../common/clientId';
import { FETCH_FILE } from '../state/actionTypes';
import { resolve } from '../state/lifecycle';
import type { Thunk } from '../state/store';
import { findDeviceRoom } from './deviceRoom';
import { getFilePathWithoutPrefix } from './filePaths';
import { getLocalPath, offlineFolder } from './localPaths';
import { whileUserStays } from './periods';
import type { DownloadedFile, QueuedDownload } from './records';

/** Where files lie until they are complete and known; what a killed app leaves here is cleared at the next start. */
export const unfinishedFolder = (): string => `${cacheFolder()}/downloads`;

/** Before files are received: the system may have cleared one away. Where none can be made, each file fails by itself. */
export async function makeDownloadFolders(): Promise<void> {
  await Promise.allSettled([makeFolder(unfinishedFolder()), makeFolderOutsideBackups(offlineFolder())]);
}

/** Other types tell nothing: servers also send files as a mere stream. */
const ACCEPTED: ReadonlySet<string | undefined> = new Set([
  'aac',
  'wav',
  'mp3',
  'm4a',
  'jpg',
  'gif',
  'png',
  'jpeg',
  'mp4',
]);

/** A whole file that is not yet among those that the app uses. */
export interface ReceivedFile {
  readonly kind: 'received';
  readonly file: DownloadedFile;
  readonly path: string;
}

/** A missing file will never come; after a failure it may. `unchanged` means the copy that is on the device. */
export type Receipt =
  | ReceivedFile
  | { readonly kind: 'unchanged' }
  | { readonly kind: 'missing' }
  | { readonly kind: 'refused' }
  | { readonly kind: 'failed' };

export interface Reception {
  readonly gone: AbortSignal;
  /** Says whether there is room for so many megabytes. Asked once for each file, as soon as its size is known. */
  readonly takeRoom?: (size: number) => boolean;
  /** Of the copy on the device. */
  readonly version?: string;
}

/** The server will not give the file; of the 4xx only these two speak of the moment. */
const isRefusal = (status: number): boolean =>
  status >= 400 && status < 500 && status !== 408 && status !== 429;

async function receive(
  wanted: QueuedDownload,
  path: string,
  { gone, version: known, takeRoom = () => true }: Reception,
): Promise<Receipt> {
  let hasRoom: boolean | undefined;
  const accepts = (bytes: number): boolean => {
    hasRoom ??= takeRoom(bytes / 1_000_000);
    return hasRoom;
  };
  const answer = await download(wanted.fileUrl, path, { signal: gone, version: known, accepts });
  if (answer.kind === 'refused') return answer;
  if (answer.kind === 'unanswered') return { kind: 'failed' };
  const { status, mediaType, length, version } = answer;
  if (status === 304 && known) return { kind: 'unchanged' };
  if (status < 200 || status >= 300) return { kind: isRefusal(status) ? 'missing' : 'failed' };

  // An iPhone plays a sound by its extension. The expected one only tells for what the file is used.
  const typeOfAddress = typeOfFile(wanted.fileUrl.replace(/[?#].*/, ''));
  const found = [mediaType, typeOfAddress].map(extensionOfType).find((extension) => ACCEPTED.has(extension));
  const fileExtension = found ?? wanted.fileExtension;
  const localFileName = `${newClientId()}.${fileExtension}`;
  const bytes = length ?? (await sizeOf(path));
  if (!accepts(bytes)) return { kind: 'refused' };
  const file = { ...wanted, localFileName, fileExtension, size: bytes / 1_000_000 };
  return { kind: 'received', path, file: version ? { ...file, version } : file };
}

/** Downloads one file; whatever it does not give back it has removed. */
export async function receiveFile(wanted: QueuedDownload, reception: Reception): Promise<Receipt> {
  const path = `${unfinishedFolder()}/${newClientId()}`;
  const receipt = await receive(wanted, path, reception).catch((): Receipt => ({ kind: 'failed' }));
  if (receipt.kind !== 'received') await remove(path).catch(() => undefined);
  return receipt;
}

/** Puts a file among those that the app uses. */
export async function keepFile({ path, file }: ReceivedFile): Promise<DownloadedFile> {
  await moveFile(path, `${offlineFolder()}/${file.localFileName}`);
  return file;
}

async function fetchFile(wanted: QueuedDownload, reception: Reception): Promise<DownloadedFile> {
  await makeDownloadFolders();
  const receipt = await receiveFile(wanted, reception);
  if (receipt.kind === 'missing') {
    throw Object.assign(new Error('Not found'), { error: 'Not found', code: 404 });
  }
  if (receipt.kind !== 'received' || reception.gone.aborted)
    throw new Error('The file could not be downloaded');
  return keepFile(receipt);
}

/** Downloads a file and tells nobody but the caller. */
export const fetchFileWithoutDispatch =
  (wanted: QueuedDownload): Thunk<Observable<DownloadedFile>> =>
  () =>
    defer(() => whileUserStays((gone) => fetchFile(wanted, { gone })));

/** Downloads a file at once, whatever else waits. */
export const fetchSingleFile =
  ({ fileUrl, fileExtension, ids }: QueuedDownload): Thunk<Observable<DownloadedFile>> =>
  (dispatch, getState) =>
    defer(() =>
      whileUserStays(async (gone) => {
        const room = await dispatch(findDeviceRoom());
        if (room === 0) throw new Error('The device has no room for the file');
        const wanted = { fileUrl, fileExtension, ids, priority: true };
        const file = await fetchFile(wanted, { gone, takeRoom: (size) => size <= room });
        const replaced = getLocalPath(getState().offlineFiles.files, fileUrl);
        dispatch({ type: resolve(FETCH_FILE), payload: file });
        if (replaced) await remove(getFilePathWithoutPrefix(replaced)).catch(() => undefined);
        return file;
      }),
    );
