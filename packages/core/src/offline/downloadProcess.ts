import { reportException } from '@meridane/platform/crashReporting';
import { interactionsSettled } from '@meridane/platform/interactions';
import {
  catchError,
  defer,
  firstValueFrom,
  ignoreElements,
  type Observable,
  of,
  repeat,
  switchMap,
  timer,
} from 'rxjs';
import { FETCH_FILE, FETCH_FILES } from '../state/actionTypes';
import { reject, resolve } from '../state/lifecycle';
import type { Thunk } from '../state/store';
import { getNextFilesToDownload } from './cache';
import { keepFile, type Receipt, receiveFile } from './downloads';
import { type InterruptedDownloads, interruptedDownloads } from './interruptedDownloads';
import { whileUserStays } from './periods';
import type { DownloadedFile, QueuedDownload } from './records';

const BATCH = 10;

// In milliseconds.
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

/** Downloads the next files. Those that fail stay queued; one that the server does not have is never asked for again. */
const downloadBatch =
  ({ failed, interrupted }: Memory): Thunk<Promise<BatchOutcome>> =>
  (dispatch, getState) =>
    whileUserStays(async (gone) => {
      const batch = getNextFilesToDownload(getState(), BATCH, failed);
      if (batch.length === 0) return (await dispatch(interrupted.resume)) ? 'resumed' : 'idle';
      await interrupted.begin();

      const receiveOne = async (wanted: QueuedDownload) => {
        const { fileUrl } = wanted;
        const receipt = await receiveFile(wanted, gone);
        failed.delete(fileUrl);
        if (receipt.kind === 'failed') failed.add(fileUrl);
        if (receipt.kind === 'missing' && !gone.aborted) dispatch({ type: reject(FETCH_FILE), url: fileUrl });
        return receipt;
      };
      const receipts = await Promise.all(batch.map(receiveOne));

      // With thousands of files on the device, to note more of them takes longer than a frame.
      await firstValueFrom(interactionsSettled());
      // Only now do the files leave their place for unfinished ones: before, a killed app would not know of them.
      const keepOne = async (receipt: Receipt): Promise<readonly DownloadedFile[]> => {
        if (receipt.kind !== 'received') return [];
        try {
          return [await keepFile(receipt)];
        } catch {
          failed.add(receipt.file.fileUrl);
          return [];
        }
      };
      const files = (await Promise.all(receipts.map(keepOne))).flat();
      if (files.length === 0 && receipts.some(({ kind }) => kind !== 'missing')) return 'failed';
      if (!gone.aborted) dispatch({ type: resolve(FETCH_FILES), payload: files });
      return 'stored';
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

    return defer(() => dispatch(downloadBatch(memory))).pipe(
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
