import type { ActiveLesson } from '../progress/records';
import type { LessonRecord } from './records';

/** A lesson with what selectors add to it; nothing of this is ever sent. */
export interface JoinedLesson extends LessonRecord {
  /** The learner's record of the lesson. */
  readonly lessonActive?: ActiveLesson;
  /** Set when that record is achieved. */
  readonly lessonAchieved?: boolean | ActiveLesson;

  // The lesson's place in the list of a track.
  readonly subTrack?: { readonly _id: string; readonly name?: string; readonly rank?: number };
  readonly nbInTrack?: number;
  readonly firstOfTrack?: boolean;
  readonly lastOfTrack?: boolean;
  readonly nbCompletedInTrack?: number;
  readonly nbTotalInTrack?: number;
}
