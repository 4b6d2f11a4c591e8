import { exists, makeFolder, readText, remove, writeText } from '@meridane/platform/files';
import { compareText } from '../common/order';
import type { LessonRecord } from '../lessons/records';
import { getPrivateLessonFromId } from '../lessons/selectors';
import { DOWNLOAD_LESSON_MEDIAS, PULL_LESSONS_FROM_DB } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { isAtMaxCacheSize } from './cache';
import { offlineFolder } from './localPaths';

// The queues end with the app, and the lessons that were stored come back without their chapters: those whose files may
// not all have come have to be read once to know what is still missing.

/** Few enough that reading them holds no touch back. */
const LESSONS_AT_ONCE = 5;

/** Lies beside the downloads once they are complete, and holds the date of the last change of a lesson until then. */
const completeMark = (): string => `${offlineFolder()}/complete`;

async function setMark(date: string): Promise<void> {
  await makeFolder(offlineFolder());
  await writeText(completeMark(), date);
}

const readMark = async (): Promise<string | undefined> =>
  (await exists(completeMark())) ? readText(completeMark()) : undefined;

/** Without the mark the lessons are looked at once more: no reason to stop the downloads. */
const ignore = (): undefined => undefined;

export interface InterruptedDownloads {
  /** Something is being downloaded. */
  readonly begin: () => Promise<void>;
  /** Nothing waits any more: looks for what some lessons lack. False when no lesson is left to look at. */
  readonly resume: Thunk<Promise<boolean>>;
}

export function interruptedDownloads(): InterruptedDownloads {
  const read = new Set<string>();
  const queued = new Set<string>();
  /** What the mark holds; unknown at first. */
  let mark: { readonly date?: string } | undefined;

  return {
    begin: async () => {
      if (!mark || mark.date !== undefined) await remove(completeMark()).catch(ignore);
      mark = {};
    },
    resume: async (dispatch, getState) => {
      const state = getState();
      const { lessonsPrivate, since } = state.lessonsPrivate;
      const lessons = Object.values(lessonsPrivate);
      if (lessons.length === 0 || isAtMaxCacheSize(state)) return false;
      mark ??= { date: await readMark().catch(ignore) };
      const { date } = mark;
      if (date !== undefined && compareText(since, date) <= 0) return false;

      const versionOf = ({ _id, lastUpdate }: LessonRecord) => `${_id} ${lastUpdate}`;
      const hasChanged = ({ lastUpdate }: LessonRecord) =>
        date === undefined || compareText(lastUpdate, date) > 0;
      const next = lessons
        .filter((lesson) => hasChanged(lesson) && !queued.has(versionOf(lesson)))
        .slice(0, LESSONS_AT_ONCE);
      for (const shell of next) {
        const version = versionOf(shell);
        if (read.has(version) || state.lessonsChapters.chapters[shell._id]) {
          queued.add(version);
          const lesson = getPrivateLessonFromId(state, shell._id);
          if (lesson) dispatch({ type: DOWNLOAD_LESSON_MEDIAS, lesson, priority: false });
        } else {
          read.add(version);
          dispatch({ type: PULL_LESSONS_FROM_DB, lessonId: shell._id });
        }
      }
      if (next.length > 0) return true;
      mark = { date: since ?? '' };
      await setMark(since ?? '').catch(ignore);
      return false;
    },
  };
}
