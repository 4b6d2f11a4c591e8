import { reportException, reportMessage } from '@meridane/platform/crashReporting';
import {
  catchError,
  concat,
  concatMap,
  defer,
  EMPTY,
  ignoreElements,
  iif,
  merge,
  type Observable,
  repeat,
  retry,
  Subscription,
  share,
  takeUntil,
  takeWhile,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { now } from '../common/clock';
import { formatDate } from '../i18n/dates';
import { isDefiniteRefusal } from '../requests/refusals';
import type { RequestError } from '../state/lifecycle';
import { countFailedWrites, fastUpdatePersitedData } from '../state/persistence';
import type { RootState } from '../state/rootState';
import type { Dispatch, Thunk } from '../state/store';
import type { Queue } from './queue';
import { ALL_QUEUES, countWaiting } from './queues';

/** Between the end of a pass and the start of the next, in milliseconds. */
const PAUSE = 3000;

const CHECK_INTERVAL = 100;
/** Enough for a pause and a pass. */
const LONGEST_WAIT = 8000;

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

type Sent = Observable<unknown>;

const isRequestError = (error: unknown): error is RequestError =>
  typeof error === 'object' && error !== null && Reflect.get(error, 'isNetworkError') === true;

function note(error: unknown): void {
  lastError = error;
  if (isRequestError(error)) return;
  reportMessage('Exception caught in polling');
  reportException(error);
}

/** What the server has refused stays where it is; what waits behind it must not wait for ever. */
function passOver(error: unknown): Observable<never> {
  if (!isRequestError(error) || !isDefiniteRefusal(error)) throw error;
  note(error);
  return EMPTY;
}

/** A disk that has refused so many writes will not take the next: the server is the only place left. */
const HOPELESS_WRITES = 20;

const isStored = (): boolean => countFailedWrites() === 0 || countFailedWrites() >= HOPELESS_WRITES;

/** What a pass takes out of a queue. */
interface Load {
  readonly onceStored: boolean;
  readonly sends: readonly { readonly key: string; readonly sent: Sent }[];
}

/** Sends one record after the other, until one doesn't get through or the pass is stopped. */
function sendInOrder({ onceStored, sends }: Load, isStopped: () => boolean): Sent {
  const failed = new Set<string>();
  // Once one has had to wait for the disk, none behind it may overtake.
  let mayGo = true;
  const waits = (key: string) => {
    mayGo &&= !onceStored || isStored();
    // Changes under one key only make sense in their order: those after one that failed wait with it.
    return isStopped() || !mayGo || failed.has(key);
  };
  const attempts = sends.map(({ key, sent }) => {
    const send = sent.pipe(
      catchError((error) => {
        failed.add(key);
        return passOver(error);
      }),
    );
    return iif(() => waits(key), EMPTY, send);
  });
  return concat(...attempts).pipe(
    catchError((error) => {
      note(error);
      return EMPTY;
    }),
  );
}

/** A fault of our own fails when its queue's turn comes, and disturbs no other queue. */
function attempt(dispatch: Dispatch, send: Thunk<Sent>): Sent {
  try {
    return dispatch(send);
  } catch (error) {
    return throwError(() => error);
  }
}

function load({ onceStored, waiting }: Queue, dispatch: Dispatch, state: RootState): Load {
  try {
    const sends = waiting(state).map(({ key, send }) => ({ key, sent: attempt(dispatch, send) }));
    return { onceStored, sends };
  } catch (error) {
    return { onceStored, sends: [{ key: '', sent: throwError(() => error) }] };
  }
}

const loadAll = (): Thunk<readonly Load[]> => (dispatch, getState) =>
  ALL_QUEUES.map((queue) => load(queue, dispatch, getState()));

/** Prepares the sending of all that waits, queue by queue; nothing goes out before someone subscribes. */
export const getSynchronisationActions = (): Thunk<readonly (readonly Sent[])[]> => (dispatch) =>
  dispatch(loadAll()).map(({ sends }) => sends.map(({ sent }) => sent));

/** One pass: sends what waits at its start, all queues side by side. It never fails. */
export const syncTempData =
  (isStopped = () => false): Thunk<Sent> =>
  (dispatch) =>
    defer(() => {
      lastPass = now();
      const loads = dispatch(loadAll()).filter(({ sends }) => sends.length > 0);
      if (loads.length === 0) return EMPTY;
      lastNeed = now();
      // What leaves is stored first, or the server could know of a change that a killed app has forgotten.
      return defer(fastUpdatePersitedData).pipe(
        concatMap(() => merge(...loads.map((load) => sendInOrder(load, isStopped)))),
        tap(() => {
          lastSuccess = now();
        }),
      );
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
  const pass = defer(() => {
    const running = dispatch(syncTempData(() => own.closed)).pipe(toItsEnd);
    lastPasses.set(getState, running);
    return running;
  });
  const passes = pass.pipe(repeat({ delay: PAUSE }), retry({ delay: PAUSE }));
  // What is still on its way would go out twice, and the server can't tell the repetition of a comment.
  own.add(concat(lastPasses.get(getState) ?? EMPTY, passes).subscribe());
  return own;
};

/** Nothing more is sent; the answers to what is on its way still count. */
export const stopSynchronisation = (): Thunk => () => {
  loop?.unsubscribe();
  loop = undefined;
};

/** Completes once the passes have sent all that waits, or when that takes too long. */
export const awaitSynchronisation = (): Thunk<Observable<never>> => (_dispatch, getState) =>
  timer(0, CHECK_INTERVAL).pipe(
    takeWhile(() => countWaiting(getState()) > 0),
    takeUntil(timer(LONGEST_WAIT)),
    ignoreElements(),
  );

export const resetSynchronisation = (): Thunk => (dispatch) => {
  dispatch(stopSynchronisation());
  dispatch(startSynchronisation());
};
