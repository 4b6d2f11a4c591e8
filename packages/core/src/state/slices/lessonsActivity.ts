import type { LessonRating } from '../../lessons/sharing';
import type { LessonActivity } from '../../progress/records';
import type { ById, LoadStatus } from '../status';

export interface LessonsActivityState {
  readonly lessonsActivity: ById<LessonActivity>;
  readonly hasFetchLessonsActivity: boolean;
  readonly status: LoadStatus;
  /** The learner's own stars, waiting to be sent, by lesson: only the last choice counts. */
  readonly lessonsRatingTemp: ById<LessonRating>;
}

export const initialLessonsActivity: LessonsActivityState = {
  lessonsActivity: {},
  hasFetchLessonsActivity: false,
  status: null,
  lessonsRatingTemp: {},
};
