import { steadyTime } from '../common/clock';
import { filterValues } from '../common/collection';
import { memo } from '../common/memo';
import { sumOf } from '../common/sum';
import { getDesign } from '../design/design';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import type { DownloadSetAside, OfflineFileRecord, QueuedDownload } from './records';

type Files = ById<OfflineFileRecord>;
type MaybeFiles = Files | null | undefined;

const isEmpty = (files: Files): boolean => Object.keys(files).length === 0;

/** The files that a condition leaves, by address; null when there are none to choose from. */
function pick(files: MaybeFiles, isWanted: (file: OfflineFileRecord) => boolean): Files | null {
  if (!files || isEmpty(files)) return null;
  return filterValues(files, isWanted);
}

export const getNonPriorityFiles = memo((files: MaybeFiles) => pick(files, ({ priority }) => !priority));
export const getPriorityFiles = memo((files: MaybeFiles) => pick(files, ({ priority }) => priority));

export const getAllFilesWithId = (files: MaybeFiles, id: string): Files | null =>
  pick(files, ({ ids }) => ids.includes(id));

export const sortFilesBySize = memo((files: MaybeFiles, order: 'asc' | 'desc'): Files | null => {
  if (!files || isEmpty(files)) return null;
  const sign = order === 'asc' ? 1 : -1;
  return Object.fromEntries(Object.entries(files).sort(([, a], [, b]) => sign * (a.size - b.size)));
});

// All sizes are in megabytes.

/** The limit that the user has chosen; 0 is a limit, too. */
export const getOfflineCacheSize = (state: RootState): number | undefined => state.files.offlineCacheSize;

export const getMaxAllowedCacheSize = (state: RootState): number =>
  getOfflineCacheSize(state) ?? getDesign(state).offlineCacheSize ?? 0;

export const getUsedCacheSize = (state: RootState): number => state.offlineFiles.cacheSizeUsed || 0;

export const getCachedSizeLeft = (state: RootState): number =>
  Math.max(0, getMaxAllowedCacheSize(state) - getUsedCacheSize(state));

export const isAtMaxCacheSize = (state: RootState): boolean => getCachedSizeLeft(state) === 0;

/** So many files in a row that have no place: to ask for the rest would only cost the learner's data. */
const MANY_REFUSALS = 10;

/** No other file will find a place. */
export const isCacheFull = (state: RootState): boolean =>
  isAtMaxCacheSize(state) || state.offlineFiles.refusals >= MANY_REFUSALS;

const FIRST_PAUSE = 15_000;
const LONGEST_PAUSE = 3_600_000;

/** Whether a file that did not come may be tried again: after each failure it waits twice as long. */
const isDue = ({ failures, triedAt, needsRoom }: DownloadSetAside): boolean =>
  !needsRoom && steadyTime() - triedAt >= Math.min(FIRST_PAUSE * 2 ** (failures - 1), LONGEST_PAUSE);

const NONE: ReadonlySet<string> = new Set();

/**
 * What to download next: priority files first, others only while there is room for them. Those that have failed
 * before, given in the order of their failures, wait until nothing else is left, and so do those set aside.
 */
export function getNextFilesToDownload(
  state: RootState,
  count: number,
  failed: ReadonlySet<string> = NONE,
): readonly QueuedDownload[] {
  const { priorityFilesToDownload, filesToCheck, filesToDownload, filesSetAside } = state.offlineFiles;
  const isFull = isCacheFull(state);
  const queues = [priorityFilesToDownload, filesToCheck, ...(isFull ? [] : filesToDownload)];
  const next: QueuedDownload[] = [];
  for (const queue of queues) {
    for (const url of Object.keys(queue)) {
      if (next.length === count) return next;
      if (!failed.has(url)) next.push(queue[url]);
    }
  }
  if (next.length > 0) return next;
  const again = Array.from(failed, (url) => queues.map((queue) => queue[url]).find(Boolean));
  const aside = Object.values(filesSetAside).filter((file) => isDue(file) && (file.priority || !isFull));
  return [...again.filter((download) => download !== undefined), ...aside].slice(0, count);
}

/** The download of an address, if it is still wanted. */
export function findQueued({ offlineFiles }: RootState, url: string): QueuedDownload | undefined {
  const { priorityFilesToDownload, filesToCheck, filesSetAside, filesToDownload } = offlineFiles;
  const queues = [priorityFilesToDownload, filesToCheck, filesSetAside, ...filesToDownload];
  return queues.find((queue) => Object.hasOwn(queue, url))?.[url];
}

const countOf = memo((records: ById<unknown>): number => Object.keys(records).length);

/** How much of what is to come has arrived, in percent. */
export function getDownloadFilesProgress(state: RootState): number {
  const { files, filesToDownload, isDeviceFull } = state.offlineFiles;
  const waiting = sumOf(filesToDownload, countOf);
  if (waiting === 0 || isDeviceFull || isCacheFull(state)) return 100;
  const there = countOf(files);
  return (there / (there + waiting)) * 100;
}
