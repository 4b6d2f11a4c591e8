import { EMPTY, type Observable } from 'rxjs';
import { MaxRefresh, pollingOnComplete } from '../requests/refresh';
import { type Answer, type RequestThunk, requestThunk } from '../requests/request';
import { FETCH_ACTIVE_LESSONS, SEND_ARCHIVE_LESSON, SEND_UPDATE_ACTIVE_LESSON } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { archiveLessonActiveUrl, getLessonsActiveUrl, updateLessonActiveUrl } from './endpoints';
import type { ActiveLesson } from './records';
import { getCurrentLessonActive } from './selectors';

export const fetchLessonsActive = (since?: string | null): RequestThunk<typeof FETCH_ACTIVE_LESSONS> =>
  requestThunk(getLessonsActiveUrl(200, 1, since), FETCH_ACTIVE_LESSONS);

const guard = MaxRefresh(30);

export const refreshActiveLessons = (): RequestThunk<typeof FETCH_ACTIVE_LESSONS> => (dispatch, getState) =>
  guard(() => dispatch(fetchLessonsActive(getState().lessonsActive.since)));

const withoutStamp = ({ updateTimeStamp: _, ...record }: ActiveLesson): ActiveLesson => record;

/** Sends a queued record; the answer takes it out of the queue unless it has changed since. */
export const updateActiveLessonAndSendRequest = (
  record: ActiveLesson,
): RequestThunk<typeof SEND_UPDATE_ACTIVE_LESSON> =>
  requestThunk(updateLessonActiveUrl(withoutStamp(record)), SEND_UPDATE_ACTIVE_LESSON, record);

export const archiveActiveLesson = (record: ActiveLesson): RequestThunk<typeof SEND_ARCHIVE_LESSON> =>
  requestThunk(archiveLessonActiveUrl(withoutStamp(record)), SEND_ARCHIVE_LESSON, record);

/**
 * Sends the learner's record again and again, each time as the store has it then: the answer brings the progress that
 * a web page has reported. Ends with the first failure.
 */
export const pollOnLessonActive =
  (record: ActiveLesson): Thunk<Observable<Answer<ActiveLesson>>> =>
  (dispatch) => {
    const send = () => {
      const current = dispatch(getCurrentLessonActive(record));
      return current ? dispatch(updateActiveLessonAndSendRequest(current)) : EMPTY;
    };
    return pollingOnComplete({ observableFn: send, interval: 3000 });
  };
