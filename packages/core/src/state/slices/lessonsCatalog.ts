import type { LessonRecord } from '../../lessons/records';
import type { ById } from '../status';

export interface LessonsCatalogState {
  /** As lists show them: their chapters lie apart, as those of the learner's own lessons do. */
  readonly lessons: ById<LessonRecord>;
  readonly since: string | null;
  readonly loading: boolean;
  readonly hasFetchLessons: boolean;
}

export const initialLessonsCatalog: LessonsCatalogState = {
  lessons: {},
  since: null,
  loading: false,
  hasFetchLessons: false,
};
