import dayjs from 'dayjs';
import {
  catchError,
  concat,
  concatMap,
  debounce,
  defer,
  EMPTY,
  groupBy,
  map,
  merge,
  mergeMap,
  type Observable,
  Subject,
  type Subscription,
  tap,
  timer,
} from 'rxjs';
import { now } from '../../common/clock';
import { isDefiniteRefusal } from '../../requests/refusals';
import { LESSON_HISTORISATION_START, LESSON_HISTORISATION_SUCCESS } from '../../state/actionTypes';
import type { Dispatch, Thunk } from '../../state/store';
import { lessonHistoryStream, storeBaseline } from '../editor/localLesson';
import { lostSaveStream, settleSave } from '../editor/saving';
import { entryInDoubt, noteEntry, noteHistory, takeEdits } from './recorded';
import { createLessonHistory, fetchLessonAutoSaveHistory } from './thunks';

/** In milliseconds: edits of a lesson that follow each other more closely make one entry. */
const QUIET_TIME = 4000;

/** Sends what the history lacks of a lesson. */
const sendEdits =
  (lessonId: string): Thunk<Observable<unknown>> =>
  (dispatch) => {
    const edits = takeEdits(lessonId);
    if (!edits) return EMPTY;
    const { to, diffPatch } = edits;
    const entry = { lessonId, diffPatch, sourceVersion: to.version ?? 1, lastUpdate: dayjs(now()).format() };
    return dispatch(createLessonHistory(entry)).pipe(
      tap((answer) => {
        noteEntry(edits);
        dispatch(storeBaseline(to));
        dispatch({ type: LESSON_HISTORISATION_SUCCESS, diff: answer });
      }),
    );
  };

/** An entry that has arrived must not be covered by the next one again. */
const settleDoubt =
  (lessonId: string): Thunk<Observable<unknown>> =>
  (dispatch) => {
    const doubtful = entryInDoubt(lessonId);
    if (!doubtful) return EMPTY;
    return dispatch(fetchLessonAutoSaveHistory({ lessonId, version: doubtful.to.version ?? 1 })).pipe(
      tap(({ body }) => noteHistory(lessonId, body)),
    );
  };

/** Records one lesson: what a failed entry held is in the next, which comes without another edit, though ever later. */
function record(events: Observable<unknown>, lessonId: string, dispatch: Dispatch): Observable<unknown> {
  let failures = 0;
  const retries = new Subject<void>();
  return merge(events.pipe(tap(() => (failures = 0))), retries).pipe(
    debounce(() => timer(QUIET_TIME * 2 ** failures)),
    concatMap(() =>
      concat(
        defer(() => dispatch(settleSave(lessonId))),
        defer(() => dispatch(settleDoubt(lessonId))),
        defer(() => dispatch(sendEdits(lessonId))),
      ).pipe(
        catchError((error) => {
          failures += 1;
          if (!isDefiniteRefusal(error)) retries.next();
          return EMPTY;
        }),
      ),
    ),
  );
}

/** From now on the server hears of every burst of edits, without a save. */
export const initLessonHistorySubscription = (dispatch: Dispatch): Subscription =>
  merge(
    lostSaveStream,
    lessonHistoryStream.pipe(
      tap(() => dispatch({ type: LESSON_HISTORISATION_START })),
      map(({ newLesson }) => newLesson._id),
    ),
  )
    .pipe(
      groupBy((lessonId) => lessonId),
      mergeMap((events) => record(events, events.key, dispatch)),
    )
    .subscribe();
