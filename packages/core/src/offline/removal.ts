import { cacheFolder, remove } from '@meridane/platform/files';
import { catchError, defer, finalize, type Observable, of, shareReplay } from 'rxjs';
import { CLEAN_ALL_OFFLINE_DATA, REMOVE_OFFLINE_FILES } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { unfinishedFolder } from './downloads';
import { getFilePathWithoutPrefix } from './filePaths';
import { getLocalPathFromState, offlineFolder } from './localPaths';
import { afterDownloads } from './periods';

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

/** Deletes the downloaded copies of these addresses. Those that can't be deleted stay known. */
export const removeOfflineFiles =
  (urls: readonly string[]): Thunk<Observable<null>> =>
  (dispatch, getState) =>
    defer(async () => {
      const removeOne = async (url: string): Promise<readonly string[]> => {
        const path = getLocalPathFromState(getState(), url);
        if (path) await remove(getFilePathWithoutPrefix(path));
        return [url];
      };
      const removed = await Promise.all(urls.map((url) => removeOne(url).catch(() => [])));
      dispatch({ type: REMOVE_OFFLINE_FILES, payload: removed.flat() });
      return null;
    });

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
