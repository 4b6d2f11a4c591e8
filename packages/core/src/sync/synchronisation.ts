import { reportException, reportMessage } from '@meridane/platform/crashReporting';
import { concat, concatMap, defer, EMPTY, of, repeat, retry, Subscription, share, tap } from 'rxjs';
import { now } from '../common/clock';
import { formatDate } from '../i18n/dates';
import { isRequestError } from '../requests/refusals';
import { fastUpdatePersitedData } from '../state/persistence';
import type { Thunk } from '../state/store';
import { type Sent, sendWaiting } from './sending';
import { getSetbacks } from './setbacks';

/** Between the end of a pass and the start of the next, in milliseconds. */
const PAUSE = 3000;

// What is known of the passes since the app was started, in milliseconds

let lastPass: number | undefined;
let lastNeed: number | undefined;
let lastSuccess: number | undefined;
let lastError: unknown;

const timeText = (time: number | undefined): string =>
  time === undefined ? 'No synchronisation date' : formatDate(time, 'LTS');

/** When a pass last began. */
export const getLastSyncDate = (): string => timeText(lastPass);
/** When a pass last found something to send. */
export const getLastNeedSyncDate = (): string => timeText(lastNeed);
/** When the server last confirmed something. */
export const getLastSuccessSyncDate = (): string => timeText(lastSuccess);
export const getLastSyncError = (): unknown => lastError;

/** Where an exception arose. */
const causeOf = (error: unknown): string =>
  error instanceof Error ? String(error.stack).split('\n').slice(0, 3).join() : String(error);

const reportedCauses = new Set<string>();

function note(error: unknown): void {
  lastError = error;
  if (isRequestError(error) || reportedCauses.has(causeOf(error))) return;
  reportedCauses.add(causeOf(error));
  reportMessage('Exception caught in polling');
  reportException(error);
}

/** One pass: sends what may go out at its start, all queues side by side. It never fails. */
const pass =
  (isStopped: () => boolean): Thunk<Sent> =>
  (dispatch) =>
    defer(() => {
      lastPass = now();
      const sending = dispatch(sendWaiting({ isStopped, setbacks: dispatch(getSetbacks()), note }));
      if (!sending) return EMPTY;
      lastNeed = now();
      // What leaves is stored first, or the server could know of a change that a killed app has forgotten.
      return defer(fastUpdatePersitedData).pipe(
        concatMap(() => sending),
        tap(() => {
          lastSuccess = now();
        }),
      );
    });

/** Lets everything go out at once that is pausing after a failure: there is hope again, or somebody waits for it. */
const endPauses = (): Thunk => (dispatch) => dispatch(getSetbacks()).endPauses();

/** Sends all that waits, once. */
export const syncTempData = (): Thunk<Sent> => (dispatch) =>
  defer(() => {
    dispatch(endPauses());
    return dispatch(pass(() => false));
  });

/** More would help nobody who waits. */
const MOST_PASSES = 5;

/** Sends all that waits. What gets through can let others go, as a discussion its comments: they follow in a further pass. */
const sendToTheEnd = (): Thunk<Sent> => (dispatch) =>
  defer(() => {
    let hasSent = false;
    const next = defer(() => {
      hasSent = false;
      return dispatch(syncTempData());
    });
    const note = () => {
      hasSent = true;
    };
    return next.pipe(tap(note), repeat({ count: MOST_PASSES, delay: () => (hasSent ? of(null) : EMPTY) }));
  });

let loop: Subscription | undefined;

/** Of each store the last pass, which may have outlived its loop. */
const lastPasses = new WeakMap<object, Sent>();

/** Goes on when nobody listens, and runs only once. */
const toItsEnd = share({ resetOnRefCountZero: false, resetOnComplete: false });

/** Sends, pass after pass, until it is stopped; does nothing while it runs. */
export const startSynchronisation = (): Thunk<Subscription> => (dispatch, getState) => {
  if (loop) return loop;
  const own = new Subscription();
  loop = own;
  const next = defer(() => {
    const running = dispatch(pass(() => own.closed)).pipe(toItsEnd);
    lastPasses.set(getState, running);
    return running;
  });
  const passes = next.pipe(repeat({ delay: PAUSE }), retry({ delay: PAUSE }));
  // What is still on its way would go out twice, and the server can't tell the repetition of a comment.
  own.add(concat(lastPasses.get(getState) ?? EMPTY, passes).subscribe());
  return own;
};

/** Nothing more is sent; the answers to what is on its way still count. */
export const stopSynchronisation = (): Thunk => () => {
  loop?.unsubscribe();
  loop = undefined;
};

/** Sends all that waits at once, for somebody who waits for the end of it. The passes go on behind it. */
export const sendAllNow = (): Thunk<Sent> => (dispatch, getState) => {
  const isLooping = !!loop;
  dispatch(stopSynchronisation());
  const sending = concat(lastPasses.get(getState) ?? EMPTY, dispatch(sendToTheEnd())).pipe(toItsEnd);
  lastPasses.set(getState, sending);
  if (isLooping) dispatch(startSynchronisation());
  return sending;
};

/** Begins anew, and at once. */
export const resetSynchronisation = (): Thunk => (dispatch) => {
  dispatch(endPauses());
  dispatch(stopSynchronisation());
  dispatch(startSynchronisation());
};
