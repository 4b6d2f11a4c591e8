import type { LessonRecord } from '../../lessons/records';
import type { ById } from '../status';

export interface LessonsPrivateState {
  /** The learner's lessons: mostly shells, whole when one was fetched alone. */
  readonly lessonsPrivate: ById<LessonRecord>;
  readonly since: string | null;
  /** All of them have come once, whatever of it has to be fetched anew. */
  readonly isWhole: boolean;
  readonly loading: boolean;
  readonly hasFetchLessons: boolean;
}

export const initialLessonsPrivate: LessonsPrivateState = {
  lessonsPrivate: {},
  since: null,
  isWhole: false,
  loading: false,
  hasFetchLessons: false,
};
