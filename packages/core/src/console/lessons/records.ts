import type { LessonRecord } from '../../lessons/records';
import type { LessonSuggestionRecord } from '../../lessons/sharing';

/** A lesson of another account's catalog that the member keeps at hand; it cannot be edited. */
export interface BookmarkedLesson extends LessonRecord {
  readonly locked: true;
}

export interface LessonModification {
  readonly updatedAt?: string;
}

export interface CatalogEntry extends LessonRecord {
  readonly department?: string;
}

/** What a learner has proposed, as the member sees it. */
export interface SuggestionRecord extends Partial<LessonSuggestionRecord> {
  readonly _id: string;
  /** "pending" while undecided. */
  readonly status?: string;
}

/** A lesson must meet every criterion, and of each list one entry. */
export interface LessonFilterSet {
  readonly textSearch?: string;
  /** Ids; "none" stands for lessons in no track. */
  readonly tracks?: readonly string[];
  /** Ids; "none" stands for lessons without a category. */
  readonly categories?: readonly string[];
  readonly authors?: readonly string[];
  readonly status?: readonly string[];
  readonly types?: readonly string[];
}
