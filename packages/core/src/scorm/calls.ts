import {
  getScormTrackingForChapter,
  isScormCompleted,
  isScormSuccess,
  isScormSuccessUnknown,
  saysIncomplete,
} from '../lessons/content/scorm';
import type { ContentPageRecord } from '../lessons/records';
import { updateActiveLesson } from '../progress/actions';
import { progressIn, withResults } from '../progress/joinRuns';
import type { ActiveLesson } from '../progress/records';
import { getCurrentLessonActive } from '../progress/selectors';
import { isOtherRun } from '../progress/traits';
import type { Thunk } from '../state/store';
import { ScormDriver } from './driver';
import type { ScormCall } from './messages';

/** How a package stands after its last call. */
export interface ScormStatus {
  readonly scormCompleted: boolean;
  readonly scormSuccess: boolean;
  /** It has ended its run with nothing left to do, and written nothing since. */
  readonly scormTerminated: boolean;
  /** At its last end it left open whether the learner has passed. */
  readonly scormSuccessUnknown?: boolean;
}

export const BEFORE_ANY_CALL: ScormStatus = {
  scormCompleted: false,
  scormSuccess: false,
  scormTerminated: false,
};

const EXIT_KEYS = ['cmi.exit', 'cmi.core.exit'];

const driver = ScormDriver();

interface Caller {
  readonly notion: ContentPageRecord;
  /** Only names the run: packages write dozens of values in a row, each onto the one before. */
  readonly lessonActive: ActiveLesson;
}

/**
 * Whether the server has what the learner has reached in the package: then the results of that copy count until the
 * learner gets as far again.
 */
function isResultStored(current: ActiveLesson, page: ContentPageRecord, stored?: ActiveLesson): boolean {
  const progress = (run: ActiveLesson) => progressIn(getScormTrackingForChapter(run, page._id));
  return !!stored && !isOtherRun(stored, current) && progress(stored) >= progress(current);
}

/** Queues what a package writes; gives what the call changes of its status. */
export const takeScormCall =
  (call: ScormCall, { notion, lessonActive }: Caller): Thunk<Partial<ScormStatus>> =>
  (dispatch, getState) => {
    const current = dispatch(getCurrentLessonActive(lessonActive));
    if (!current) return {};
    // A chapter is its own first page, and the rules would judge the packages of its other pages with it.
    const page = { ...notion, contentPages: [] };
    const statusOf = (run: ActiveLesson) => ({
      scormCompleted: isScormCompleted(page, run),
      scormSuccess: isScormSuccess(page, run),
      scormTerminated: call.kind === 'end' && !saysIncomplete(page, run),
    });
    if (call.kind === 'end')
      return { ...statusOf(current), scormSuccessUnknown: isScormSuccessUnknown(page, current) };
    if (EXIT_KEYS.includes(call.key)) return { scormTerminated: false };
    const updated = driver.saveDataValue(current, page, call.key, call.value);
    const stored = getState().lessonsActive.lessonsActive[current._lessonId];
    const isStored = isResultStored(current, page, stored);
    dispatch(updateActiveLesson(isStored ? updated : withResults(updated, current)));
    return statusOf(updated);
  };
