/** A file that waits to be downloaded. */
export interface QueuedDownload {
  readonly fileUrl: string;
  /** Without the dot. */
  readonly fileExtension: string;
  /** The lessons, tracks, designs or users that it belongs to. */
  readonly ids: readonly string[];
  /** Comes first, does not count against the cache's size and is never cleared to make room. */
  readonly priority?: boolean;
}

/** A download that nothing waits for: it did not come while others did, or the cache has no room for it. */
export interface DownloadSetAside extends QueuedDownload {
  readonly failures: number;
  /** By the clock that nobody can set. */
  readonly triedAt: number;
  /** It is wanted again as soon as the cache may hold more. */
  readonly needsRoom: boolean;
}

/** A file that was downloaded for use without the network. */
export interface DownloadedFile extends Omit<QueuedDownload, 'ids'> {
  /** Megabytes. */
  readonly size: number;
  /** Its name on the device. */
  readonly localFileName: string;
  readonly ids?: readonly string[];
  /** As the server names it, where it does. */
  readonly version?: string;
}

/** What the device keeps about a downloaded file. */
export interface OfflineFileRecord {
  readonly size: number;
  readonly localFileName: string;
  readonly fileExtension: string;
  /** When it was stored, in milliseconds; negative once a lesson that uses it has changed: it may have been replaced. */
  readonly date: number;
  readonly priority: boolean;
  /** Nobody uses it any more when there is none. */
  readonly ids: readonly string[];
  readonly version?: string;
}

/** A downloaded file as the local database gives it back. */
export interface OfflineFileRow extends OfflineFileRecord {
  readonly url: string;
}

/** Where the package of an archive was unpacked, from the cache folder on; it begins with "/". */
export interface UnzippedPackage {
  readonly dir: string;
}
