import type { LessonShareRecord } from '../../lessons/sharing';
import type { ById } from '../status';

export interface LessonsShareState {
  /** Waiting to be sent, by client id. */
  readonly lessonsSharedTemp: ById<LessonShareRecord>;
}

export const initialLessonsShare: LessonsShareState = { lessonsSharedTemp: {} };
