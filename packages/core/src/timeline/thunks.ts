import { MaxRefresh } from '../requests/refresh';
import { type RequestThunk, requestThunk } from '../requests/request';
import { FETCH_TIMELINE_RULES } from '../state/actionTypes';
import { fetchTimelineRulesUrl } from './endpoints';

export const fetchTimelineRules = (): RequestThunk<typeof FETCH_TIMELINE_RULES> =>
  requestThunk(fetchTimelineRulesUrl(), FETCH_TIMELINE_RULES);

const guard = MaxRefresh(30);

export const refreshTimelineRules = (): RequestThunk<typeof FETCH_TIMELINE_RULES> => (dispatch) =>
  guard(() => dispatch(fetchTimelineRules()));
