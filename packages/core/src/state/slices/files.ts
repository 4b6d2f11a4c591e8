import type { UnzippedPackage } from '../../offline/records';
import type { ById } from '../status';

export interface FilesState {
  /** The cache's limit that the user has chosen, in megabytes; 0 is a choice, too. */
  readonly offlineCacheSize?: number;
  /** By the path of the archive. */
  readonly unzippedDirs: ById<UnzippedPackage>;
}

export const initialFiles: FilesState = { unzippedDirs: {} };
