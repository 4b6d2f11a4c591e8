/** The steps of a live session, as the presenter goes through them. */
export const LIVE_STATUS = {
  WAIT: 'wait',
  QUESTION: 'question',
  RESULT: 'result',
  RANKING: 'ranking',
  /** Shown while the session is paused; the presenter's step stays what it was. */
  PAUSE: 'pause',
  FINISHED: 'finished',
} as const;
export type LiveStatus = (typeof LIVE_STATUS)[keyof typeof LIVE_STATUS];

/** What the presenter's remote sends. */
export interface LiveStatusData {
  /** The step that the participants' screens follow. */
  readonly presenterScreen?: LiveStatus;
  readonly clientScreen?: LiveStatus;
  readonly _currentQuestionId?: string | null;
  readonly _currentChapterId?: string | null;
  readonly paused?: boolean;
  readonly updateTime?: string;
}

export interface LiveAnswerStats {
  readonly _questionId: string;
  readonly nbParticipants?: number;
  /** How many participants chose each value. */
  readonly values?: readonly { readonly val: number | string; readonly nb: number }[];
  readonly nbCorrectAnswers?: number;
  readonly nbIncorrectAnswers?: number;
}

export interface LiveRanking {
  readonly userId: string;
  readonly userName?: string;
  readonly rank?: number;
  /** Points won in the session. */
  readonly score?: number;
  /** All the points that the user has. */
  readonly userGlobalPoints?: number;
}

/** What the server has counted. */
export interface LiveResultData {
  /** Participants who are connected. */
  readonly users?: number;
  readonly answerStats?: readonly LiveAnswerStats[];
  /** In the order of display. */
  readonly rankings?: readonly LiveRanking[];
}

export interface LiveSessionCode {
  /** "access": the code may be typed. */
  readonly type?: string;
  readonly value?: string;
}

/** A run of one lesson's quizzes that presenters lead for a room of participants. */
export interface LessonSessionRecord {
  readonly _id: string;
  readonly _lessonId: string;
  readonly startDate?: string;
  readonly location?: { readonly name?: string; readonly room?: string };
  readonly room?: string;
  readonly code?: string;
  readonly codes?: readonly LiveSessionCode[];
  /** Not listed; its code still opens it. */
  readonly protected?: boolean;
  /** Ids of the users who lead it. */
  readonly presenters?: readonly string[];
  readonly visibilityModes?: readonly unknown[];
  readonly lastUpdate?: string;
  /** Absent until the presenter's first step. */
  readonly statusData?: LiveStatusData;
  readonly resultData?: LiveResultData;
}
