import {
  catchError,
  concat,
  defer,
  EMPTY,
  merge,
  type Observable,
  repeat,
  retry,
  type Subscription,
} from 'rxjs';
import type { Thunk } from '../state/store';
import { QUEUES } from './queues';

/** Between the end of a pass and the start of the next, in milliseconds. */
const PAUSE = 3000;

let loop: Subscription | undefined;

/**
 * One pass: sends what waits, each queue in its own order. The first record that the server does not take ends its
 * queue's turn; it waits there for the next pass.
 */
export const syncTempData = (): Thunk<Observable<unknown>> => (dispatch, getState) =>
  defer(() => {
    const queues = QUEUES.map((queue) => queue(getState()).map((send) => dispatch(send)));
    return merge(...queues.map((sent) => concat(...sent).pipe(catchError(() => EMPTY))));
  });

/** Sends, pass after pass, until it is stopped. */
export const startSynchronisation = (): Thunk => (dispatch) => {
  loop ??= dispatch(syncTempData())
    .pipe(repeat({ delay: PAUSE }), retry({ delay: PAUSE }))
    .subscribe();
};

export const stopSynchronisation = (): Thunk => () => {
  loop?.unsubscribe();
  loop = undefined;
};

export const resetSynchronisation = (): Thunk => (dispatch) => {
  dispatch(stopSynchronisation());
  dispatch(startSynchronisation());
};
