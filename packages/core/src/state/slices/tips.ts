import type { TipRecord } from '../../tips/records';
import type { ById } from '../status';

/** The published tips. */
export interface TipsState {
  readonly tips: ById<TipRecord>;
  readonly tipsLoading: boolean;
  readonly hasFetchTips: boolean;
}

export const initialTips: TipsState = { tips: {}, tipsLoading: false, hasFetchTips: false };
