import { exists, makeFolder, remove, writeText } from '@meridane/platform/files';
import { getPrivateLessonFromId } from '../lessons/selectors';
import { DOWNLOAD_LESSON_MEDIAS, PULL_LESSONS_FROM_DB } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { isAtMaxCacheSize } from './cache';
import { offlineFolder } from './localPaths';

// The queues end with the app, and the lessons that were stored come back without their chapters: after a run that did
// not finish its downloads, each lesson has to be read once to know what is still missing.

/** Few enough that reading them holds no touch back. */
const LESSONS_AT_ONCE = 5;

/** Lies beside the downloads once they are complete. */
const completeMark = (): string => `${offlineFolder()}/complete`;

async function setMark(): Promise<void> {
  await makeFolder(offlineFolder());
  await writeText(completeMark(), '');
}

/** Without the mark the lessons are looked at once more: no reason to stop the downloads. */
const ignore = (): void => undefined;

export interface InterruptedDownloads {
  /** Something is being downloaded. */
  readonly begin: () => Promise<void>;
  /** Nothing waits any more: looks for what some lessons lack. False when no lesson is left to look at. */
  readonly resume: Thunk<Promise<boolean>>;
}

export function interruptedDownloads(): InterruptedDownloads {
  const read = new Set<string>();
  const queued = new Set<string>();
  let isComplete: boolean | undefined;

  return {
    begin: async () => {
      if (isComplete !== false) await remove(completeMark()).catch(ignore);
      isComplete = false;
    },
    resume: async (dispatch, getState) => {
      const state = getState();
      const lessonIds = Object.keys(state.lessonsPrivate.lessonsPrivate);
      if (isComplete || lessonIds.length === 0 || isAtMaxCacheSize(state)) return false;
      isComplete ??= await exists(completeMark());
      if (isComplete) return false;

      const next = lessonIds.filter((id) => !queued.has(id)).slice(0, LESSONS_AT_ONCE);
      for (const lessonId of next) {
        if (read.has(lessonId) || state.lessonsChapters.chapters[lessonId]) {
          queued.add(lessonId);
          const lesson = getPrivateLessonFromId(state, lessonId);
          if (lesson) dispatch({ type: DOWNLOAD_LESSON_MEDIAS, lesson, priority: false });
        } else {
          read.add(lessonId);
          dispatch({ type: PULL_LESSONS_FROM_DB, lessonId });
        }
      }
      if (next.length > 0) return true;
      await setMark().catch(ignore);
      isComplete = true;
      return false;
    },
  };
}
