import type { LessonActivity } from '../../progress/records';
import type { ById, LoadStatus } from '../status';

export interface LessonsActivityState {
  readonly lessonsActivity: ById<LessonActivity>;
  readonly hasFetchLessonsActivity: boolean;
  readonly status: LoadStatus;
}

export const initialLessonsActivity: LessonsActivityState = {
  lessonsActivity: {},
  hasFetchLessonsActivity: false,
  status: null,
};
