import { compareText } from '../common/order';
import type { LessonRecord } from '../lessons/records';
import type { Thunk } from '../state/store';
import { getCachedSizeLeft, isCacheFull } from './cache';
import { type CompleteMark, readMark, removeMark, setMark } from './completeMark';
import { queueLessonsMedias } from './thunks';

// The queues end with the app, and the lessons that were stored come back without their chapters: those whose files may
// not all have come have to be read once to know what is still missing.

/** Few enough that reading them holds no touch back. */
const LESSONS_AT_ONCE = 5;

/** Sums of the same sizes differ a little by their order. In megabytes. */
const TOLERANCE = 0.001;

export interface InterruptedDownloads {
  /** Something is being downloaded. */
  readonly begin: () => Promise<void>;
  /** Nothing waits any more: looks for what some lessons lack. False when no lesson is left to look at. */
  readonly resume: Thunk<Promise<boolean>>;
}

export function interruptedDownloads(): InterruptedDownloads {
  const queued = new Set<string>();
  /** Up to where nothing is missing but what waits in this run of the app; unknown at first. */
  let known: Partial<CompleteMark> | undefined;
  let isMarked = true;
  const findKnown = async (): Promise<Partial<CompleteMark>> => {
    known ??= (await readMark()) ?? {};
    return known;
  };

  return {
    begin: async () => {
      await findKnown();
      if (isMarked) await removeMark();
      isMarked = false;
    },
    resume: async (dispatch, getState) => {
      const state = getState();
      const { lessonsPrivate, since } = state.lessonsPrivate;
      const lessons = Object.values(lessonsPrivate);
      if (lessons.length === 0) return false;
      const left = getCachedSizeLeft(state);
      const before = await findKnown();
      if (before.left !== undefined && left > before.left + TOLERANCE) {
        // What had no room may have some now. It is no longer known what that was.
        queued.clear();
        known = {};
      }
      const date = known?.since;
      if (isMarked && date !== undefined && compareText(since, date) <= 0) return false;

      const versionOf = ({ _id, lastUpdate }: LessonRecord) => `${_id} ${lastUpdate}`;
      const hasChanged = ({ lastUpdate }: LessonRecord) =>
        date === undefined || compareText(lastUpdate, date) > 0;
      const next = lessons
        .filter((lesson) => hasChanged(lesson) && !queued.has(versionOf(lesson)))
        .slice(0, LESSONS_AT_ONCE);
      if (next.length > 0) {
        for (const lesson of next) queued.add(versionOf(lesson));
        const lessonIds = next.map(({ _id }) => _id);
        await dispatch(queueLessonsMedias(lessonIds, false));
        return true;
      }

      const aside = Object.values(state.offlineFiles.filesSetAside);
      const hadNoRoom = isCacheFull(state) || aside.some(({ needsRoom }) => needsRoom);
      known = { since: since ?? '', left: hadNoRoom ? left : undefined };
      isMarked = true;
      await setMark(
        since ?? '',
        known.left,
        aside.filter(({ needsRoom }) => !needsRoom),
      );
      return false;
    },
  };
}
