import { forgetUser } from '@meridane/platform/push/forgetUser';
import { clearWebData } from '@meridane/platform/webData';
import { TRACE_CLEARED } from '../state/appActionTypes';
import type { Trace } from '../state/slices/appContextNatif';
import type { Thunk } from '../state/store';
import { closeLeftSessions } from './closing';

const CLEAR: { readonly [K in Trace]: () => Promise<void> } = { pushes: forgetUser, webPages: clearWebData };

const underWay = new Set<Trace>();

/** Takes away what others than the app keep of a user who has left. What fails is tried again by `finishLogouts`. */
export const clearTraces = (): Thunk => (dispatch, getState) => {
  for (const trace of getState().appContextNatif.traces ?? []) {
    if (underWay.has(trace)) continue;
    underWay.add(trace);
    const end = () => underWay.delete(trace);
    CLEAR[trace]().then(() => {
      end();
      dispatch({ type: TRACE_CLEARED, trace });
    }, end);
  }
};

/** Does what earlier logouts could not: they had no network, or the app was killed. */
export const finishLogouts = (): Thunk => (dispatch) => {
  dispatch(closeLeftSessions());
  dispatch(clearTraces());
};
