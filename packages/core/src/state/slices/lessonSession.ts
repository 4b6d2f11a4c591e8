import type { LessonSessionRecord } from '../../liveSessions/records';
import type { ById, ConfirmedMeanwhile, LoadStatus } from '../status';

/** The learner is in it, or has left it for good: its lesson then goes on alone. */
export type LiveRoom = 'open' | 'left';

export interface LessonSessionState {
  readonly lessonSessions: ById<LessonSessionRecord>;
  readonly status: LoadStatus;
  /** Of the list alone; `status` also follows the search for a code. */
  readonly listStatus: LoadStatus;
  readonly confirmedMeanwhile?: ConfirmedMeanwhile;
  /** By session. A restart forgets them: whoever it has thrown out finds back in. */
  readonly rooms?: ById<LiveRoom | undefined>;
}

export const initialLessonSession: LessonSessionState = {
  lessonSessions: {},
  status: null,
  listStatus: null,
};
