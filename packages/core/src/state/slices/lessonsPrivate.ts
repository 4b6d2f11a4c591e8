import type { LessonRecord } from '../../lessons/records';
import type { ById } from '../status';

export interface LessonsPrivateState {
  /** The learner's lessons: mostly shells, whole when one was fetched alone. */
  readonly lessonsPrivate: ById<LessonRecord>;
  readonly since: string | null;
  readonly loading: boolean;
  readonly hasFetchLessons: boolean;
}

export const initialLessonsPrivate: LessonsPrivateState = {
  lessonsPrivate: {},
  since: null,
  loading: false,
  hasFetchLessons: false,
};
