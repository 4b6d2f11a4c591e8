import dayjs from 'dayjs';
import {
  catchError,
  concat,
  concatMap,
  debounceTime,
  defer,
  EMPTY,
  type Observable,
  type Subscription,
  tap,
} from 'rxjs';
import { now } from '../../common/clock';
import { entryOf } from '../../common/unknown';
import type { LessonRecord } from '../../lessons/records';
import { LESSON_HISTORISATION_START, LESSON_HISTORISATION_SUCCESS } from '../../state/actionTypes';
import type { Dispatch } from '../../state/store';
import { getBaseline, type LocalEdit, lessonHistoryStream, storeBaseline } from '../editor/localLesson';
import { diff } from './difference';
import type { NewHistoryEntry } from './endpoints';
import { createLessonHistory, fetchLessonAutoSaveHistory } from './thunks';

/** In milliseconds: edits that follow each other more closely make one entry. */
const QUIET_TIME = 4000;

interface Attempt {
  readonly entry: NewHistoryEntry;
  readonly from: LessonRecord;
  readonly to: LessonRecord;
}

/** From now on the server hears of every burst of edits, without a save. */
export function initLessonHistorySubscription(dispatch: Dispatch): Subscription {
  /** The last entry, when the server may have it without having said so. */
  let doubtful: Attempt | undefined;

  /** Leaves a baseline alone that was dropped or replaced meanwhile. */
  function moveBaseline({ getState }: LocalEdit, from: LessonRecord, to: LessonRecord): void {
    if (getBaseline(getState(), from) === from) dispatch(storeBaseline(to));
  }

  /** An entry that has arrived must not be covered by the next one again. */
  function settleDoubt(edit: LocalEdit): Observable<unknown> {
    if (!doubtful || getBaseline(edit.getState(), edit.newLesson) !== doubtful.from) return EMPTY;
    const { entry, from, to } = doubtful;
    return dispatch(
      fetchLessonAutoSaveHistory({ lessonId: entry.lessonId, version: entry.sourceVersion }),
    ).pipe(
      tap(({ body }) => {
        if (body.some(({ changes }) => changes?.diffPatch?.id === entry.diffPatch.id))
          moveBaseline(edit, from, to);
      }),
    );
  }

  function send(edit: LocalEdit): Observable<unknown> {
    doubtful = undefined;
    const to = edit.newLesson;
    const from = getBaseline(edit.getState(), to);
    if (!from) return EMPTY;
    const entry = {
      lessonId: to._id,
      diffPatch: diff(from, to),
      sourceVersion: to.version ?? 1,
      lastUpdate: dayjs(now()).format(),
    };
    dispatch(storeBaseline(to));
    return dispatch(createLessonHistory(entry)).pipe(
      tap({
        next: (answer) => dispatch({ type: LESSON_HISTORISATION_SUCCESS, diff: answer }),
        error: (error) => {
          // The next entry covers these edits too.
          moveBaseline(edit, to, from);
          if (entryOf(error, 'isNetworkError')) doubtful = { entry, from, to };
        },
      }),
    );
  }

  return lessonHistoryStream
    .pipe(
      tap(() => dispatch({ type: LESSON_HISTORISATION_START })),
      debounceTime(QUIET_TIME),
      concatMap((edit) =>
        concat(
          defer(() => settleDoubt(edit)),
          defer(() => send(edit)),
        ).pipe(catchError(() => EMPTY)),
      ),
    )
    .subscribe();
}
