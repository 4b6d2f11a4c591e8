import type { LessonSessionRecord } from '../../liveSessions/records';
import type { ById, LoadStatus } from '../status';

export interface LessonSessionState {
  readonly lessonSessions: ById<LessonSessionRecord>;
  readonly status: LoadStatus;
}

export const initialLessonSession: LessonSessionState = { lessonSessions: {}, status: null };
