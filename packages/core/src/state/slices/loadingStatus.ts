import type { LoadStatus } from '../status';

export interface LoadingStatusState {
  /** Of the learner's own lessons. */
  readonly lessons: LoadStatus;
}

export const initialLoadingStatus: LoadingStatusState = { lessons: null };
