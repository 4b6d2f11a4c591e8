/*
 * Types the learner's own work: runs through lessons, battles, revision and consolidation
 * sessions, live sessions. A change is first a plain action on the device, such as
 * `UPDATE_ACTIVE_LESSON`; a request such as `SEND_UPDATE_ACTIVE_LESSON` takes the record to the
 * server. What was done in finished runs goes another way: with `STORE_FINISHED_RUNS` into the
 * local database and out of the state, and back with `RESTORE_RUN_CONTENT`.
 */
import type { LessonSessionRecord } from '../../liveSessions/records';
import type { RunContent } from '../../progress/keptApart';
import type { ActiveLesson, BattleRecord, LessonActivity } from '../../progress/records';
import type { RevisionRecord, RevisionSessionAnswer } from '../../revisions/records';
import type {
  ANSWER_CONSOLIDATION_QUIZZ,
  ARCHIVE_ACTIVE_LESSON,
  CHANGE_ROOM,
  CREATE_ACTIVE_LESSON,
  CREATE_BATTLE,
  CREATE_REVISION_SESSION,
  FETCH_ACTIVE_LESSONS,
  FETCH_ACTIVE_LESSONS_HISTORY,
  FETCH_BATTLE,
  FETCH_BATTLES,
  FETCH_LESSON_SESSION,
  FETCH_LESSON_SESSIONS,
  FETCH_LESSONS_ACTIVITY,
  FINISH_ACTIVE_LESSON,
  FINISH_BATTLE_ACTIVE_LESSON,
  FINISH_REVISION_SESSION,
  KEEP_RUNS_APART,
  RESET_ACTIVE_LESSON,
  RESET_POMODORO_SESSION_DURATION,
  RESET_REVISION_SESSION,
  RESTORE_RUN_CONTENT,
  SEND_ARCHIVE_LESSON,
  SEND_CREATE_BATTLE,
  SEND_REVISION_SESSION,
  SEND_UPDATE_ACTIVE_LESSON,
  SEND_UPDATE_BATTLE,
  SET_CONSOLIDATION_QUESTION_INDEX,
  START_CONSOLIDATION_SESSION,
  STORE_FINISHED_RUNS,
  UPDATE_ACTIVE_LESSON,
  UPDATE_BATTLE_ACTIVE_LESSON,
  UPDATE_CONSOLIDATION_SESSION_DURATION,
  UPDATE_LESSON_SESSION,
  UPDATE_POMODORO_SESSION_DURATION,
  UPDATE_REVISION_SESSION,
} from '../actionTypes';
import type { Request } from '../request';
import type { LiveRoom } from '../slices/lessonSession';
import type { ById, ListAnswer } from '../status';

export interface ProgressRequests {
  [FETCH_ACTIVE_LESSONS]: Request<undefined, ListAnswer<ActiveLesson>>;
  /** Asked with the id of the lesson. */
  [FETCH_ACTIVE_LESSONS_HISTORY]: Request<{ readonly _id: string }, readonly ActiveLesson[]>;
  /** Each send is asked with the queued record itself, so that the answer can be told from a later change. */
  [SEND_UPDATE_ACTIVE_LESSON]: Request<ActiveLesson, ActiveLesson>;
  /**
   * The answer is `unknown`, so `originalData` is what tells which record has been archived.
   */
  [SEND_ARCHIVE_LESSON]: Request<ActiveLesson, unknown>;
  /**
   * Null or `undefined` can come in place of the list, so it needs a default before it is walked
   * through.
   */
  [FETCH_LESSONS_ACTIVITY]: Request<undefined, readonly LessonActivity[] | null | undefined>;
  [FETCH_LESSON_SESSIONS]: Request<undefined, readonly LessonSessionRecord[]>;
  [FETCH_LESSON_SESSION]: Request<undefined, LessonSessionRecord>;
  [FETCH_BATTLES]: Request<undefined, ListAnswer<BattleRecord>>;
  [FETCH_BATTLE]: Request<undefined, BattleRecord>;
  [SEND_CREATE_BATTLE]: Request<BattleRecord, BattleRecord>;
  /**
   * Goes out as the learner's run and comes back as a battle: `payload` and `originalData` of the
   * resolved action are records of different kinds and cannot be compared as such.
   */
  [SEND_UPDATE_BATTLE]: Request<ActiveLesson, BattleRecord>;
  [SEND_REVISION_SESSION]: Request<RevisionRecord, unknown>;
}

/** A changed record of the learner; the time is in milliseconds. */
interface RecordChange {
  readonly payload: ActiveLesson;
  /**
   * Comes with the action, so that reducers need not read the clock and give the same state for
   * the same action.
   */
  readonly timestamp: number;
}

export interface ProgressActions {
  [CREATE_ACTIVE_LESSON]: RecordChange;
  [UPDATE_ACTIVE_LESSON]: RecordChange;
  [FINISH_ACTIVE_LESSON]: RecordChange;
  [ARCHIVE_ACTIVE_LESSON]: { readonly activeLesson: ActiveLesson; readonly timestamp: number };
  /**
   * Carries the earlier record too, so that a handler need not look for it in a state that may
   * have changed already.
   */
  [RESET_ACTIVE_LESSON]: {
    readonly activeLesson: ActiveLesson;
    readonly oldActiveLesson: ActiveLesson;
    readonly timestamp: number;
  };
  /** Writes what was done in finished runs to the local database, and releases it from the state. */
  [STORE_FINISHED_RUNS]: object;
  /** The local database has what was done in these runs, by lesson. */
  [KEEP_RUNS_APART]: { readonly runs: ById<ActiveLesson> };
  /**
   * A plain list, while `KEEP_RUNS_APART` has its runs keyed by lesson: each entry must itself
   * tell where it belongs.
   */
  [RESTORE_RUN_CONTENT]: { readonly contents: readonly RunContent[] };
  [UPDATE_LESSON_SESSION]: { readonly session: LessonSessionRecord };
  [CHANGE_ROOM]: { readonly sessionId: string; readonly room?: LiveRoom };
  [CREATE_BATTLE]: { readonly battle: BattleRecord; readonly timestamp: number };
  [UPDATE_BATTLE_ACTIVE_LESSON]: RecordChange;
  /**
   * Not a `RecordChange`: here the timestamp may be missing, and a handler that needs a time has
   * to allow for that.
   */
  [FINISH_BATTLE_ACTIVE_LESSON]: { readonly payload: ActiveLesson; readonly timestamp?: number };
  [START_CONSOLIDATION_SESSION]: {
    readonly startTime: number;
    readonly endTime?: number;
    readonly questionIds: readonly string[];
  };
  [UPDATE_CONSOLIDATION_SESSION_DURATION]: { readonly duration: number };
  [ANSWER_CONSOLIDATION_QUIZZ]: { readonly questionId?: string; readonly answer: RevisionSessionAnswer };
  [SET_CONSOLIDATION_QUESTION_INDEX]: { readonly index: number };
  /**
   * `unknown` adds nothing in the intersection with `{ type }`, so the action is its type alone.
   */
  [RESET_REVISION_SESSION]: unknown;
  [CREATE_REVISION_SESSION]: { readonly revision: RevisionRecord };
  [UPDATE_REVISION_SESSION]: { readonly revision: RevisionRecord };
  [FINISH_REVISION_SESSION]: { readonly revision: RevisionRecord; readonly pointsWon: number };
  /** No slice keeps these two. */
  [UPDATE_POMODORO_SESSION_DURATION]: { readonly duration: number; readonly startTime: number | null };
  [RESET_POMODORO_SESSION_DURATION]: unknown;
}
