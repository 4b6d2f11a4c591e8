import type { LessonRecord } from '../../lessons/records';
import type { DownloadedFile, OfflineFileRow, QueuedDownload } from '../../offline/records';
import type { Action } from '../actions';
import type {
  AWAIT_OFFLINE_FILES,
  CHECK_LESSONS_MEDIAS,
  CLEAN_ALL_OFFLINE_DATA,
  CLEAN_UNZIPPED,
  DOWNLOAD_LESSON_MEDIAS,
  FETCH_FILE,
  FETCH_FILES,
  FILE_UNZIPPED,
  QUEUE_LESSONS_MEDIAS,
  REHYDRATE_OFFLINE_FILES,
  RELEASE_OFFLINE_FILES,
  REMOVE_OFFLINE_FILES,
  SET_DEVICE_FULL,
  SET_DOWNLOADS_STALLED,
  SET_FILES_ASIDE,
  SHOW_OFFLINE_FILES,
  TAKE_IN_FOR_FILES,
  UPDATE_ALLOWED_MAX_FILE_SIZE,
  UPDATE_FILE_PRIORITY,
} from '../actionTypes';
import type { Rejected, Resolved } from '../lifecycle';

/** Downloads are no requests to the app's server: only their outcomes are told. */
export interface FilesActions
  extends Record<Resolved<typeof FETCH_FILES>, { readonly payload: readonly DownloadedFile[] }>,
    Record<Resolved<typeof FETCH_FILE>, { readonly payload: DownloadedFile }>,
    Record<Rejected<typeof FETCH_FILE>, { readonly url: string }> {
  /** Before all other files; without priority, only what the lesson still lacks. */
  [DOWNLOAD_LESSON_MEDIAS]: { readonly lesson: LessonRecord; readonly priority?: boolean };
  /** In the order in which they come. */
  [QUEUE_LESSONS_MEDIAS]: { readonly lessons: readonly LessonRecord[] };
  /** These lessons have changed: a file of theirs may have been replaced under its old address. */
  [CHECK_LESSONS_MEDIAS]: { readonly lessonIds: readonly string[] };
  /** They did not come; with `needsRoom`, because the cache has none for them. */
  [SET_FILES_ASIDE]: { readonly downloads: readonly QueuedDownload[]; readonly needsRoom?: boolean };
  [SET_DEVICE_FULL]: { readonly isFull: boolean };
  [SET_DOWNLOADS_STALLED]: { readonly isStalled: boolean };
  /** The addresses of the removed files, which are wanted again unless nobody uses them. */
  [REMOVE_OFFLINE_FILES]: { readonly payload: readonly string[] };
  [UPDATE_FILE_PRIORITY]: { readonly newPriority: boolean; readonly urls: readonly string[] };
  /** In megabytes. */
  [UPDATE_ALLOWED_MAX_FILE_SIZE]: { readonly size: number };
  /** The list of the files on the device comes later, and what concerns them waits for it. */
  [AWAIT_OFFLINE_FILES]: object;
  /** An action that has waited. */
  [TAKE_IN_FOR_FILES]: { readonly action: Action };
  [REHYDRATE_OFFLINE_FILES]: { readonly payload: readonly OfflineFileRow[] };
  /** Those that the first screen shows come before the list of all. */
  [SHOW_OFFLINE_FILES]: { readonly payload: readonly OfflineFileRow[] };
  [FILE_UNZIPPED]: { readonly zipPath: string; readonly dir: string };
  /** The path of the archive. */
  [CLEAN_UNZIPPED]: { readonly url: string };
  [CLEAN_ALL_OFFLINE_DATA]: object;
  /** Nobody needs them any more, until they are queued again. */
  [RELEASE_OFFLINE_FILES]: object;
}
