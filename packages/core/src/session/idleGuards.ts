import { idleTime, resumeIdleTime } from '../context/activity';
import { hasIntegrationType } from '../context/selectors';
import { getNeedIdentityCheckDuration, getNeedLoginDuration, isSharedDevice } from '../design/devicePolicy';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import { isLoggedIn } from '../users/selectors';
import { showNeedLoginModal, toggleIdentityCheckModal } from './actions';

/** The account is kept from the next person who picks the phone up. */
export const isGuarded = (state: RootState): boolean =>
  isLoggedIn(state) && isSharedDevice(state) && !hasIntegrationType(state);

/** Before the first screen shows: the phone may have ended the app long ago, and somebody else may have opened it. */
export const judgeIdleTime = (): Thunk => (dispatch, getState) => {
  const state = getState();
  const { lastActivity } = state.appContextNatif;
  if (lastActivity === undefined) return;
  resumeIdleTime(lastActivity);
  if (!isGuarded(state)) return;
  if (idleTime() >= getNeedLoginDuration(state)) dispatch(showNeedLoginModal());
  if (idleTime() >= getNeedIdentityCheckDuration(state)) dispatch(toggleIdentityCheckModal(true));
};
