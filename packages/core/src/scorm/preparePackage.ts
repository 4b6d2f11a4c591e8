import { exists } from '@meridane/platform/files';
import { defer, lastValueFrom, type Observable, retry } from 'rxjs';
import { addNotification, OWN_NOTICE } from '../context/notices';
import { t } from '../i18n/translate';
import { fetchSingleFile } from '../offline/downloads';
import { getFilePathWithoutPrefix } from '../offline/filePaths';
import { filesKnown, getLocalPathFromState } from '../offline/localPaths';
import { getUnzipData, getUnzippedFolderLocalPath, hasRoomToUnzip, unzipFile } from '../offline/packages';
import type { UnzippedPackage } from '../offline/records';
import type { Thunk } from '../state/store';

/** The pause before what has failed on the way to a package is tried again, in milliseconds. */
export const PACKAGE_RETRY_DELAY = 1000;

interface WantedPackage {
  /** Of the archive. */
  readonly url: string;
  readonly lessonId: string;
  readonly pageId: string;
}

/** What earlier tries for the same page have met. */
interface Past {
  /** The device had no room for what the archive holds. */
  wasFull: boolean;
  /** How often the archive could not be unpacked all the same. */
  failures: number;
  /** Once only: one that is damaged on the server too would be downloaded every second. */
  wasReplaced: boolean;
}

/** One try, which skips what is there already. */
const bringPackage =
  ({ url, lessonId, pageId }: WantedPackage, past: Past): Thunk<Promise<UnzippedPackage>> =>
  async (dispatch, getState) => {
    await dispatch(filesKnown());
    const copy = () => getLocalPathFromState(getState(), url) ?? '';
    const known = getUnzipData(getState(), copy());
    // The system clears the cache folder when it needs room.
    if (known && (await exists(getUnzippedFolderLocalPath(known)))) return known;

    const isThere = copy() && (await exists(getFilePathWithoutPrefix(copy())));
    // The system may have cleared what was unpacked so far.
    const isDamaged = past.failures > 1 && !past.wasReplaced;
    if (!isThere || isDamaged) {
      await lastValueFrom(dispatch(fetchSingleFile({ fileUrl: url, fileExtension: 'zip', ids: [lessonId] })));
      past.wasReplaced ||= isDamaged;
    }
    const zipLocalPath = copy();
    // Phones make room when they must, so the first try doesn't ask. Further ones would fill the device every second.
    if (past.wasFull && !(await hasRoomToUnzip(zipLocalPath)))
      throw new Error('The device has no room for the package');
    try {
      await lastValueFrom(dispatch(unzipFile({ zipLocalPath, lessonId, chapterId: pageId })));
    } catch (error) {
      if (!(await hasRoomToUnzip(zipLocalPath))) {
        if (!past.wasFull)
          dispatch(addNotification({ ...OWN_NOTICE, title: t('global-user:downloads.deviceFull') }));
        past.wasFull = true;
      } else past.failures += 1;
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
    const past: Past = { wasFull: false, failures: 0, wasReplaced: false };
    return defer(() => {
      const attempt =
        running.get(key) ?? dispatch(bringPackage(wanted, past)).finally(() => running.delete(key));
      running.set(key, attempt);
      return attempt;
    }).pipe(retry({ delay: PACKAGE_RETRY_DELAY }));
  };
