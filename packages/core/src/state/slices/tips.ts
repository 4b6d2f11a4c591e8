/*
 * Holds the published tips by identifier; beside the load status, two flags follow the fetching of
 * the collection.
 */
import type { TipRecord } from '../../tips/records';
import type { ById, LoadStatus } from '../status';

/** The published tips. */
export interface TipsState {
  readonly tips: ById<TipRecord>;
  readonly status: LoadStatus;
  readonly tipsLoading: boolean;
  readonly hasFetchTips: boolean;
}

export const initialTips: TipsState = { tips: {}, status: null, tipsLoading: false, hasFetchTips: false };
