/*
 * Holds the one memorize session that can run at a time: its questions, the position among them
 * and the answers.
 */
import type { RevisionSessionAnswer } from '../../revisions/records';
import type { ById } from '../status';

/** The running memorize session. */
export interface RevisionState {
  readonly startTime: number | null;
  readonly endTime?: number;
  /** Milliseconds. */
  readonly duration: number;
  readonly currentQuestionIndex: number;
  readonly questionIds: readonly string[];
  readonly answers: ById<RevisionSessionAnswer>;
}

/**
 * The duration comes to 5,400,000 milliseconds, which is 90 minutes.
 */
export const initialRevision: RevisionState = {
  startTime: null,
  duration: 90 * 60 * 1000,
  currentQuestionIndex: 0,
  questionIds: [],
  answers: {},
};
