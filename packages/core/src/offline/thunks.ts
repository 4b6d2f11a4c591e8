import { defer, mergeMap, type Observable, of } from 'rxjs';
import { lookUp } from '../common/collection';
import { findChapters } from '../lessons/actions';
import { joinProgress } from '../lessons/joinedLesson';
import { getPrivateLessons } from '../lessons/selectors';
import {
  DOWNLOAD_LESSON_MEDIAS,
  UPDATE_ALLOWED_MAX_FILE_SIZE,
  UPDATE_FILE_PRIORITY,
} from '../state/actionTypes';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import {
  getAllFilesWithId,
  getNonPriorityFiles,
  getPriorityFiles,
  getUsedCacheSize,
  sortFilesBySize,
} from './cache';
import { removeMark } from './completeMark';
import { removeOfflineFiles } from './removal';

/** Queues the files of private lessons, of which most chapters are in the device's database only. */
export const queueLessonsMedias =
  (lessonIds: readonly string[], priority: boolean): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const chapters = await dispatch(findChapters(lessonIds));
    for (const lessonId of lessonIds) {
      const shell = lookUp(getPrivateLessons(getState()), lessonId);
      const lesson = shell && joinProgress(shell, undefined, chapters[lessonId]);
      if (lesson) dispatch({ type: DOWNLOAD_LESSON_MEDIAS, lesson, priority });
    }
  };

/** Brings the files of a private lesson before all others, even where the cache has no room. */
export const downloadLessonMedias = (lessonId: string): Thunk<Promise<void>> =>
  queueLessonsMedias([lessonId], true);

/** The largest files that are not needed first, as long as the cache stays above the limit without them. */
function filesAbove(limit: number, state: RootState): readonly string[] {
  const files = Object.entries(sortFilesBySize(getNonPriorityFiles(state.offlineFiles.files), 'desc') ?? {});
  let used = getUsedCacheSize(state);
  const end = files.findIndex(([, { size }]) => {
    used -= size;
    return used <= limit;
  });
  return files.slice(0, end < 0 ? undefined : end).map(([url]) => url);
}

/** Sets the user's own limit, in megabytes, and makes the cache smaller when it holds more. */
export const updateAllowedMaxFileSize =
  (size: number): Thunk =>
  (dispatch, getState) => {
    dispatch({ type: UPDATE_ALLOWED_MAX_FILE_SIZE, size });
    const state = getState();
    if (getUsedCacheSize(state) < size) return;
    // What goes is missing from now on, also when the app ends before the downloads notice.
    const removing = defer(removeMark).pipe(
      mergeMap(() => dispatch(removeOfflineFiles(filesAbove(size, state)))),
    );
    removing.subscribe({ error: () => undefined });
  };

/** A finished lesson's files stay, but they are the next to go when room is needed. */
export const removePriorityFromFilesWithId =
  (id: string): Thunk<Observable<null>> =>
  (dispatch, getState) =>
    defer(() => {
      const files = getAllFilesWithId(getPriorityFiles(getState().offlineFiles.files), id);
      const urls = Object.keys(files ?? {});
      if (urls.length > 0) dispatch({ type: UPDATE_FILE_PRIORITY, newPriority: false, urls });
      return of(null);
    });
