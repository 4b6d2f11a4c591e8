import type { ActiveTipsRecord } from '../../tips/records';
import type { ById } from '../status';

/** The learner's viewings, by the `_id` of the tip. */
export interface TipsActiveState {
  /** Queue: a record here is newer than the confirmed one. */
  readonly tipsActive: ById<ActiveTipsRecord>;
  readonly tipsActivePersisted: ById<ActiveTipsRecord>;
  readonly tipsLoading?: boolean;
}

export const initialTipsActive: TipsActiveState = { tipsActive: {}, tipsActivePersisted: {} };
