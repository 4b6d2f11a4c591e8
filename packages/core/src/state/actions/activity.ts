/*
 * Types the exchange of a learner's activity records with the server, and the plain actions that
 * start and finish an activity on the device.
 */
import type { UserActivityRecord } from '../../activity/records';
import type {
  ACTIVITY_SYNCED_ON_SERVER,
  FETCH_USER_ACTIVITIES,
  FINISH_USER_ACTIVITY,
  START_USER_ACTIVITY,
  SYNCHRONIZE_USER_ACTIVITIES,
  USER_ACTIVITY_LMS_SYNC_DONE,
} from '../actionTypes';
import type { Request } from '../request';

export interface ActivityRequests {
  [SYNCHRONIZE_USER_ACTIVITIES]: Request<UserActivityRecord, UserActivityRecord>;
  /**
   * Each entry of the answer wraps its own list, which may be missing: flatten with an empty
   * default.
   */
  [FETCH_USER_ACTIVITIES]: Request<
    undefined,
    readonly { readonly activities?: readonly UserActivityRecord[] }[]
  >;
  [ACTIVITY_SYNCED_ON_SERVER]: Request<UserActivityRecord, UserActivityRecord>;
}

export interface ActivityActions {
  [START_USER_ACTIVITY]: { readonly activity: UserActivityRecord; readonly cid: string };
  /**
   * Names neither a record nor a `cid`, unlike the start.
   */
  [FINISH_USER_ACTIVITY]: { readonly time: number; readonly steady?: number };
  [USER_ACTIVITY_LMS_SYNC_DONE]: { readonly activity: UserActivityRecord };
}
