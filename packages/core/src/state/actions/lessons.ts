import type { ChapterRecord, LessonRecord, LessonShell } from '../../lessons/records';
import type { LessonRating } from '../../lessons/sharing';
import type {
  FETCH_ALL_EXTERNAL_PRIVATE_LESSONS,
  FETCH_ALL_PRIVATE_LESSONS,
  FETCH_ALL_PRIVATE_LESSONS_COMPLETED,
  FETCH_CATEGORY_LESSONS,
  FETCH_LESSON,
  FETCH_LESSON_CATALOG,
  FETCH_LESSON_CHAPTERS,
  FETCH_LESSON_RECOMMANDATIONS,
  FETCH_LESSONS,
  FETCH_LESSONS_FOR_AUTHOR,
  INVALIDATE_CACHE,
  PERSIST_CHAPTERS,
  PULL_INITIAL_LESSON_FROM_DB,
  PULL_LESSON_LIST_FROM_DB,
  PULL_LESSONS_FROM_DB,
  QUEUE_LESSON_RATING,
  RATE_LESSON,
  READ_CHAPTERS_FROM_DB,
  REMOVE_LESSONS_SHELL,
  SAVE_CHAPTERS,
  SAVE_INITIAL_LOADED_LESSONS_CHAPTERS,
  SAVE_LESSON_DISPLAYED,
  SAVE_LESSON_MAX_LAST_UPDATE,
  SAVE_LESSON_SHELL,
} from '../actionTypes';
import type { Request } from '../request';
import type { ById, ListAnswer } from '../status';

export interface LessonChapters {
  /** The lesson. */
  readonly _id: string;
  readonly chapters: readonly ChapterRecord[];
}

export interface LessonRecommandations {
  readonly relatedContent?: { readonly lessons?: readonly LessonRecord[] };
}

export interface LessonsRequests {
  [FETCH_ALL_PRIVATE_LESSONS]: Request<undefined, ListAnswer<LessonRecord>>;
  [FETCH_ALL_EXTERNAL_PRIVATE_LESSONS]: Request<undefined, ListAnswer<LessonRecord>>;
  [FETCH_LESSON_CATALOG]: Request<{ readonly since?: string | null }, ListAnswer<LessonRecord>>;
  [FETCH_LESSONS]: Request<undefined, ListAnswer<LessonRecord>>;
  [FETCH_CATEGORY_LESSONS]: Request<undefined, ListAnswer<LessonRecord>>;
  [FETCH_LESSONS_FOR_AUTHOR]: Request<undefined, ListAnswer<LessonRecord>>;
  [FETCH_LESSON]: Request<undefined, LessonRecord>;
  [FETCH_LESSON_CHAPTERS]: Request<undefined, LessonChapters>;
  [FETCH_LESSON_RECOMMANDATIONS]: Request<{ readonly lessonId: string }, LessonRecommandations>;
  [RATE_LESSON]: Request<LessonRating, unknown>;
}

/** The chapters of several lessons: by lesson, then by chapter. */
export type ChaptersByLesson = ById<ById<ChapterRecord>>;

export interface LessonsActions {
  [SAVE_LESSON_SHELL]: { readonly lessons: ById<LessonShell> };
  [REMOVE_LESSONS_SHELL]: { readonly deletedIds: readonly string[] };
  [SAVE_LESSON_MAX_LAST_UPDATE]: { readonly since?: string | null };
  [FETCH_ALL_PRIVATE_LESSONS_COMPLETED]: object;
  /** The next fetches ask for everything again. */
  [INVALIDATE_CACHE]: object;
  /** `withoutFiles` leaves their files to `QUEUE_LESSONS_MEDIAS`. */
  [SAVE_CHAPTERS]: { readonly chapters: ChaptersByLesson; readonly withoutFiles?: boolean };
  [SAVE_LESSON_DISPLAYED]: { readonly lessonIds: readonly string[] };
  [SAVE_INITIAL_LOADED_LESSONS_CHAPTERS]: { readonly displayedLessons: ById<string> };
  /**
   * Writes the chapters to the local database. In the state they only take the place of older ones. Those `ofCatalog`
   * wait for the learner's own lessons, among which most of them come, too.
   */
  [PERSIST_CHAPTERS]: { readonly chapters: ChaptersByLesson; readonly ofCatalog?: boolean };
  /** Reads one lesson's chapters from the local database. */
  [PULL_LESSONS_FROM_DB]: { readonly lessonId: string };
  [PULL_LESSON_LIST_FROM_DB]: { readonly lessonIds: readonly string[]; readonly onRead: () => void };
  /** Hands over what the local database has, past the state. */
  [READ_CHAPTERS_FROM_DB]: {
    readonly lessonIds: readonly string[];
    readonly onRead: (chapters: ChaptersByLesson) => void;
  };
  [QUEUE_LESSON_RATING]: { readonly rating: LessonRating };
  /** Reads the first lessons' chapters from the local database. */
  [PULL_INITIAL_LESSON_FROM_DB]: object;
}
