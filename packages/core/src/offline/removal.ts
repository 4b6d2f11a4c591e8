import { cacheFolder, remove } from '@meridane/platform/files';
import { catchError, defer, finalize, type Observable, of, shareReplay } from 'rxjs';
import { memo } from '../common/memo';
import { CLEAN_ALL_OFFLINE_DATA, CLEAN_UNZIPPED, REMOVE_OFFLINE_FILES } from '../state/actionTypes';
import type { ById } from '../state/status';
import type { Thunk } from '../state/store';
import { removeMark } from './completeMark';
import { unfinishedFolder } from './downloads';
import { getFilePathWithoutPrefix } from './filePaths';
import { getLocalPathFromState, offlineFolder } from './localPaths';
import { getUnzipData, getUnzippedFolderLocalPath } from './packages';
import { afterDownloads } from './periods';
import type { OfflineFileRecord } from './records';

/** Removals on their way: many views of one broken file ask at the same time. */
const running = new Map<string, Observable<null>>();

/**
 * Deletes the downloaded copy of an address, which is then downloaded anew. With `brokenPath` only that very copy
 * goes: a better one may have come since it failed.
 */
export const removeOfflineFile =
  (url: string, brokenPath?: string): Thunk<Observable<null>> =>
  (dispatch, getState) =>
    defer(() => {
      const known = running.get(url);
      if (known) return known;
      const path = getLocalPathFromState(getState(), url);
      if (!path || (brokenPath && brokenPath !== path)) return of(null);
      const removal = defer(async () => {
        await removeMark();
        await remove(getFilePathWithoutPrefix(path));
        dispatch({ type: REMOVE_OFFLINE_FILES, payload: [url] });
        return null;
      }).pipe(
        finalize(() => running.delete(url)),
        shareReplay(1),
      );
      running.set(url, removal);
      return removal;
    });

/** Those that can't be deleted stay known. */
const removeCopies =
  (urls: readonly string[]): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const removeOne = async (url: string): Promise<readonly string[]> => {
      const path = getLocalPathFromState(getState(), url);
      const unzipped = getUnzipData(getState(), path);
      if (path && unzipped) {
        await remove(getUnzippedFolderLocalPath(unzipped));
        dispatch({ type: CLEAN_UNZIPPED, url: path });
      }
      if (path) await remove(getFilePathWithoutPrefix(path));
      return [url];
    };
    const removed = await Promise.all(urls.map((url) => removeOne(url).catch(() => [])));
    dispatch({ type: REMOVE_OFFLINE_FILES, payload: removed.flat() });
  };

/** Deletes the downloaded copies of these addresses, which are downloaded anew once there is room for them. */
export const removeOfflineFiles =
  (urls: readonly string[]): Thunk<Observable<null>> =>
  (dispatch) =>
    defer(async () => {
      await removeMark();
      await dispatch(removeCopies(urls));
      return null;
    });

const findUnused = memo((files: ById<OfflineFileRecord>): readonly string[] =>
  Object.keys(files).filter((url) => files[url].ids.length === 0),
);

/** Deletes the files of lessons that were withdrawn, and those that a lesson no longer shows. */
export const removeUnusedFiles = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const unused = findUnused(getState().offlineFiles.files);
  if (unused.length > 0) await dispatch(removeCopies(unused));
};

/** Deletes all that was downloaded for the user who leaves. When that fails, the files stay known. */
export const destroyAllOfflineFiles = (): Thunk<Observable<null>> => (dispatch, getState) =>
  defer(async () => {
    await afterDownloads(async () => {
      const packages = Object.values(getState().files.unzippedDirs);
      await remove(offlineFolder());
      // The system clears the cache folder, should this fail.
      const folders = [unfinishedFolder(), ...packages.map(({ dir }) => cacheFolder() + dir)];
      await Promise.allSettled(folders.map(remove));
      dispatch({ type: CLEAN_ALL_OFFLINE_DATA });
    });
    return null;
  }).pipe(catchError(() => of(null)));

/** Clears what downloads have left that the last run did not finish; what it finished stays. */
export const destroyOldOfflineFiles = (): Thunk<Observable<null>> => () =>
  defer(async () => {
    await afterDownloads(() => remove(unfinishedFolder()));
    return null;
  }).pipe(catchError(() => of(null)));
