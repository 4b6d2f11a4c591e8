import type { ActiveLesson } from '../../progress/records';
import type { ById, LoadStatus } from '../status';

export interface LessonsActiveState {
  /** The learner's runs as the server gave them, by lesson. */
  readonly lessonsActive: ById<ActiveLesson>;
  /** Runs through a lesson by their own id, by lesson: all as they were fetched, and those put aside since. */
  readonly lessonsActiveHistory: ById<ById<ActiveLesson>>;
  /** Queue of changed runs, by lesson: a run here is newer than the one in `lessonsActive`. */
  readonly lessonsActiveTemp: ById<ActiveLesson>;
  /** Queue of runs to archive: the first by its lesson, further ones beside it. */
  readonly lessonsActiveArchiveTemp: ById<ActiveLesson>;
  /** The server's other run of a lesson, by lesson, until its history has told which of the two counts. */
  readonly lessonsActiveRivals: ById<ActiveLesson>;
  readonly since: string | null;
  /** Of the first request for the runs that the server has: once answered, it stays so. */
  readonly status: LoadStatus;
}

export const initialLessonsActive: LessonsActiveState = {
  lessonsActive: {},
  lessonsActiveHistory: {},
  lessonsActiveTemp: {},
  lessonsActiveArchiveTemp: {},
  lessonsActiveRivals: {},
  since: null,
  status: null,
};
