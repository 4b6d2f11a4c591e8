import type { AnswerValue } from '../quizzes/records';

/** An answer of the running memorize session. */
export interface RevisionSessionAnswer {
  readonly _questionId: string;
  readonly values: readonly AnswerValue[];
  readonly validated?: boolean;
}

/** An answer as the server receives it. */
export interface RevisionAnswer {
  readonly _questionId: string;
  readonly values: readonly AnswerValue[];
  readonly _chapterId?: string;
  readonly _lessonId?: string;
  /** Milliseconds. */
  readonly timestamp: number;
}

/** One memorize session of a learner. */
export interface RevisionRecord {
  /** The record's key on the device; never sent. */
  readonly cid: string;
  /** Milliseconds. */
  readonly startTimeStamp: number;
  readonly answers: readonly RevisionAnswer[];
  readonly _ownerUserId?: string;
  /** Milliseconds; a record that has it is finished and waits to be sent. */
  readonly endTimeStamp?: number;
}
