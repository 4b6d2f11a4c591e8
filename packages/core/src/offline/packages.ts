import { cacheFolder, freeRoom, isFolder, list, remove } from '@meridane/platform/files';
import { unpack, unpackedSize } from '@meridane/platform/zip';
import { defer, type Observable } from 'rxjs';
import { CLEAN_UNZIPPED, FILE_UNZIPPED } from '../state/actionTypes';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import { getFilePathWithoutPrefix } from './filePaths';
import { whileUserStays } from './periods';
import type { UnzippedPackage } from './records';

interface PackageArchive {
  /** The downloaded archive. */
  readonly zipLocalPath: string;
  readonly lessonId: string;
  readonly chapterId: string;
}

/** The folder is emptied before it is filled: an id that leads elsewhere would cost other files. */
function packageDir(...ids: readonly string[]): string {
  if (ids.some((id) => /^\.{0,2}$|[\\/]/.test(id)))
    throw new Error('A package needs an id that can name a folder');
  return ids.map((id) => `/${id}`).join('');
}

/** Files take somewhat more room than their size. In bytes. */
const SPARE = 20_000_000;

/** Whether the device has room for what the archive holds. */
export async function hasRoomToUnzip(zipLocalPath: string): Promise<boolean> {
  // A damaged archive doesn't tell: it fails when it is unpacked.
  const size = await unpackedSize(getFilePathWithoutPrefix(zipLocalPath)).catch(() => 0);
  return size + SPARE <= (await freeRoom());
}

/** Many archives hold all their files in one folder. */
async function findTop(dir: string): Promise<string> {
  const [name, ...others] = await list(cacheFolder() + dir);
  const isWrapped = name !== undefined && others.length === 0;
  return isWrapped && (await isFolder(`${cacheFolder()}${dir}/${name}`)) ? `${dir}/${name}` : dir;
}

/** Unpacks a downloaded package in place of an earlier one; emits the archive's path. */
export const unzipFile =
  ({ zipLocalPath, lessonId, chapterId }: PackageArchive): Thunk<Observable<string>> =>
  (dispatch, getState) =>
    defer(() =>
      whileUserStays(async () => {
        try {
          const dir = packageDir(lessonId, chapterId);
          // Else a folder that is half filled, or filled from another archive, would pass for the earlier one.
          for (const [url, earlier] of Object.entries(getState().files.unzippedDirs)) {
            if (`${earlier.dir}/`.startsWith(`${dir}/`)) dispatch({ type: CLEAN_UNZIPPED, url });
          }
          const folder = cacheFolder() + dir;
          await remove(folder);
          await unpack(getFilePathWithoutPrefix(zipLocalPath), folder).catch(async (error) => {
            // Half a package would take the room that the learner's own work needs.
            await remove(folder).catch(() => undefined);
            throw error;
          });
          dispatch({ type: FILE_UNZIPPED, zipPath: zipLocalPath, dir: await findTop(dir) });
          return zipLocalPath;
        } catch (error) {
          console.warn('A package could not be unpacked', error);
          throw error;
        }
      }),
    );

export const getUnzipData = (
  state: RootState,
  zipLocalPath: string | null | undefined,
): UnzippedPackage | undefined => (zipLocalPath ? state.files.unzippedDirs[zipLocalPath] : undefined);

export const getUnzippedFolderLocalPath = ({ dir }: UnzippedPackage): string => cacheFolder() + dir;
