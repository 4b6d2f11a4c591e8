import type { ActiveLesson } from '../../progress/records';
import type { ById, LoadStatus } from '../status';

export interface LessonsActiveState {
  /** The learner's records as the server gave them, by lesson. */
  readonly lessonsActive: ById<ActiveLesson>;
  /** All attempts of a lesson by their own id, by lesson. */
  readonly lessonsActiveHistory: ById<ById<ActiveLesson>>;
  /** Queue of changed records, by lesson: a record here is newer than the one in `lessonsActive`. */
  readonly lessonsActiveTemp: ById<ActiveLesson>;
  /** Queue of finished attempts to archive: the first by its lesson, further ones beside it. */
  readonly lessonsActiveArchiveTemp: ById<ActiveLesson>;
  readonly since: string | null;
  /** Of the first request for the records that the server has: once answered, it stays so. */
  readonly status: LoadStatus;
}

export const initialLessonsActive: LessonsActiveState = {
  lessonsActive: {},
  lessonsActiveHistory: {},
  lessonsActiveTemp: {},
  lessonsActiveArchiveTemp: {},
  since: null,
  status: null,
};
