import { MaxRefresh } from '../requests/refresh';
import { fsaRequest, type RequestThunk, requestThunk } from '../requests/request';
import {
  FETCH_NEW_TIMELINE_ACTIONS,
  FETCH_OLD_TIMELINE_ACTIONS,
  FETCH_TIMELINE_RULES,
  SET_LAST_ACTION_SEEN,
} from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { fetchTimelineActionsUrl, fetchTimelineRulesUrl } from './endpoints';
import { getFirstTimelineActionId, getLastTimelineActionId } from './selectors';

export const fetchTimelineRules = (): RequestThunk<typeof FETCH_TIMELINE_RULES> =>
  requestThunk(fetchTimelineRulesUrl(), FETCH_TIMELINE_RULES);

const guard = MaxRefresh(30);

export const refreshTimelineRules = (): RequestThunk<typeof FETCH_TIMELINE_RULES> => (dispatch) =>
  guard(() => dispatch(fetchTimelineRules()));

const PAGE = 25;
const FIRST_PAGE = 50;

/** What has happened since the newest action that is known. */
export const fetchNewTimelineActions =
  (): RequestThunk<typeof FETCH_NEW_TIMELINE_ACTIONS> => (dispatch, getState) => {
    const firstId = getFirstTimelineActionId(getState());
    const page = fetchTimelineActionsUrl({ firstId, limit: firstId ? PAGE : FIRST_PAGE });
    return fsaRequest(dispatch, getState, page, FETCH_NEW_TIMELINE_ACTIONS);
  };

/** The next page down the feed. */
export const fetchOldTimelineActions =
  (): RequestThunk<typeof FETCH_OLD_TIMELINE_ACTIONS> => (dispatch, getState) => {
    const page = fetchTimelineActionsUrl({ lastId: getLastTimelineActionId(getState()), limit: PAGE });
    return fsaRequest(dispatch, getState, page, FETCH_OLD_TIMELINE_ACTIONS);
  };

export const markMostRecentActionSeen = (): Thunk => (dispatch, getState) => {
  dispatch({ type: SET_LAST_ACTION_SEEN, actionId: getFirstTimelineActionId(getState()) });
};
