/*
 * Describes the requests for suggestions about lessons: one reads the list, the other puts a whole
 * record back under its own `_id`.
 */
import { path } from '../../requests/endpoint';
import { memberEndpoint } from '../endpoint';
import type { SuggestionRecord } from '../lessons/records';

export const fetchAllSuggestions = () =>
  memberEndpoint<readonly SuggestionRecord[]>('GET', path`member/lesson-suggestion`);

export const updateSuggestion = (suggestion: SuggestionRecord) =>
  memberEndpoint<SuggestionRecord>('PUT', path`member/lesson-suggestion/${suggestion._id}`, {
    json: suggestion,
  });
