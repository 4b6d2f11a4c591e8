import { newClientId } from '../common/clientId';
import { now } from '../common/clock';
import { FINISH_USER_ACTIVITY, START_USER_ACTIVITY } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import type { UserActivityRecord, UserActivityType } from './records';

const start =
  (fields: Omit<UserActivityRecord, 'cid' | 'startDate'>): Thunk =>
  (dispatch) => {
    const cid = newClientId();
    const activity = { ...fields, cid, startDate: new Date(now()).toISOString() };
    dispatch({ type: START_USER_ACTIVITY, activity, cid });
  };

/** From here on time is counted: for a lesson, or without one for the whole app or a memorize session. */
export const startUserActivity = (lessonId: string | null, type: UserActivityType): Thunk =>
  start({ _lessonId: lessonId, type });

interface ViewedTip {
  readonly tipsId: string;
  /** The `clientId` of the learner's viewing of it. */
  readonly tipsActiveCid: string;
}

export const startTipsActivity = ({ tipsId, tipsActiveCid }: ViewedTip): Thunk =>
  start({ _tipsId: tipsId, _tipsActiveCid: tipsActiveCid, type: 'learn' });

/** Closes whatever is being counted. */
export const suspendUserActivity = (): Thunk => (dispatch) => {
  dispatch({ type: FINISH_USER_ACTIVITY, time: now() });
};
