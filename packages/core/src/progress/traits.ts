import { isQuestionAnswered } from '../quizzes/answers';
import type { ActiveLesson } from './records';

type Identified = Pick<ActiveLesson, '_id' | 'clientId'>;

/** A retry makes a new run through the same lesson; one that names neither id counts as the same one. */
export function isOtherRun(one: Identified, other: Identified): boolean {
  if (one.clientId && other.clientId) return one.clientId !== other.clientId;
  if (one._id && other._id) return one._id !== other._id;
  return !!(one.clientId || one._id) && !!(other.clientId || other._id);
}

/** Whether a retry has replaced the run that a screen holds. The server's copy of it may lack the `clientId`. */
export const isLaterRun = (current: Identified, held: Identified): boolean =>
  isOtherRun(current, held) && !!(current.clientId || held._id);

/** Some records have the number as a text. */
export const isFinished = (run: Pick<ActiveLesson, 'achieved'> | null | undefined): boolean =>
  Number(run?.achieved) === 100;

/** A question that was only shown has no reply yet. */
export const hasReplies = (run: ActiveLesson): boolean =>
  [run.answers, run.entryQuizzAnswers, run.archivedAnswers, run.archivedEntryQuizzAnswers].some((answers) =>
    answers?.some(isQuestionAnswered),
  );

/** The learner has opened the lesson, and done nothing in it yet. */
export const isBlank = (run: ActiveLesson): boolean =>
  !hasReplies(run) && !run.viewedContent?.length && !run.scormTrackings?.length && !Number(run.achieved);
