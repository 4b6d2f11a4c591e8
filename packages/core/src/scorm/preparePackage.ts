import { exists } from '@meridane/platform/files';
import { defer, lastValueFrom, type Observable, retry } from 'rxjs';
import { fetchSingleFile } from '../offline/downloads';
import { getFilePathWithoutPrefix } from '../offline/filePaths';
import { filesKnown, getLocalPathFromState } from '../offline/localPaths';
import { getUnzipData, getUnzippedFolderLocalPath, unzipFile } from '../offline/packages';
import type { UnzippedPackage } from '../offline/records';
import { removeOfflineFile } from '../offline/removal';
import type { Thunk } from '../state/store';

/** The pause before what has failed on the way to a package is tried again, in milliseconds. */
export const PACKAGE_RETRY_DELAY = 1000;

interface WantedPackage {
  /** Of the archive. */
  readonly url: string;
  readonly lessonId: string;
  readonly pageId: string;
}

/** One try, which skips what is there already. */
const bringPackage =
  (
    { url, lessonId, pageId }: WantedPackage,
    onDamaged: () => Promise<unknown>,
  ): Thunk<Promise<UnzippedPackage>> =>
  async (dispatch, getState) => {
    await dispatch(filesKnown());
    const copy = () => getLocalPathFromState(getState(), url) ?? '';
    const known = getUnzipData(getState(), copy());
    // The system clears the cache folder when it needs room.
    if (known && (await exists(getUnzippedFolderLocalPath(known)))) return known;

    if (!copy() || !(await exists(getFilePathWithoutPrefix(copy())))) {
      await lastValueFrom(dispatch(fetchSingleFile({ fileUrl: url, fileExtension: 'zip', ids: [lessonId] })));
    }
    const zipLocalPath = copy();
    try {
      await lastValueFrom(dispatch(unzipFile({ zipLocalPath, lessonId, chapterId: pageId })));
    } catch (error) {
      await onDamaged();
      throw error;
    }
    const unzipped = getUnzipData(getState(), zipLocalPath);
    if (!unzipped) throw new Error('The package is gone again');
    return unzipped;
  };

/** A try outlives its page. Who comes back meanwhile waits for it, in place of filling the same folder beside it. */
const running = new Map<string, Promise<UnzippedPackage>>();

/** Downloads and unpacks a package unless that is done, and goes on trying for as long as somebody listens. */
export const preparePackage =
  (wanted: WantedPackage): Thunk<Observable<UnzippedPackage>> =>
  (dispatch) => {
    const key = `${wanted.pageId} ${wanted.url}`;
    let wasReplaced = false;
    // Once only: an archive that is damaged on the server too would be downloaded every second.
    const replaceCopy = async () => {
      if (wasReplaced) return;
      wasReplaced = true;
      await lastValueFrom(dispatch(removeOfflineFile(wanted.url)));
    };
    return defer(() => {
      const attempt =
        running.get(key) ?? dispatch(bringPackage(wanted, replaceCopy)).finally(() => running.delete(key));
      running.set(key, attempt);
      return attempt;
    }).pipe(retry({ delay: PACKAGE_RETRY_DELAY }));
  };
