import { now } from '../common/clock';
import { UPDATE_TARGET_TIME } from '../state/actionTypes';

/** Until when the learner wants to learn, from now on. */
export const updateTargetTime = (minutes: number) =>
  ({ type: UPDATE_TARGET_TIME, newTime: now() + minutes * 60_000 }) as const;
