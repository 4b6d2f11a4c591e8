import { frameShown } from '@meridane/platform/interactions';
import { typeOfFile } from '@meridane/platform/mediaTypes';
import { defer, mergeMap, type Observable, of } from 'rxjs';
import { lookUp } from '../common/collection';
import { memo } from '../common/memo';
import { findChapters } from '../lessons/actions';
import { joinProgress } from '../lessons/joinedLesson';
import { getPrivateLessons } from '../lessons/selectors';
import { selectActiveLesson } from '../progress/selectors';
import { isFinished } from '../progress/traits';
import {
  DOWNLOAD_LESSON_MEDIAS,
  UPDATE_ALLOWED_MAX_FILE_SIZE,
  UPDATE_FILE_PRIORITY,
} from '../state/actionTypes';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import {
  getAllFilesWithId,
  getMaxAllowedCacheSize,
  getNonPriorityFiles,
  getPriorityFiles,
  getUsedCacheSize,
  sortFilesBySize,
} from './cache';
import { removeMark } from './completeMark';
import { getFilesInQuestions } from './media';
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

const isAboveLimit = (state: RootState): boolean => getUsedCacheSize(state) > getMaxAllowedCacheSize(state);

/** What only finished lessons use. There may be tens of thousands of files. */
function filesDoneWith(state: RootState, isPriority: boolean): readonly string[] {
  const { files } = state.offlineFiles;
  const isDone = (lessonId: string) => isFinished(selectActiveLesson(state, lessonId));
  return Object.keys(files).filter((url) => {
    const { priority, ids } = files[url];
    return priority === isPriority && ids.length > 0 && ids.every(isDone);
  });
}

/**
 * For the app's start, before it takes in which lessons it has opened itself: one that was finished on another device, or
 * read again after its end, has kept its priority.
 */
export const releaseFinishedLessons: Thunk = (dispatch, getState) => {
  if (!isAboveLimit(getState())) return;
  const urls = filesDoneWith(getState(), true);
  if (urls.length > 0) dispatch({ type: UPDATE_FILE_PRIORITY, newPriority: false, urls });
};

const isSound = (extension: string): boolean => typeOfFile(extension).startsWith('audio/');

/** Films, sounds and packages: all else takes little room. */
const isLarge = memo(
  (extension: string) => isSound(extension) || /^video\/|\/zip$/.test(typeOfFile(extension)),
);

/** The files of a lesson's questions; nothing where its chapters got lost. */
const findQuestionFiles =
  (lessonId: string): Thunk<Promise<ReadonlySet<string> | undefined>> =>
  async (dispatch) => {
    const chapters = lookUp(await dispatch(findChapters([lessonId])), lessonId);
    return chapters && new Set(getFilesInQuestions(chapters).map(({ fileUrl }) => fileUrl));
  };

/** The largest files of finished lessons, as long as the cache holds more than it may. */
const findFilesToTrim: Thunk<Promise<readonly string[]>> = async (dispatch, getState) => {
  if (!isAboveLimit(getState())) return [];
  await frameShown();
  const state = getState();
  const { files } = state.offlineFiles;
  const largestFirst = filesDoneWith(state, false)
    .filter((url) => isLarge(files[url].fileExtension))
    .sort((a, b) => files[b].size - files[a].size);
  const limit = getMaxAllowedCacheSize(state);
  let used = getUsedCacheSize(state);
  const questionFilesOf = memo((lessonId: string) => dispatch(findQuestionFiles(lessonId)));
  const urls: string[] = [];
  for (const url of largestFirst) {
    if (used <= limit) break;
    const { fileExtension, ids, size } = files[url];
    const inQuestions = isSound(fileExtension) ? await Promise.all(ids.map(questionFilesOf)) : [];
    if (inQuestions.some((found) => !found || found.has(url))) continue;
    urls.push(url);
    used -= size;
  }
  // Their lesson may have been opened meanwhile.
  return urls.filter((url) => !getState().offlineFiles.files[url]?.priority);
};

/** For the app's start. What is left is enough to revise without a network: pictures, and what questions play. */
export const trimFinishedLessons: Thunk<Observable<null>> = (dispatch) =>
  defer(() => dispatch(findFilesToTrim)).pipe(
    mergeMap((urls) => (urls.length > 0 ? dispatch(removeOfflineFiles(urls)) : of(null))),
  );
