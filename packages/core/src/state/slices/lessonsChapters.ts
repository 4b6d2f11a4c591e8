import type { StoredChapters } from '../../lessons/records';
import type { ById } from '../status';

export interface LessonsChaptersState {
  /** The chapters of each lesson, by lesson. */
  readonly chapters: ById<StoredChapters>;
  /** The lessons whose chapters were read from the local database in this run. */
  readonly displayedLessons: ById<string>;
}

export const initialLessonsChapters: LessonsChaptersState = { chapters: {}, displayedLessons: {} };
