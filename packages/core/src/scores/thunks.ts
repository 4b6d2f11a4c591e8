import { type RequestThunk, requestThunk } from '../requests/request';
import { FETCH_GROUP_SCORE, FETCH_SCORES } from '../state/actionTypes';
import { groupScoreUrl, scoreUrl } from './endpoints';

export const fetchScores = (): RequestThunk<typeof FETCH_SCORES> => requestThunk(scoreUrl(), FETCH_SCORES);

export const fetchScoresForGroup = (groupId: string): RequestThunk<typeof FETCH_GROUP_SCORE> =>
  requestThunk(groupScoreUrl(groupId), FETCH_GROUP_SCORE);

export const refreshScores = fetchScores;
export const refreshScoresForGroup = fetchScoresForGroup;
