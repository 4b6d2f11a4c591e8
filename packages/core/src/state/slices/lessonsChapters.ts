import type { StoredChapters } from '../../lessons/records';
import type { ById } from '../status';

export interface LessonsChaptersState {
  /** By lesson, of those that a screen has shown in this run; the local database has them all. */
  readonly chapters: ById<StoredChapters>;
  /** The lessons whose chapters were read from the local database in this run. */
  readonly displayedLessons: ById<string>;
}

export const initialLessonsChapters: LessonsChaptersState = { chapters: {}, displayedLessons: {} };
