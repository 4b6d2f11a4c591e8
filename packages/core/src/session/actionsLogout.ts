import { afterInteractions } from '@meridane/platform/interactions';
import { getCurrentOwnerMemberId, isSharedEdition } from '../context/organisation';
import { destroyAllOfflineFiles } from '../offline/removal';
import type { LogoutConfig } from '../state/actions/context';
import { fastUpdatePersitedData } from '../state/persistence';
import type { Thunk } from '../state/store';
import { logout as logoutUser } from './actionsCoreLogout';
import { setOwnerMemberId } from './session';

const endSession =
  (logoutConfig?: LogoutConfig): Thunk =>
  (dispatch, getState) => {
    const state = getState();
    if (isSharedEdition(state.appContextNatif.appFlavour)) setOwnerMemberId(null);
    dispatch(logoutUser(logoutConfig, getCurrentOwnerMemberId(state)));
    dispatch(destroyAllOfflineFiles()).subscribe();
    afterInteractions(fastUpdatePersitedData);
  };

/** The user leaves: the session, what it stored and what it downloaded go. `leave` asks first, where work would be lost. */
export const logout = (): Thunk => endSession();

/** Ends a session without its user's wish, as on a shared phone left alone: unsent work waits for their next login. */
export const logoutKeepingWork = (): Thunk => endSession({ fromAuthError: true });
