import type { LessonBadge } from '../lessons/records';
import type { QuizAnswer } from '../quizzes/records';

/** What a lesson's badge was when the learner started. */
export type BadgeSnapshot = Omit<LessonBadge, 'svgIcon'>;

export interface ScormScore {
  readonly min?: number | string | null;
  readonly max?: number | string | null;
  readonly scaled?: number | string | null;
  readonly raw?: number | string | null;
}

/** What a SCORM package has reported about one chapter: null until it has reported it. */
export interface ScormTrackingRecord {
  readonly _chapterId: string;
  readonly session_time?: string | number | null;
  readonly suspend_data?: string | number | null;
  readonly lesson_location?: string | number | null;
  readonly score?: ScormScore | null;
  readonly interactions?: unknown;
  /** "completed" or "passed" once the learner is through. */
  readonly completion?: string | null;
  /** "passed", "failed", "unknown" … */
  readonly success?: string | null;
  readonly status?: string | null;
}

export interface ViewedContent {
  readonly _chapterId: string;
  /** The server spells it so. The entry alone says that the content was read. */
  readonly viewd?: boolean;
}

/** One learner's progress through one lesson, or one side of a battle. */
export interface ActiveLesson {
  /** Absent until the server has stored the run. */
  readonly _id?: string;
  /** The client id; never sent, unlike `clientId`, which holds the same. */
  readonly cid?: string;
  readonly clientId?: string;
  readonly _userId?: string;
  readonly _lessonId: string;
  /** The live session in which the lesson is played; it brings speed bonuses. */
  readonly _lessonSessionId?: string;
  readonly badges?: readonly BadgeSnapshot[];
  /** Answers to the quizzes before the content, at most one per question. */
  readonly entryQuizzAnswers?: readonly QuizAnswer[];
  /** Answers to the quizzes after the content, at most one per question. */
  readonly answers?: readonly QuizAnswer[];
  /** Wrong answers that each cost a life. */
  readonly archivedEntryQuizzAnswers?: readonly QuizAnswer[];
  readonly archivedAnswers?: readonly QuizAnswer[];
  /** Ids of the questions drawn for the lesson's random quizzes. */
  readonly drawQuestions?: readonly string[];
  readonly viewedContent?: readonly ViewedContent[];
  readonly scormTrackings?: readonly ScormTrackingRecord[];
  /** 100 once the lesson is finished. */
  readonly achieved?: number;
  /** The number of this attempt at the lesson, as the server counts them: the first when it is missing. */
  readonly attemptNumber?: number;
  /** The learner has put this run aside for a later one. */
  readonly archived?: boolean;
  /** Computed by the server. */
  readonly score?: number;
  readonly startDate?: string;
  readonly lastDate?: string;
  readonly stats?: { readonly success?: boolean | number };
  readonly scormData?: ScormTrackingRecord;
  /**
   * The device's database has what was done in this run. The lists here lack it, but for what has come since; never
   * sent.
   */
  readonly isKeptApart?: boolean;
  /** When the queued version was made, in milliseconds; never sent. */
  readonly updateTimeStamp?: number;
  readonly type?: 'battle';
  /** The `clientId` of the battle. */
  readonly battleId?: string;
}

/** One player of a battle. */
export interface BattleUser {
  readonly _userId: string;
  readonly userName?: string;
  /** The player's points when the battle began. */
  readonly points?: number;
  readonly lessonActive?: ActiveLesson;
}

/** A duel of two colleagues on one lesson. */
export interface BattleRecord {
  /** The battle's key, on the device and on the server. */
  readonly clientId: string;
  readonly _id?: string;
  readonly _lessonId: string;
  /** The challenger first, then the opponent. */
  readonly users: readonly BattleUser[];
  /** Never sent. */
  readonly updateTimeStamp?: number;
}

/** How often a lesson was opened and how it is rated. */
export interface LessonActivity {
  /** The id of the lesson. */
  readonly _id: string;
  readonly views?: number;
  readonly rating?: number;
}
