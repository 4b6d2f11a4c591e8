/** What learners have done, in the form in which the app sends and receives it. */

export type Answer = {
  readonly _questionId: string;
  readonly values: readonly unknown[];
  readonly startTimeStamp?: number;
  readonly endTimeStamp?: number;
};

/** What a learner did in a lesson: alone, in a live session or as one side of a battle. */
export type Play = {
  readonly entryQuizzAnswers?: readonly Answer[];
  readonly answers?: readonly Answer[];
  /** Wrong answers that each cost a life. */
  readonly archivedEntryQuizzAnswers?: readonly Answer[];
  readonly archivedAnswers?: readonly Answer[];
  readonly drawQuestions?: readonly string[];
  readonly viewedContent?: readonly { readonly _chapterId: string; readonly viewd?: boolean }[];
  readonly scormTrackings?: readonly {
    readonly _chapterId: string;
    readonly completion?: unknown;
    readonly success?: unknown;
    readonly score?: { readonly min?: unknown; readonly max?: unknown; readonly scaled?: unknown } | null;
  }[];
  readonly _lessonSessionId?: string;
  readonly achieved?: number;
};

/** One attempt of one learner at one lesson. */
export type Run = Play & {
  readonly _id: string;
  /** The id that the learner's device gave it. */
  readonly clientId: string;
  readonly _userId: string;
  readonly _lessonId: string;
  readonly attemptNumber: number;
  readonly startDate: string;
  readonly lastDate: string;
  readonly score: number;
  readonly stats?: { readonly success: boolean };
  /** A later attempt has taken its place. */
  readonly archived: boolean;
};

export type BattleSide = Play & {
  readonly type: 'battle';
  readonly clientId: string;
  /** The battle's `clientId`. */
  readonly battleId: string;
  readonly _lessonId: string;
  readonly _userId?: string;
  readonly score?: number;
};

export type Battle = {
  readonly _id: string;
  readonly clientId: string;
  readonly _lessonId: string;
  /** The challenger, then the opponent. */
  readonly users: readonly {
    readonly _userId: string;
    readonly userName?: string;
    readonly points?: number;
    readonly lessonActive: BattleSide;
  }[];
};
