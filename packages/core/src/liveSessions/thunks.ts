import { type RequestThunk, requestThunk } from '../requests/request';
import { FETCH_LESSON_SESSION, FETCH_LESSON_SESSIONS, UPDATE_LESSON_SESSION } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { fetchLessonSessionByCodeUrl, fetchLessonSessionsUrl } from './endpoints';
import type { LessonSessionRecord } from './records';

export const fetchLessonSessions = (): RequestThunk<typeof FETCH_LESSON_SESSIONS> =>
  requestThunk(fetchLessonSessionsUrl(), FETCH_LESSON_SESSIONS);

export const refreshLessonSessions = fetchLessonSessions;

/** The code is typed, or read from any picture that holds one. */
export const fetchLessonSessionByCode = (code: string): RequestThunk<typeof FETCH_LESSON_SESSION> =>
  requestThunk(fetchLessonSessionByCodeUrl(code), FETCH_LESSON_SESSION);

/** Takes a session as the server pushes it to the participants. */
export const updateLiveSession =
  (session: LessonSessionRecord): Thunk =>
  (dispatch) => {
    dispatch({ type: UPDATE_LESSON_SESSION, session });
  };
