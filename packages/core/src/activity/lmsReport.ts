import { closePages, postToParentPage } from '@meridane/platform/parentPage';
import { first, interval } from 'rxjs';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import {
  type CompletionStatus,
  lmsCompletionStatus,
  lmsGetSessionStatus,
  lmsModulePoints,
  type ModulePoints,
  type SessionStatus,
} from './lmsStatus';
import { sumSessionTime } from './selectors';

/** What the page that embeds the app is told. */
type LmsMessage =
  | ({ readonly type: 'UPDATE_USER_POINTS' } & ModulePoints)
  | { readonly type: 'UPDATE_STATUS'; readonly status: SessionStatus }
  | { readonly type: 'UPDATE_COMPLETION_STATUS'; readonly status: CompletionStatus | undefined }
  /** Milliseconds. */
  | { readonly type: 'UPDATE_SESSION_TIME'; readonly time: number }
  | { readonly type: 'SAVE_LMS_SESSION' };

const post = (message: LmsMessage): void => postToParentPage(message);

let posted: ModulePoints | undefined;

/** Tells the points at first, and then whenever they have changed. */
export function synchroniseModulePointsWithLms(state: RootState): void {
  const points = lmsModulePoints(state);
  const { raw, min, max } = points;
  if (posted && posted.raw === raw && posted.min === min && posted.max === max) return;
  posted = points;
  post({ type: 'UPDATE_USER_POINTS', raw, min, max });
}

export const updateLmsLessonStatus = (): Thunk => (_dispatch, getState) => {
  const state = getState();
  const { integrationType } = state.appContext;
  if (!integrationType) return;
  try {
    post({ type: 'UPDATE_STATUS', status: lmsGetSessionStatus(state) });
    if (integrationType === 'sco-track' || integrationType === 'sco-lesson') {
      post({ type: 'UPDATE_COMPLETION_STATUS', status: lmsCompletionStatus(state) });
    }
  } catch {
    // The learner goes on without the platform around the app.
  }
};

/** Tells how long the learner has been at it, and has the platform keep all that it was told. */
export const syncronizeLms =
  (time: number): Thunk =>
  () => {
    try {
      post({ type: 'UPDATE_SESSION_TIME', time });
      post({ type: 'SAVE_LMS_SESSION' });
    } catch (error) {
      console.debug(error);
    }
  };

export const finishUserActivity = (): Thunk => (dispatch, getState) => {
  const state = getState();
  const time = sumSessionTime(state);
  if (state.appContext.integrationType && time !== 0) dispatch(syncronizeLms(time));
};

const CHECK_INTERVAL = 100;
/** The platform needs a moment for the last messages. */
const CLOSE_DELAY = 50;

/** Ends the embedded session: once the server has the learner's answers, the platform hears the result. */
export const finishLmsSession = (): Thunk => (dispatch, getState) => {
  const isSent = () => Object.keys(getState().lessonsActive.lessonsActiveTemp ?? {}).length === 0;
  interval(CHECK_INTERVAL)
    .pipe(first(isSent))
    .subscribe(() => {
      dispatch(updateLmsLessonStatus());
      setTimeout(closePages, CLOSE_DELAY);
    });
};
