import type { ContentPageRecord } from '../lessons/records';
import type { ActiveLesson } from '../progress/records';
import { type ScormPath, updateScormContent } from '../progress/scormContent';

/**
 * Which keys are kept, and where. The raw score of SCORM 1.2 is the one that lies between `min` and `max`, so it goes to
 * `scaled`; that of SCORM 2004 is not kept.
 */
const FIELDS = new Map<string, ScormPath>([
  ['cmi.score.scaled', ['score', 'scaled']],
  ['cmi.core.score.raw', ['score', 'scaled']],
  ['cmi.completion_status', ['completion']],
  ['cmi.core.lesson_status', ['completion']],
  ['cmi.success_status', ['success']],
  ['cmi.suspend_data', ['suspend_data']],
  ['cmi.session_time', ['session_time']],
  ['cmi.core.session_time', ['session_time']],
  ['cmi.score.min', ['score', 'min']],
  ['cmi.core.score.min', ['score', 'min']],
  ['cmi.score.max', ['score', 'max']],
  ['cmi.core.score.max', ['score', 'max']],
  ['cmi.location', ['lesson_location']],
  ['cmi.core.lesson_location', ['lesson_location']],
]);

const fieldOf = (key: string): ScormPath | undefined =>
  /cmi\.(core\.)?interactions/.test(key) ? ['interactions'] : FIELDS.get(key);

/** Writes what a package reports into the learner's run; storing that is the caller's step. */
export const ScormDriver = () => ({
  saveDataValue(
    run: ActiveLesson,
    page: Pick<ContentPageRecord, '_id'>,
    key: string,
    value: unknown,
  ): ActiveLesson {
    const field = fieldOf(key);
    return field ? updateScormContent(run, page, field, value) : run;
  },
  /** Each value is saved as it comes: nothing is left to do at the end. */
  terminate(): void {},
});
