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
  throwIfEmpty,
  timer,
} from 'rxjs';
import { now } from '../../common/clock';
import { isDefiniteRefusal } from '../../requests/refusals';
import { LESSON_HISTORISATION_START, LESSON_HISTORISATION_SUCCESS } from '../../state/actionTypes';
import type { Dispatch, Thunk } from '../../state/store';
import { lessonHistoryStream, storeBaseline } from '../editor/localLesson';
import { lostSaveStream, settleSave } from '../editor/saving';
import type { ActingIds } from '../state';
import { entryInDoubt, noteEntry, noteHistory, takeEdits } from './recorded';
import { createLessonHistory, fetchLessonAutoSaveHistory } from './thunks';

/** In milliseconds: edits of a lesson that follow each other more closely make one entry. */
const QUIET_TIME = 4000;

/** Sends what the history lacks of a lesson, for the account for which it was edited. */
const sendEdits =
  (lessonId: string, account?: ActingIds): Thunk<Observable<unknown>> =>
  (dispatch) => {
    const edits = takeEdits(lessonId);
    if (!edits) return EMPTY;
    const { to, diffPatch } = edits;
    const entry = { lessonId, diffPatch, sourceVersion: to.version ?? 1, lastUpdate: dayjs(now()).format() };
    return dispatch(createLessonHistory(entry, account)).pipe(
      // Nobody hears of the answer once the author acts for another account: it may have been a refusal.
      throwIfEmpty(),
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

/** An edit of a lesson, or a save of it that was lost. */
interface LessonEvent {
  readonly lessonId: string;
  readonly account?: ActingIds;
}

/** Records one lesson: what a failed entry held is in the next, which comes without another edit, though ever later. */
function record(events: Observable<LessonEvent>, lessonId: string, dispatch: Dispatch): Observable<unknown> {
  let failures = 0;
  let account: ActingIds | undefined;
  const note = (event: LessonEvent) => {
    failures = 0;
    account = event.account ?? account;
  };
  const retries = new Subject<void>();
  return merge(events.pipe(tap(note)), retries).pipe(
    debounce(() => timer(QUIET_TIME * 2 ** failures)),
    concatMap(() =>
      concat(
        defer(() => dispatch(settleSave(lessonId))),
        defer(() => dispatch(settleDoubt(lessonId))),
        defer(() => dispatch(sendEdits(lessonId, account))),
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
    lostSaveStream.pipe(map((lessonId): LessonEvent => ({ lessonId }))),
    lessonHistoryStream.pipe(
      tap(() => dispatch({ type: LESSON_HISTORISATION_START })),
      map(({ newLesson, getState }) => ({ lessonId: newLesson._id, account: getState().appContext })),
    ),
  )
    .pipe(
      groupBy(({ lessonId }) => lessonId),
      mergeMap((events) => record(events, events.key, dispatch)),
    )
    .subscribe();
