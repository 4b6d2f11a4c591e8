import { Subscription, takeUntil, timer } from 'rxjs';
import { canShowTosPortal, isTimedOut } from '../portals/selectors';
import { CHANGE_LEAVING } from '../state/appActionTypes';
import type { LeavingStep } from '../state/slices/appContextNatif';
import type { Thunk } from '../state/store';
import { countWaiting, getLosses } from '../sync/queues';
import { sendAllNow } from '../sync/synchronisation';
import { logout, logoutKeepingWork } from './actionsLogout';

/** After so many milliseconds the user is told what the logout waits for. */
const MOMENT = 400;
/** After so many, the user is asked whether to go on waiting. */
const LONGEST_WAIT = 10_000;

const changeLeaving = (leaving?: LeavingStep) => ({ type: CHANGE_LEAVING, leaving }) as const;

let sending: Subscription | undefined;

/** Logs out unless the user would miss something; then asks. */
const logoutOrAsk = (): Thunk => (dispatch, getState) => {
  if (getLosses(getState()).length > 0) dispatch(changeLeaving('asking'));
  else dispatch(logout());
};

/** The user wants to log out. What waits is sent first. */
export const leave = (): Thunk => (dispatch, getState) => {
  const state = getState();
  const { leaving } = state.appContextNatif;
  // It may be somebody else who holds a phone that was left alone. And who can press again has not seen the question:
  // it has failed to draw.
  if (isTimedOut(state) || leaving === 'asking') {
    dispatch(logoutKeepingWork());
    return;
  }
  if (leaving) return;
  // Until renewed terms are accepted, the server takes nothing.
  if (countWaiting(state) === 0 || canShowTosPortal(state)) {
    dispatch(logoutOrAsk());
    return;
  }
  dispatch(changeLeaving('begun'));
  const own = new Subscription();
  sending?.unsubscribe();
  sending = own;
  const conclude = () => {
    own.unsubscribe();
    // The session may have ended by itself.
    if (getState().appContextNatif.leaving) dispatch(logoutOrAsk());
  };
  own.add(timer(MOMENT).subscribe(() => dispatch(changeLeaving('sending'))));
  own.add(
    dispatch(sendAllNow())
      .pipe(takeUntil(timer(LONGEST_WAIT)))
      .subscribe({ complete: conclude }),
  );
};

/** The user has decided: the end of the sending changes nothing any more. */
export const stopWaiting = (): Thunk => () => sending?.unsubscribe();

/** The user stays after all. */
export const stay = (): Thunk => (dispatch) => {
  dispatch(stopWaiting());
  dispatch(changeLeaving());
};
