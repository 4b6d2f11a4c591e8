/*
 * Pairs the suggestion endpoints with their action types: reading is a plain request, while a
 * change goes through `saveThunk`, with the record attached as `originalData`.
 */
import { requestThunk } from '../../requests/request';
import { FETCH_ALL_SUGGESTIONS, UPDATE_SUGGESTION } from '../../state/actionTypes';
import type { SuggestionRecord } from '../lessons/records';
import { saveThunk } from '../saves';
import * as endpoints from './endpoints';

export const fetchSuggestions = () => requestThunk(endpoints.fetchAllSuggestions(), FETCH_ALL_SUGGESTIONS);

export const updateSuggestion = (record: SuggestionRecord) =>
  saveThunk({ record, endpointOf: endpoints.updateSuggestion }, UPDATE_SUGGESTION, record);
