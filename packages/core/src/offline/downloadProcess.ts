import { reportException } from '@meridane/platform/crashReporting';
import { remove } from '@meridane/platform/files';
import { interactionsSettled } from '@meridane/platform/interactions';
import { typeOfFile } from '@meridane/platform/mediaTypes';
import {
  bufferTime,
  catchError,
  concatAll,
  concatMap,
  defer,
  filter,
  firstValueFrom,
  from,
  ignoreElements,
  merge,
  mergeMap,
  type Observable,
  of,
  repeat,
  switchMap,
  timer,
  toArray,
} from 'rxjs';
import { randomInteger } from '../common/random';
import { isAppActive } from '../context/selectors';
import { FETCH_FILE, FETCH_FILES, SET_DOWNLOADS_STALLED, SET_FILES_ASIDE } from '../state/actionTypes';
import { reject, resolve } from '../state/lifecycle';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import type { Thunk } from '../state/store';
import { findQueued, getNextFilesToDownload, sortFilesBySize } from './cache';
import { findDeviceRoom, shareRoom } from './deviceRoom';
import { keepFile, makeDownloadFolders, type Receipt, receiveFile } from './downloads';
import { getFilePathWithoutPrefix } from './filePaths';
import { type InterruptedDownloads, interruptedDownloads } from './interruptedDownloads';
import { filesKnown, getLocalPath } from './localPaths';
import { whileUserStays } from './periods';
import type { DownloadedFile, OfflineFileRecord, QueuedDownload } from './records';
import { removeUnusedFiles } from './removal';

const AT_ONCE = 10;
/** To note new files takes the longer the more are on the device: one for so many of these, they are noted together. */
const NOTED_SHARE = 100;

// In milliseconds.
/** What has come is noted while larger files go on: the app may end before these are there. */
const NOTED_EVERY = 10_000;
const IDLE = 5000;
const PAUSE_STEP = 250;
const LONGEST_PAUSE = 7500;

type BatchOutcome = 'stored' | 'failed' | 'resumed' | 'idle';

/** What one run of the process remembers from batch to batch. */
interface Memory {
  /** Addresses in the order of their failures. */
  readonly failed: Set<string>;
  readonly interrupted: InterruptedDownloads;
}

interface Received {
  readonly wanted: QueuedDownload;
  readonly receipt: Receipt;
}

/** How many of the smallest files may show whether the network is there. */
const SAMPLES = 5;

/** Whether a file comes that has come before. Without one, nobody knows. */
async function isNetworkThere(state: RootState, gone: AbortSignal): Promise<boolean> {
  const smallest = Object.entries(sortFilesBySize(state.offlineFiles.files, 'asc') ?? {}).slice(0, SAMPLES);
  if (smallest.length === 0) return false;
  const [fileUrl, { fileExtension, ids, version }] = smallest[randomInteger(0, smallest.length - 1)];
  const receipt = await receiveFile({ fileUrl, fileExtension, ids }, { gone, version });
  if (receipt.kind === 'received') await remove(receipt.path).catch(() => undefined);
  return receipt.kind !== 'failed';
}

const noteStall =
  (isStalled: boolean): Thunk =>
  (dispatch, getState) => {
    if (isStalled !== getState().offlineFiles.isStalled) dispatch({ type: SET_DOWNLOADS_STALLED, isStalled });
  };

/** Files that take the place of an earlier copy leave it behind. */
async function removeReplaced(files: ById<OfflineFileRecord>, stored: readonly DownloadedFile[]) {
  const paths = stored.map(({ fileUrl, localFileName }) =>
    files[fileUrl]?.localFileName === localFileName ? null : getLocalPath(files, fileUrl),
  );
  const replaced = paths.filter((path) => path !== null);
  await Promise.allSettled(replaced.map((path) => remove(getFilePathWithoutPrefix(path))));
}

const isPicture = ({ fileExtension }: QueuedDownload): boolean =>
  typeOfFile(fileExtension).startsWith('image/');

/** Downloads leave the phone to whoever is touching it: nobody while the app is away, when an Android runs no timers. */
const untilAtRest = (): Thunk<Promise<void>> => async (_, getState) => {
  if (isAppActive(getState())) await firstValueFrom(interactionsSettled());
};

/** Puts what has been received among the files that the app uses, and tells of each whether it is there now. */
const keepAll =
  (
    received: readonly Received[],
    before: ById<OfflineFileRecord>,
    gone: AbortSignal,
  ): Thunk<Promise<readonly (Received & { readonly isKept: boolean })[]>> =>
  async (dispatch, getState) => {
    // With thousands of files on the device, to note more of them takes longer than a frame.
    await dispatch(untilAtRest());
    // Only now do the files leave their place for unfinished ones: before, a killed app would not know of them.
    const keepOne = async ({
      wanted: { fileUrl },
      receipt,
    }: Received): Promise<DownloadedFile | undefined> => {
      if (receipt.kind === 'received') return keepFile(receipt).catch(() => undefined);
      const copy = before[fileUrl];
      return receipt.kind === 'unchanged' && copy ? { ...copy, fileUrl } : undefined;
    };
    const kept = await Promise.all(received.map(keepOne));
    // Whoever wanted a file may be gone, and others may want it, too.
    const files = kept
      .filter((file) => file !== undefined)
      .map((file) => ({ ...file, ids: findQueued(getState(), file.fileUrl)?.ids ?? [] }));
    if (files.length > 0 && !gone.aborted) {
      const { files: known } = getState().offlineFiles;
      dispatch({ type: resolve(FETCH_FILES), payload: files });
      await removeReplaced(known, files);
    }
    return received.map((each, i) => ({ ...each, isKept: !!kept[i] }));
  };

/** Downloads the next files. Those that fail stay queued while there is no network; without room, all do. */
const downloadBatch =
  ({ failed, interrupted }: Memory): Thunk<Promise<BatchOutcome>> =>
  (dispatch, getState) =>
    whileUserStays(async (gone) => {
      const { files: before, filesSetAside } = getState().offlineFiles;
      const count = Math.max(AT_ONCE, Object.keys(before).length / NOTED_SHARE);
      const batch = getNextFilesToDownload(getState(), Math.floor(count), failed);
      if (batch.length === 0 && (await dispatch(interrupted.resume))) return 'resumed';
      const deviceRoom = batch.length > 0 ? await dispatch(findDeviceRoom()) : 0;
      if (deviceRoom === 0) {
        await dispatch(removeUnusedFiles());
        return 'idle';
      }
      // Nobody waits for files that failed before, or that are there in an older version.
      const isMissing = ({ fileUrl }: QueuedDownload) => !before[fileUrl] && !filesSetAside[fileUrl];
      if (batch.some(isMissing)) await interrupted.begin();

      await makeDownloadFolders();
      const findPlace = shareRoom(getState(), deviceRoom);
      const tooLarge: QueuedDownload[] = [];
      let hasFailed = false;
      const receiveOne = async (wanted: QueuedDownload): Promise<Received> => {
        const { fileUrl } = wanted;
        const takeRoom = (size: number): boolean => {
          // It has begun to arrive.
          dispatch(noteStall(false));
          const place = findPlace(wanted, size);
          if (place === 'no room in the cache') tooLarge.push(wanted);
          return place === 'found';
        };
        const receipt = await receiveFile(wanted, { gone, takeRoom, version: before[fileUrl]?.version });
        failed.delete(fileUrl);
        if (receipt.kind === 'failed') hasFailed = true;
        if (receipt.kind === 'missing' && !gone.aborted) dispatch({ type: reject(FETCH_FILE), url: fileUrl });
        return { wanted, receipt };
      };
      const { priorityFilesToDownload: urgent } = getState().offlineFiles;
      // The rest of many files waits when the network may be gone, or when somebody needs another one now.
      const goesOn = () =>
        !hasFailed && isAppActive(getState()) && getState().offlineFiles.priorityFilesToDownload === urgent;
      const receiveAll = (downloads: readonly QueuedDownload[], atOnce: number) =>
        from(downloads).pipe(
          mergeMap(async (wanted, i) => {
            if (i >= atOnce) await dispatch(untilAtRest());
            return i < atOnce || goesOn() ? [await receiveOne(wanted)] : [];
          }, atOnce),
          concatAll(),
        );
      // Films that come side by side are all unfinished when the app ends, and each has to come anew. Those that are on
      // the device are only asked for a newer version.
      const isLarge = (wanted: QueuedDownload) => !isPicture(wanted) && !before[wanted.fileUrl]?.version;
      const large = batch.filter(isLarge);
      const small = batch.filter((wanted) => !isLarge(wanted));
      const noted = merge(receiveAll(small, AT_ONCE - 1), receiveAll(large, 1)).pipe(
        bufferTime(NOTED_EVERY),
        filter((received) => received.length > 0),
        concatMap((received) => dispatch(keepAll(received, before, gone))),
        toArray(),
      );
      const received = (await firstValueFrom(noted)).flat();
      if (gone.aborted) return 'failed';

      if (tooLarge.length > 0) dispatch({ type: SET_FILES_ASIDE, downloads: tooLarge, needsRoom: true });
      const left = received
        .filter(
          ({ wanted, receipt, isKept }) =>
            !isKept && receipt.kind !== 'missing' && !tooLarge.includes(wanted),
        )
        .map(({ wanted }) => wanted);
      if (left.length === 0) return 'stored';
      if (left.length < received.length || (await isNetworkThere(getState(), gone))) {
        dispatch({ type: SET_FILES_ASIDE, downloads: left });
        return 'stored';
      }
      for (const { fileUrl } of left) failed.add(fileUrl);
      dispatch(noteStall(true));
      return 'failed';
    });

/** Downloads what waits, batch after batch, for as long as anybody is subscribed. */
export const startDownloadProcess = (): Thunk<Observable<never>> => (dispatch) =>
  defer(() => {
    const memory: Memory = { failed: new Set(), interrupted: interruptedDownloads() };
    let failures = 0;

    const pauseAfter = (outcome: BatchOutcome): number => {
      if (outcome === 'idle') return IDLE;
      if (outcome === 'resumed') return PAUSE_STEP;
      failures = outcome === 'failed' ? failures + 1 : 0;
      return Math.min(failures * PAUSE_STEP, LONGEST_PAUSE);
    };

    const downloadNext = async (): Promise<BatchOutcome> => {
      await dispatch(filesKnown());
      return dispatch(downloadBatch(memory));
    };
    return defer(downloadNext).pipe(
      catchError((error) => {
        reportException(error);
        return of('failed' as const);
      }),
      switchMap((outcome) => timer(pauseAfter(outcome))),
      // Downloads leave the phone to whoever is touching it.
      switchMap(() => interactionsSettled()),
      repeat(),
      ignoreElements(),
    );
  });
