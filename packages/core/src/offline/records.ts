/** A file that was downloaded for use without the network. */
export interface DownloadedFile {
  readonly fileUrl: string;
  /** Megabytes. */
  readonly size: number;
  /** Its name on the device. */
  readonly localFileName: string;
  /** Without the dot. */
  readonly fileExtension: string;
  readonly priority?: boolean;
  /** The lessons, tracks, designs or users that it belongs to. */
  readonly ids?: readonly string[];
}

/** What the device keeps about a downloaded file. */
export interface OfflineFileRecord {
  readonly size: number;
  readonly localFileName: string;
  readonly fileExtension: string;
  /** When it was stored, in milliseconds. */
  readonly date: number;
  /** Does not count against the cache's size and is never cleared to make room. */
  readonly priority: boolean;
  readonly ids: readonly string[];
}

/** A downloaded file as the local database gives it back. */
export interface OfflineFileRow extends OfflineFileRecord {
  readonly url: string;
}

/** A file that waits to be downloaded. */
export interface QueuedDownload {
  readonly fileUrl: string;
  /** Without the dot. */
  readonly fileExtension: string;
  /** The records that use it. */
  readonly ids: readonly string[];
  readonly priority?: boolean;
}
