import type { LessonSessionRecord } from '../../liveSessions/records';
import type { ById, ConfirmedMeanwhile, LoadStatus } from '../status';

export interface LessonSessionState {
  readonly lessonSessions: ById<LessonSessionRecord>;
  readonly status: LoadStatus;
  readonly confirmedMeanwhile?: ConfirmedMeanwhile;
}

export const initialLessonSession: LessonSessionState = { lessonSessions: {}, status: null };
