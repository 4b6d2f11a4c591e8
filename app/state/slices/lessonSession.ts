/*
 * Keeps the live sessions by id, with the state of their rooms and the status of the fetches.
 * Sessions come in as a whole list or one at a time, and both ways can overlap. The start of a
 * list fetch is therefore noted under its opId, single sessions are noted as they come in, and the
 * answer to the list is weighed against those notes before it replaces what was there.
 */
import { now } from '@meridane/core/common/clock';
import { filterValues, keyBy } from '@meridane/core/common/collection';
import { putRecords, replaceWith } from '@meridane/core/common/merge';
import type { LessonSessionRecord } from '@meridane/core/liveSessions/records';
import { isRunning } from '@meridane/core/liveSessions/sessions';
import {
  CHANGE_ROOM,
  FETCH_LESSON_SESSION,
  FETCH_LESSON_SESSIONS,
  UPDATE_LESSON_SESSION,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialLessonSession, type LessonSessionState } from '@meridane/core/state/slices/lessonSession';
import { followStatus, resetWithOrganisation, restoreSlice } from '../conventions';
import { keepConfirmed, noteArrival, noteConfirmed, noteList } from '../queue';
import { sliceReducer } from '../sliceReducer';

/** A room sends the whole session at every answer: what has not changed in it stays the same object. */
function withSession(state: LessonSessionState, session: LessonSessionRecord | null): LessonSessionState {
  // An empty answer or a session without an id changes nothing here, though a resolved fetch still
  // sets its status.
  if (!session?._id) return state;
  return {
    ...state,
    lessonSessions: putRecords(state.lessonSessions, { [session._id]: session }),
    confirmedMeanwhile: noteConfirmed(state.confirmedMeanwhile, session._id),
  };
}

export const lessonSession = sliceReducer(initialLessonSession, (on) => {
  on(FETCH_LESSON_SESSIONS, (state, { opId }) => ({
    ...state,
    status: 'loading',
    listStatus: 'loading',
    confirmedMeanwhile: noteList(state.confirmedMeanwhile, opId),
  }));
  on(reject(FETCH_LESSON_SESSIONS), (state) => ({
    ...state,
    status: 'loading-error',
    listStatus: 'loading-error',
  }));
  on(resolve(FETCH_LESSON_SESSIONS), (state, { payload, opId }) => {
    const known = state.lessonSessions;
    // The list lacks sessions that only a code opens. Who takes part in one stays in its room, and finds back into it.
    const joined = filterValues(
      known,
      (session, id) => state.rooms?.[id] === 'open' || isRunning(session, now()),
    );
    // The received sessions are spread last, so one that is both joined and listed is taken as
    // listed. A known session that is neither listed, in an open room nor running is left out.
    const listed = { ...joined, ...keyBy(payload, '_id') };
    return {
      ...state,
      lessonSessions: replaceWith(known, keepConfirmed(listed, known, state.confirmedMeanwhile, opId)),
      status: 'loading-success',
      listStatus: 'loading-success',
      confirmedMeanwhile: noteArrival(state.confirmedMeanwhile, opId),
    };
  });
  followStatus(on, FETCH_LESSON_SESSION, 'status');
  on(resolve(FETCH_LESSON_SESSION), (state, { payload }) => ({
    ...withSession(state, payload),
    status: 'loading-success',
  }));
  on(UPDATE_LESSON_SESSION, (state, { session }) => withSession(state, session));
  on(CHANGE_ROOM, (state, { sessionId, room }) => ({
    ...state,
    rooms: { ...state.rooms, [sessionId]: room },
  }));
  // The status of the list, the notes on running fetches and the rooms belong to the running app,
  // so they are given fresh values here instead of the stored ones.
  restoreSlice(on, 'lessonSession', initialLessonSession, {
    listStatus: null,
    confirmedMeanwhile: undefined,
    rooms: undefined,
  });
  resetWithOrganisation(on, initialLessonSession);
});
