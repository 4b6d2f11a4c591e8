import { isQuestionAnswered } from '../quizzes/answers';
import type { ActiveLesson } from './records';

type Identified = Pick<ActiveLesson, '_id' | 'clientId'>;

/** A retry makes a new attempt at the same lesson; a record that names neither id counts as the same one. */
export function isOtherAttempt(one: Identified, other: Identified): boolean {
  if (one.clientId && other.clientId) return one.clientId !== other.clientId;
  if (one._id && other._id) return one._id !== other._id;
  return !!(one.clientId || one._id) && !!(other.clientId || other._id);
}

/** Whether a retry has replaced the record that a screen holds. The server's copy of it may lack the `clientId`. */
export const isLaterAttempt = (current: Identified, held: Identified): boolean =>
  isOtherAttempt(current, held) && !!(current.clientId || held._id);

/** Some records have the number as a text. */
export const isFinished = (record: Pick<ActiveLesson, 'achieved'> | null | undefined): boolean =>
  Number(record?.achieved) === 100;

/** A question that was only shown has no reply yet. */
export const hasReplies = (record: ActiveLesson): boolean =>
  [record.answers, record.entryQuizzAnswers, record.archivedAnswers, record.archivedEntryQuizzAnswers].some(
    (answers) => answers?.some(isQuestionAnswered),
  );

/** The learner has opened the lesson, and done nothing in it yet. */
export const isBlank = (record: ActiveLesson): boolean =>
  !hasReplies(record) &&
  !record.viewedContent?.length &&
  !record.scormTrackings?.length &&
  !Number(record.achieved);
