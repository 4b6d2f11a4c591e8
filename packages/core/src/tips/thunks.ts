import { type Observable, of } from 'rxjs';
import { type RequestThunk, requestThunk } from '../requests/request';
import {
  ADD_MOOD_TO_TIPS,
  ADD_USER_TIPS_METRIC_ACTION,
  CREATE_OR_UPDATE_TIPS_ACTIVE,
  FETCH_TIP,
  FETCH_TIPS,
  FETCH_TIPS_ACTIVE,
  FETCH_USER_TIPS_METRICS,
  REMOVE_MOOD_TO_TIPS,
  SEND_CREATE_TIPS_ACTIVE,
} from '../state/actionTypes';
import type { Thunk } from '../state/store';
import * as endpoints from './endpoints';
import type { ActiveTipsRecord, TipsMetricAction } from './records';

export const fetchTips = (): RequestThunk<typeof FETCH_TIPS> =>
  requestThunk(endpoints.fetchTipsUrl(), FETCH_TIPS);

export const fetchSingleTip = (tipId: string): RequestThunk<typeof FETCH_TIP> =>
  requestThunk(endpoints.fetchSingleTipUrl(tipId), FETCH_TIP);

export const fetchActiveTips = (): RequestThunk<typeof FETCH_TIPS_ACTIVE> =>
  requestThunk(endpoints.fetchTipsActiveUrl(), FETCH_TIPS_ACTIVE);

export const fetchUserTipsMetrics = (): RequestThunk<typeof FETCH_USER_TIPS_METRICS> =>
  requestThunk(endpoints.fetchUserTipsMetricsUrl(), FETCH_USER_TIPS_METRICS);

export const refreshTips = fetchTips;
export const refreshActiveTips = fetchActiveTips;
export const refreshTipsMetrics = fetchUserTipsMetrics;

/** Queues what the learner has seen and answered of a tip. */
export const createActiveTips =
  (tipsActive: ActiveTipsRecord): Thunk =>
  (dispatch) => {
    dispatch({ type: CREATE_OR_UPDATE_TIPS_ACTIVE, tipsActive, tipsId: tipsActive._tipsId });
  };

export const updateActiveTips = createActiveTips;

export function sendCreateOrUpdateActiveTips(
  record: ActiveTipsRecord,
): RequestThunk<typeof SEND_CREATE_TIPS_ACTIVE> {
  const { transmitted: _, ...sent } = record;
  return requestThunk(endpoints.createActiveTipsUrl(sent), SEND_CREATE_TIPS_ACTIVE, record);
}

/** Queues a change of mood. */
export const addTipsMetricsAction =
  ({ type, moodType, tipsId }: TipsMetricAction): Thunk =>
  (dispatch) => {
    dispatch({ type: ADD_USER_TIPS_METRIC_ACTION, action: { type, moodType, tipsId } });
  };

export const addTipsMood = (action: TipsMetricAction): RequestThunk<typeof ADD_MOOD_TO_TIPS> =>
  requestThunk(endpoints.rateTipsUrl(action), ADD_MOOD_TO_TIPS, action);

export const removeTipsMood = (action: TipsMetricAction): RequestThunk<typeof REMOVE_MOOD_TO_TIPS> =>
  requestThunk(endpoints.removeTipsUrl(action), REMOVE_MOOD_TO_TIPS, action);

/** Sends a queued change of mood; what a later version may have queued stays there. */
export const handleTipsMetricsAction =
  (action?: TipsMetricAction | null): Thunk<Observable<object>> =>
  (dispatch) => {
    if (action?.type === 'ADD_MOOD') return dispatch(addTipsMood(action));
    if (action?.type === 'REMOVE_MOOD') return dispatch(removeTipsMood(action));
    return of({});
  };
