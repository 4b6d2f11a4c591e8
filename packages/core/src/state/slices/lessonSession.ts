import type { LessonSessionRecord } from '../../liveSessions/records';
import type { ById, ConfirmedMeanwhile, LoadStatus } from '../status';

export interface LessonSessionState {
  readonly lessonSessions: ById<LessonSessionRecord>;
  readonly status: LoadStatus;
  /** Of the list alone; `status` also follows the search for a code. */
  readonly listStatus: LoadStatus;
  readonly confirmedMeanwhile?: ConfirmedMeanwhile;
}

export const initialLessonSession: LessonSessionState = {
  lessonSessions: {},
  status: null,
  listStatus: null,
};
