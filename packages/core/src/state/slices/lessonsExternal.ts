/*
 * Holds a collection of lesson records together with one load status for the whole of it.
 */
import type { LessonRecord } from '../../lessons/records';
import type { ById, LoadStatus } from '../status';

export interface LessonsExternalState {
  readonly lessons: ById<LessonRecord>;
  readonly status: LoadStatus;
}

export const initialLessonsExternal: LessonsExternalState = { lessons: {}, status: null };
