import { MaxRefresh } from '../requests/refresh';
import { type RequestThunk, requestThunk } from '../requests/request';
import { FETCH_GROUP_SCORE, FETCH_SCORES } from '../state/actionTypes';
import { groupScoreUrl, scoreUrl } from './endpoints';

export const fetchScores = (): RequestThunk<typeof FETCH_SCORES> => requestThunk(scoreUrl(), FETCH_SCORES);

export const fetchScoresForGroup = (groupId: string): RequestThunk<typeof FETCH_GROUP_SCORE> =>
  requestThunk(groupScoreUrl(groupId), FETCH_GROUP_SCORE);

const allGuard = MaxRefresh(60);
const groupGuard = MaxRefresh(60);

export const refreshScores = (): RequestThunk<typeof FETCH_SCORES> => (dispatch) =>
  allGuard(() => dispatch(fetchScores()));

export const refreshScoresForGroup =
  (groupId: string): RequestThunk<typeof FETCH_GROUP_SCORE> =>
  (dispatch) =>
    groupGuard(() => dispatch(fetchScoresForGroup(groupId)));
