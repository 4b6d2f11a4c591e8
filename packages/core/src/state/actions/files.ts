import type { LessonRecord } from '../../lessons/records';
import type { DownloadedFile, OfflineFileRow } from '../../offline/records';
import type {
  CLEAN_ALL_OFFLINE_DATA,
  CLEAN_UNZIPPED,
  DOWNLOAD_LESSON_MEDIAS,
  FETCH_FILE,
  FETCH_FILES,
  FILE_UNZIPPED,
  QUEUE_LESSONS_MEDIAS,
  REHYDRATE_OFFLINE_FILES,
  REMOVE_OFFLINE_FILES,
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
  /** The addresses of the removed files. */
  [REMOVE_OFFLINE_FILES]: { readonly payload: readonly string[] };
  [UPDATE_FILE_PRIORITY]: { readonly newPriority: boolean; readonly urls: readonly string[] };
  /** In megabytes. */
  [UPDATE_ALLOWED_MAX_FILE_SIZE]: { readonly size: number };
  [REHYDRATE_OFFLINE_FILES]: { readonly payload: readonly OfflineFileRow[] };
  [FILE_UNZIPPED]: { readonly zipPath: string; readonly dir: string };
  /** The path of the archive. */
  [CLEAN_UNZIPPED]: { readonly url: string };
  [CLEAN_ALL_OFFLINE_DATA]: object;
}
