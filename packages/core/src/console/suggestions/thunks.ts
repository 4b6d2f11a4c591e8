import { requestThunk } from '../../requests/request';
import { FETCH_ALL_SUGGESTIONS, UPDATE_SUGGESTION } from '../../state/actionTypes';
import type { SuggestionRecord } from '../lessons/records';
import * as endpoints from './endpoints';

export const fetchSuggestions = () => requestThunk(endpoints.fetchAllSuggestions(), FETCH_ALL_SUGGESTIONS);

export const updateSuggestion = (suggestion: SuggestionRecord) =>
  requestThunk(endpoints.updateSuggestion(suggestion), UPDATE_SUGGESTION, suggestion);
