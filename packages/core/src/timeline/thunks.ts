import { concat, defer, EMPTY, type Observable } from 'rxjs';
import { fsaRequest, type RequestThunk, requestThunk } from '../requests/request';
import {
  FETCH_NEW_TIMELINE_ACTIONS,
  FETCH_OLD_TIMELINE_ACTIONS,
  FETCH_TIMELINE_RULES,
  SET_LAST_ACTION_SEEN,
} from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { fetchTimelineActionsUrl, fetchTimelineRulesUrl } from './endpoints';
import { getFeedEntries } from './feedSelectors';
import {
  canFetchMoreOldTimelineActions,
  getFirstTimelineActionId,
  getLastTimelineActionId,
} from './selectors';

export const fetchTimelineRules = (): RequestThunk<typeof FETCH_TIMELINE_RULES> =>
  requestThunk(fetchTimelineRulesUrl(), FETCH_TIMELINE_RULES);

export const refreshTimelineRules = fetchTimelineRules;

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

/** Older pages, one after the other, until the chosen feed has something to show or there are no more. */
export const findOlderFeedEntries = (): Thunk<Observable<unknown>> => (dispatch, getState) => {
  const next = (): Observable<unknown> => {
    if (getFeedEntries(getState()).length > 0 || !canFetchMoreOldTimelineActions(getState())) return EMPTY;
    const lastId = getLastTimelineActionId(getState());
    // A page that leads no further down would be asked for again and again.
    const isStuck = () => getLastTimelineActionId(getState()) === lastId;
    return concat(
      dispatch(fetchOldTimelineActions()),
      defer(() => (isStuck() ? EMPTY : next())),
    );
  };
  return defer(next);
};

export const markMostRecentActionSeen = (): Thunk => (dispatch, getState) => {
  dispatch({ type: SET_LAST_ACTION_SEEN, actionId: getFirstTimelineActionId(getState()) });
};
