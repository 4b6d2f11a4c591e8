import {
  catchError,
  concat,
  concatMap,
  defer,
  EMPTY,
  from,
  ignoreElements,
  mergeMap,
  type Observable,
  of,
  repeat,
  take,
} from 'rxjs';
import { now } from '../common/clock';
import { fetchLessonsActiveHistory } from '../lessons/thunks';
import { pollingOnComplete } from '../requests/refresh';
import { isRequestError, whatFailed } from '../requests/refusals';
import { type Answer, type RequestThunk, requestThunk } from '../requests/request';
import {
  FETCH_ACTIVE_LESSONS,
  RESTORE_RUN_CONTENT,
  SEND_ARCHIVE_LESSON,
  SEND_UPDATE_ACTIVE_LESSON,
} from '../state/actionTypes';
import { isStored } from '../state/persistence';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import { getSetbacks, WAY } from '../sync/setbacks';
import { fetchUser } from '../users/thunks';
import { hasUnusedPackages, layOver } from './arrivals';
import { archiveLessonActiveUrl, getLessonsActiveUrl, updateLessonActiveUrl } from './endpoints';
import { withResults } from './joinRuns';
import type { ActiveLesson } from './records';
import { getCurrentLessonActive } from './selectors';
import { isFinished, isOtherRun } from './traits';
import { inTurn } from './turns';

/** Requests for histories. */
const MOST_AT_ONCE = 4;

/** A request that failed is made again at the next occasion. */
export const unlessFailed = <T>(answers: Observable<T>): Observable<never> =>
  answers.pipe(
    catchError((error) => {
      if (error instanceof Error) throw error;
      return EMPTY;
    }),
    ignoreElements(),
  );

/** Asks for the history of each lesson with two runs: the list doesn't tell whether one of them was put aside. */
const settleRivals = (): Thunk<Observable<never>> => (dispatch, getState) =>
  from(Object.keys(getState().lessonsActive.lessonsActiveRivals)).pipe(
    mergeMap((lessonId) => unlessFailed(dispatch(fetchLessonsActiveHistory(lessonId))), MOST_AT_ONCE),
  );

export const fetchLessonsActive =
  (since?: string | null): RequestThunk<typeof FETCH_ACTIVE_LESSONS> =>
  (dispatch) =>
    concat(
      dispatch(requestThunk(getLessonsActiveUrl(200, 1, since), FETCH_ACTIVE_LESSONS)),
      defer(() => dispatch(settleRivals())),
    );

export const refreshActiveLessons = (): RequestThunk<typeof FETCH_ACTIVE_LESSONS> => (dispatch, getState) =>
  dispatch(fetchLessonsActive(getState().lessonsActive.since));

const withoutStamp = ({ updateTimeStamp: _, ...run }: ActiveLesson): ActiveLesson => run;

/** Sends a queued run; the answer takes it out of the queue unless it has changed since. */
export const updateActiveLessonAndSendRequest = (
  run: ActiveLesson,
): RequestThunk<typeof SEND_UPDATE_ACTIVE_LESSON> =>
  requestThunk(updateLessonActiveUrl(withoutStamp(run)), SEND_UPDATE_ACTIVE_LESSON, run);

/**
 * What a finished lesson is worth only the server can say. Of several that are sent in a row, the last one asks.
 * `waiting` reads those of the same queue.
 */
export const thenFetchPoints =
  <T>(
    sent: Observable<T>,
    waiting: (state: RootState) => Readonly<Record<string, ActiveLesson>>,
  ): Thunk<Observable<T>> =>
  (dispatch, getState) => {
    const fetchPoints = defer(() =>
      Object.values(waiting(getState())).some(isFinished) ? EMPTY : unlessFailed(dispatch(fetchUser())),
    );
    return sent.pipe(concatMap((answer) => concat(of(answer), fetchPoints)));
  };

/** In milliseconds. The server may stumble for good, and has to get the answers all the same. */
const LONGEST_WAIT = 60 * 60_000;

/**
 * Asks what the server has of a lesson's runs. Whoever changes organisations meanwhile doesn't hear the answer, and has to
 * ask once more.
 */
const fetchPast =
  (lessonId: string): Thunk<Observable<unknown>> =>
  (dispatch) =>
    defer(() => dispatch(fetchLessonsActiveHistory(lessonId))).pipe(repeat(2), take(1));

/** What has to go ahead of a run: as long as the server stumbles over it, the run waits. */
const goingAhead = (
  answers: Observable<unknown>,
  { updateTimeStamp = 0 }: Pick<ActiveLesson, 'updateTimeStamp'>,
): Observable<never> => {
  const isRecent = Math.abs(now() - updateTimeStamp) < LONGEST_WAIT;
  return answers.pipe(
    catchError((error) => {
      const fault = isRequestError(error) ? whatFailed(error) : 'way';
      if (fault === 'way' || (fault === 'server' && isRecent)) throw error;
      return EMPTY;
    }),
    ignoreElements(),
  );
};

export const archiveActiveLesson = (run: ActiveLesson): RequestThunk<typeof SEND_ARCHIVE_LESSON> =>
  requestThunk(archiveLessonActiveUrl(withoutStamp(run)), SEND_ARCHIVE_LESSON, run);

/** In milliseconds. With a network, a change is on its way sooner. */
const LONGEST_STAY = 10_000;

/**
 * Whether a change of a run has waited here, while its learner may have gone on with it elsewhere. The stamp tells only of the
 * latest change: whoever learns without a network has earlier ones. A run that is as the server has it has no stamp.
 */
const hasWaited =
  ({ updateTimeStamp }: ActiveLesson): Thunk<boolean> =>
  (dispatch) => {
    if (updateTimeStamp === undefined) return false;
    // Also one without `_id`: the server may know it, and only its answer got lost.
    return dispatch(getSetbacks()).has(WAY) || Math.abs(now() - updateTimeStamp) > LONGEST_STAY;
  };

/** A run that was put aside, here or elsewhere, with what its lesson's history tells of it. */
const withPast =
  (run: ActiveLesson): Thunk<ActiveLesson> =>
  (_dispatch, getState) => {
    const history = Object.values(getState().lessonsActive.lessonsActiveHistory[run._lessonId] ?? {});
    const past = history.find((other) => other.archived && !isOtherRun(other, run));
    return past ? layOver(past, run) : run;
  };

const sendAside =
  (run: ActiveLesson): RequestThunk<typeof SEND_ARCHIVE_LESSON> =>
  (dispatch) => {
    if (!dispatch(hasWaited(run))) return dispatch(archiveActiveLesson(run));
    return concat(
      goingAhead(dispatch(fetchPast(run._lessonId)), run),
      defer(() => dispatch(archiveActiveLesson(dispatch(withPast(run))))),
    );
  };

/** The learner's runs through a lesson that were put aside here, which the server still has to hear. */
const selectPutAside = ({ lessonsActive }: RootState, lessonId: string): readonly ActiveLesson[] =>
  Object.values(lessonsActive.lessonsActiveArchiveTemp).filter((run) => run._lessonId === lessonId);

/** For the synchronisation. The run that was begun in its place may have sent it ahead. */
export const sendQueuedArchive =
  (run: ActiveLesson): RequestThunk<typeof SEND_ARCHIVE_LESSON> =>
  (dispatch, getState) => {
    const send = defer(() => {
      const putAside = selectPutAside(getState(), run._lessonId);
      const queued = putAside.find((other) => !isOtherRun(other, run));
      return queued ? dispatch(sendAside(queued)) : EMPTY;
    });
    return dispatch(inTurn(run._lessonId, send));
  };

/**
 * Sends a run that its learner may have gone on with on another device. This copy would take back what was done there, so
 * what the server has is joined with it first.
 */
const sendWhole =
  (
    run: ActiveLesson,
    current: () => ActiveLesson | undefined,
  ): RequestThunk<typeof SEND_UPDATE_ACTIVE_LESSON> =>
  (dispatch, getState) => {
    const { _lessonId } = run;
    const stored = () => getState().lessonsActive.lessonsActive[_lessonId];
    const send = (whole: ActiveLesson) =>
      dispatch(updateActiveLessonAndSendRequest(withResults(whole, stored())));
    // What was kept while its author was elsewhere lacks the packages that were not used since.
    const isPart = run.isKeptApart || (!!run._id && !stored());
    if (!isPart && !hasUnusedPackages(run, stored()) && !dispatch(hasWaited(run))) return send(run);
    const sendJoined = defer(() => {
      const joined = current();
      return joined ? send(dispatch(withPast(joined))) : EMPTY;
    });
    return concat(goingAhead(dispatch(fetchPast(_lessonId)), run), sendJoined);
  };

/**
 * Sends a run as it is by then. The ones that were put aside for it go ahead: another device that asked in between would
 * take both for halves of one, and their answers into the new run.
 */
const sendRun =
  (
    lessonId: string,
    current: () => ActiveLesson | undefined,
  ): RequestThunk<typeof SEND_UPDATE_ACTIVE_LESSON> =>
  (dispatch, getState) => {
    const putAside = selectPutAside(getState(), lessonId);
    if (putAside.length > 0 && !isStored()) return EMPTY;
    const send = defer(() => {
      const run = current();
      return run ? dispatch(sendWhole(run, current)) : EMPTY;
    });
    return concat(...putAside.map((run) => goingAhead(dispatch(sendAside(run)), run)), send);
  };

/**
 * For the synchronisation. A run that has left the queue by its turn was overtaken by a newer version or by another run,
 * and stays here.
 */
export const sendQueuedActiveLesson =
  (run: ActiveLesson): RequestThunk<typeof SEND_UPDATE_ACTIVE_LESSON> =>
  (dispatch, getState) => {
    const { _lessonId } = run;
    const queued = () => {
      const current = getState().lessonsActive.lessonsActiveTemp[_lessonId];
      return current && !isOtherRun(current, run) ? current : undefined;
    };
    const send = defer(() => (queued() ? dispatch(sendRun(_lessonId, queued)) : EMPTY));
    const stored = getState().lessonsActive.lessonsActive[_lessonId];
    const isNews = isFinished(run) && !(stored && isFinished(stored) && !isOtherRun(stored, run));
    const sent = dispatch(inTurn(_lessonId, send));
    return isNews
      ? dispatch(thenFetchPoints(sent, ({ lessonsActive }) => lessonsActive.lessonsActiveTemp))
      : sent;
  };

/** Gets what was done in a finished run from the server, where the device has lost it. */
export const fetchLostContent =
  (_lessonId: string): Thunk<Observable<never>> =>
  (dispatch) =>
    concat(
      goingAhead(dispatch(fetchPast(_lessonId)), {}),
      defer(() => {
        dispatch({ type: RESTORE_RUN_CONTENT, contents: [{ _lessonId }] });
        return EMPTY;
      }),
    );

/**
 * Sends the learner's run again and again, each time as the store has it then: the answer brings the progress that
 * a web page has reported. Ends with the first failure.
 */
export const pollOnLessonActive =
  (run: ActiveLesson): Thunk<Observable<Answer<ActiveLesson>>> =>
  (dispatch) => {
    const current = () => dispatch(getCurrentLessonActive(run));
    const send = defer(() => dispatch(sendRun(run._lessonId, current)));
    return pollingOnComplete({
      observableFn: () => dispatch(inTurn(run._lessonId, send)),
      interval: 3000,
    });
  };
