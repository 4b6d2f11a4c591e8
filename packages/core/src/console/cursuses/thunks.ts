/*
 * Turns the endpoints for cursuses and their classes into thunks, one action type for each
 * operation. Fetching, creating and removing are plain requests built at once, whereas updates go
 * through `saveThunk`, which receives the record and a function that makes the endpoint from it.
 */
import { requestThunk } from '../../requests/request';
import {
  CREATE_CURSUS,
  CREATE_CURSUS_CLASS,
  FETCH_CURSUS,
  FETCH_CURSUSES,
  REMOVE_CURSUS,
  REMOVE_CURSUS_CLASS,
  UPDATE_CURSUS,
  UPDATE_CURSUS_CLASS,
} from '../../state/actionTypes';
import type { Draft, Identified } from '../ids';
import { refreshOf } from '../refresh';
import { saveThunk } from '../saves';
import type { Cursus, CursusClass } from './endpoints';
import * as endpoints from './endpoints';

export const fetchCursuses = () => requestThunk(endpoints.fetchCursuses(), FETCH_CURSUSES);
export const refreshCursuses = refreshOf(fetchCursuses, 30);
export const fetchCursus = (cursusId: string) => requestThunk(endpoints.fetchCursus(cursusId), FETCH_CURSUS);
export const createCursus = (cursus: Draft<Cursus>) =>
  requestThunk(endpoints.createCursus(cursus), CREATE_CURSUS);
export const updateCursus = (record: Cursus) =>
  saveThunk({ record, endpointOf: endpoints.updateCursus }, UPDATE_CURSUS);
/**
 * Only the id is used, so a full record or a bare `{ _id }` will do.
 */
export const removeCursus = (cursus: Identified) =>
  requestThunk(endpoints.removeCursus(cursus), REMOVE_CURSUS);

export const createCursusClass = (cursus: Identified, cursusClass: Draft<CursusClass>) =>
  requestThunk(endpoints.createCursusClass(cursus, cursusClass), CREATE_CURSUS_CLASS);

/**
 * `saveThunk` passes only the content to `endpointOf`, so the arrow function adds the cursus whose
 * id the path needs.
 */
export const updateCursusClass = (cursus: Identified, record: CursusClass) =>
  saveThunk(
    { record, endpointOf: (content) => endpoints.updateCursusClass(cursus, content) },
    UPDATE_CURSUS_CLASS,
  );

export const removeCursusClass = (cursus: Identified, cursusClass: Identified) =>
  requestThunk(endpoints.removeCursusClass(cursus, cursusClass), REMOVE_CURSUS_CLASS);
