import { exists, makeFolderOutsideBackups, readText, remove, writeText } from '@meridane/platform/files';
import { offlineFolder } from './localPaths';
import type { DownloadSetAside, QueuedDownload } from './records';

/** What lies beside the downloads once nothing waits any more. */
export interface CompleteMark {
  /** The last change of a lesson until then. */
  readonly since: string;
  /** How much the cache could still hold, in megabytes, when it had no room for some files. */
  readonly left?: number;
  /** What the server did not give. */
  readonly setAside: readonly QueuedDownload[];
}

const path = (): string => `${offlineFolder()}/complete`;

/** Without the mark the lessons are looked at once more: no reason to stop the downloads. */
const ignore = (): undefined => undefined;

export async function setMark(since: string, left: number | undefined, aside: readonly DownloadSetAside[]) {
  const setAside = aside.map(({ fileUrl, fileExtension, ids, priority }) => ({
    fileUrl,
    fileExtension,
    ids,
    priority,
  }));
  const mark: CompleteMark = { since, left, setAside };
  await makeFolderOutsideBackups(offlineFolder())
    .then(() => writeText(path(), JSON.stringify(mark)))
    .catch(ignore);
}

/** Nothing of a mark that earlier versions have left: they did not note who uses which file. */
export async function readMark(): Promise<CompleteMark | undefined> {
  try {
    const mark = (await exists(path())) ? JSON.parse(await readText(path())) : undefined;
    return typeof mark?.since === 'string' && Array.isArray(mark.setAside) ? mark : undefined;
  } catch {
    return undefined;
  }
}

/** Something is missing from now on. */
export const removeMark = (): Promise<void> => remove(path()).catch(ignore);

/** What did not come in an earlier run of the app, and is not waited for in this one either. */
export const findFilesSetAside = async (): Promise<readonly QueuedDownload[]> =>
  (await readMark())?.setAside ?? [];
