import type { TipMoods, TipsMetricAction } from '../../tips/records';
import type { ById, ConfirmedMeanwhile } from '../status';

/** The learner's moods, by the `_id` of the tip. */
export interface TipsMetricsState {
  readonly metrics: ById<TipMoods>;
  /** Queue of changes, oldest first. */
  readonly actions: ById<readonly TipsMetricAction[]>;
  readonly loading: boolean;
  readonly confirmedMeanwhile?: ConfirmedMeanwhile;
}

export const initialTipsMetrics: TipsMetricsState = { metrics: {}, actions: {}, loading: false };
