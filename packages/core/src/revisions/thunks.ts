import type { Observable } from 'rxjs';
import { now } from '../common/clock';
import { pullChapters } from '../lessons/actions';
import { lessonDataSelector } from '../lessons/selectors';
import { type RequestThunk, requestThunk } from '../requests/request';
import {
  CREATE_REVISION_SESSION,
  FINISH_REVISION_SESSION,
  SEND_REVISION_SESSION,
  UPDATE_REVISION_SESSION,
} from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { createRevisionUrl } from './endpoints';
import * as factories from './factories';
import type { RevisionRecord, RevisionSessionAnswer } from './records';
import { activeRevision } from './selectors';

export const createRevision = (): Thunk<RevisionRecord> => (dispatch, getState) => {
  const revision = factories.createRevision(getState().userProfile, getState().revisions.lastStart);
  dispatch({ type: CREATE_REVISION_SESSION, revision });
  return revision;
};

export const updateRevision =
  (revision: RevisionRecord): Thunk =>
  (dispatch) => {
    dispatch({ type: UPDATE_REVISION_SESSION, revision });
  };

export interface Identified {
  readonly _id?: string;
}

/** Notes an answer of the running session, with the place that its question comes from. */
export const addAnswerToRevisionSession =
  (
    lesson: Identified,
    chapter: Identified,
    question: Identified,
    { values, _questionId }: RevisionSessionAnswer,
  ): Thunk =>
  (dispatch, getState) => {
    const revision = activeRevision(getState());
    if (!revision) return;
    const answer = {
      _questionId: question._id ?? _questionId,
      values,
      _chapterId: chapter._id,
      _lessonId: lesson._id,
      timestamp: now(),
    };
    dispatch(updateRevision({ ...revision, answers: [...revision.answers, answer] }));
  };

/** From now on the session's record waits to be sent. */
export const finishRevision =
  (pointsWon: number): Thunk =>
  (dispatch, getState) => {
    const active = activeRevision(getState());
    if (!active) return;
    dispatch({ type: FINISH_REVISION_SESSION, revision: { ...active, endTimeStamp: now() }, pointsWon });
  };

export const sendRevisionSession = (revision: RevisionRecord): RequestThunk<typeof SEND_REVISION_SESSION> =>
  requestThunk(createRevisionUrl(revision), SEND_REVISION_SESSION, revision);

/** Brings back the chapters of all achieved lessons: their questions may be asked again. */
export const loadCompletedLessons = (): Thunk<Observable<void>> => (dispatch, getState) =>
  dispatch(pullChapters(Object.keys(lessonDataSelector(getState()).lessonsAchieved)));
