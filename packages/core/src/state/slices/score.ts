/*
 * Holds rankings by group under one common status, and rankings by lesson with a status for each
 * lesson.
 */
import type { GroupScoreRecord, ScoreboardEntry } from '../../users/peopleRecords';
import type { ById, LoadStatus } from '../status';

export interface ScoreState {
  /** Rankings by group. */
  readonly scores: ById<GroupScoreRecord>;
  /** Rankings by lesson, in the server's order. */
  readonly scoreByCapsule: ById<readonly ScoreboardEntry[]>;
  /**
   * Has no null: a lesson without an entry has no status yet.
   */
  readonly loadingStatusByCapsule: ById<'loading' | 'loaded' | 'loading-error'>;
  readonly status: LoadStatus;
}

export const initialScore: ScoreState = {
  scores: {},
  scoreByCapsule: {},
  loadingStatusByCapsule: {},
  status: null,
};
