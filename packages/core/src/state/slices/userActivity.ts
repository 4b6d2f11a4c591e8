import type { UserActivityRecord } from '../../activity/records';
import type { ById } from '../status';

export interface UserActivityState {
  /** By `cid` until the server has stored a record, then by its `_id`. */
  readonly userActivities: ById<UserActivityRecord>;
  readonly status?: 'loading-error';
}

export const initialUserActivity: UserActivityState = { userActivities: {} };
