import type { TipMoods, TipsMetricAction } from '../../tips/records';
import type { ById } from '../status';

/** The learner's moods, by the `_id` of the tip. */
export interface TipsMetricsState {
  readonly metrics: ById<TipMoods>;
  /** Queue of changes, oldest first. */
  readonly actions: ById<readonly TipsMetricAction[]>;
  readonly loading: boolean;
  /** Tips whose moods the server has confirmed since they were last asked for. */
  readonly confirmedMeanwhile?: readonly string[];
}

export const initialTipsMetrics: TipsMetricsState = { metrics: {}, actions: {}, loading: false };
