import type { DownloadSetAside, OfflineFileRecord, QueuedDownload } from '../../offline/records';
import type { ById } from '../status';

/** The files on the device and those that are to come, each by its address. */
export interface OfflineFilesState {
  /** The list of the files on the device has not been read yet: nobody knows what is missing. */
  readonly isAwaited: boolean;
  /** Files that a screen shows meanwhile. */
  readonly filesShown: ById<OfflineFileRecord>;
  readonly files: ById<OfflineFileRecord>;
  /** Reported missing by the server: never asked for again. */
  readonly filesInError: ById<object>;
  /** In portions, the first ones first: tens of thousands can wait, and each change copies one portion only. */
  readonly filesToDownload: readonly ById<QueuedDownload>[];
  readonly priorityFilesToDownload: ById<QueuedDownload>;
  /** On the device, but perhaps replaced by now under the same address. */
  readonly filesToCheck: ById<QueuedDownload>;
  readonly filesSetAside: ById<DownloadSetAside>;
  /** How many files in a row the cache has had no room for. */
  readonly refusals: number;
  /** The device itself has no room left. */
  readonly isDeviceFull: boolean;
  /** Nothing came at the last try, for want of a network or of its servers. */
  readonly isStalled: boolean;
  /** Megabytes. */
  readonly cacheSizeUsed: number;
}

export const initialOfflineFiles: OfflineFilesState = {
  isAwaited: false,
  filesShown: {},
  files: {},
  filesInError: {},
  filesToDownload: [],
  priorityFilesToDownload: {},
  filesToCheck: {},
  filesSetAside: {},
  refusals: 0,
  isDeviceFull: false,
  isStalled: false,
  cacheSizeUsed: 0,
};
