import { lookUp } from '../common/collection';
import { memo } from '../common/memo';
import type { IntegrationType } from '../config/records';
import type { ActiveLesson } from '../progress/records';
import { isFinished } from '../progress/traits';
import type { ById } from '../state/status';
import type { JoinedLesson } from './joinedLesson';
import type { LessonRecord } from './records';

type MaybeLesson = LessonRecord | null | undefined;
type LearnerRecords = ById<ActiveLesson> | null | undefined;
type Condition = 'visibilityCondition' | 'activationCondition';
type ConditionalLesson = Pick<LessonRecord, Condition> | null | undefined;
type LessonToSee = Pick<
  JoinedLesson,
  'visibilityMode' | 'visibilityCondition' | 'lessonActive' | 'fetchedAlone'
>;

/** Gives the learner's record of a lesson. */
export type FindRecord = (lessonId: string) => ActiveLesson | undefined;

const findIn =
  (records: LearnerRecords): FindRecord =>
  (lessonId) =>
    lookUp(records, lessonId);

export const getLessonVisibilityCompletionCapsules = (lesson: ConditionalLesson) =>
  lesson?.visibilityCondition?.completion?.capsules;
export const getLessonActivationCompletionCapsules = (lesson: ConditionalLesson) =>
  lesson?.activationCondition?.completion?.capsules;

const isConditionMet = (lesson: ConditionalLesson, condition: Condition, findRecord: FindRecord): boolean =>
  !lesson?.[condition]?.completion?.capsules?.some(({ _id }) => !isFinished(findRecord(_id)));

/** Whether the learner has achieved all lessons that a condition names. */
export const getIsCompletionValidatedForLessonCondition =
  (condition: Condition) =>
  (lesson: ConditionalLesson, records: LearnerRecords): boolean =>
    isConditionMet(lesson, condition, findIn(records));

/** Whether the learner may see a lesson, for those who have no map of all records at hand. */
export function mayBeSeen(
  lesson: LessonToSee,
  findRecord: FindRecord,
  integrationType: IntegrationType | null | undefined,
): boolean {
  // It may be meant for others. Who has begun it wants to find it again.
  if (lesson.fetchedAlone && !lesson.lessonActive) return false;
  if (!lesson.visibilityMode) return true;
  switch (lesson.visibilityMode) {
    case 'always':
      return true;
    case 'lms':
      return integrationType === 'lms';
    case 'code':
      // Who has entered the code has a record.
      return !!lesson.lessonActive;
    case 'completion':
      return isConditionMet(lesson, 'visibilityCondition', findRecord);
    default:
      // The server may know modes that this version doesn't.
      return false;
  }
}

export const isLessonVisible = (
  lesson: LessonToSee,
  records: LearnerRecords,
  integrationType?: IntegrationType | null,
): boolean => mayBeSeen(lesson, findIn(records), integrationType);

export const isCompletionActivatedLesson = (lesson: MaybeLesson): boolean =>
  lesson?.activationMode === 'completion';

export const isCodeActivatedLesson = (lesson: MaybeLesson): boolean => lesson?.activationMode === 'code';

export const lessonHasBeenScanned = (lesson: MaybeLesson, record: ActiveLesson | null | undefined): boolean =>
  !!lesson && !!record;

/** The learner must first achieve other lessons. */
export const lessonNeedCompletionActivation = (lesson: MaybeLesson, records: LearnerRecords): boolean =>
  isCompletionActivatedLesson(lesson) && !isConditionMet(lesson, 'activationCondition', findIn(records));

/** The learner must first enter the lesson's code. */
export const lessonNeedCodeActivation = (
  lesson: MaybeLesson,
  record: ActiveLesson | null | undefined,
): boolean => isCodeActivatedLesson(lesson) && !record;

/** Whether the learner can start a lesson by hand. One in person has no start, and starting a locked one unlocks it. */
export const canBeStarted = (lesson: JoinedLesson, findRecord: FindRecord): boolean =>
  lesson.type !== 'onsite' &&
  !lessonNeedCodeActivation(lesson, lesson.lessonActive) &&
  (!isCompletionActivatedLesson(lesson) || isConditionMet(lesson, 'activationCondition', findRecord));

/** The lessons to achieve before this one can be started. */
export const getCompletionActivationLessonsIds = memo((lesson: MaybeLesson): readonly string[] =>
  (getLessonActivationCompletionCapsules(lesson) ?? []).map(({ _id }) => _id),
);
