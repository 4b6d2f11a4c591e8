import { newClientId } from '../common/clientId';
import { now, steadyTime } from '../common/clock';
import { type RequestThunk, requestThunk } from '../requests/request';
import {
  ACTIVITY_SYNCED_ON_SERVER,
  FETCH_USER_ACTIVITIES,
  FINISH_USER_ACTIVITY,
  START_USER_ACTIVITY,
  SYNCHRONIZE_USER_ACTIVITIES,
} from '../state/actionTypes';
import type { Thunk } from '../state/store';
import * as endpoints from './endpoints';
import type { UserActivityRecord, UserActivityType } from './records';

const start =
  (fields: Omit<UserActivityRecord, 'cid' | 'startDate' | 'steadyStart'>): Thunk =>
  (dispatch) => {
    const cid = newClientId();
    const startDate = new Date(now()).toISOString();
    const activity = { ...fields, cid, startDate, steadyStart: steadyTime() };
    dispatch({ type: START_USER_ACTIVITY, activity, cid });
  };

/** From here on time is counted: for a lesson, or without one for the whole app or a memorize session. */
export const startUserActivity = (lessonId: string | null, type: UserActivityType): Thunk =>
  start({ _lessonId: lessonId, type });

interface ViewedTip {
  readonly tipsId: string;
  /** The `clientId` of the learner's viewing of it. */
  readonly tipsActiveCid: string;
}

export const startTipsActivity = ({ tipsId, tipsActiveCid }: ViewedTip): Thunk =>
  start({ _tipsId: tipsId, _tipsActiveCid: tipsActiveCid, type: 'learn' });

/** Closes whatever is being counted. */
export const suspendUserActivity = (): Thunk => (dispatch) => {
  dispatch({ type: FINISH_USER_ACTIVITY, time: now(), steady: steadyTime() });
};

/** Sends a closed activity. */
export const createUserActivity = (
  activity: UserActivityRecord,
): RequestThunk<typeof SYNCHRONIZE_USER_ACTIVITIES> =>
  requestThunk(endpoints.createUserActivity(activity), SYNCHRONIZE_USER_ACTIVITIES, activity);

export const fetchUserActivities = (): RequestThunk<typeof FETCH_USER_ACTIVITIES> =>
  requestThunk(endpoints.fetchUserActivitiesUrl(), FETCH_USER_ACTIVITIES);

/** Tells the server that the learning platform knows of an activity. */
export const setActivitySynced = (
  activity: UserActivityRecord,
): RequestThunk<typeof ACTIVITY_SYNCED_ON_SERVER> =>
  requestThunk(endpoints.setActivityLmsSynced(activity), ACTIVITY_SYNCED_ON_SERVER, activity);
