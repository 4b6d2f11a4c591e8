import { afterInteractions } from '@meridane/platform/interactions';
import { getCurrentOwnerMemberId, isSharedEdition } from '../context/organisation';
import { destroyAllOfflineFiles } from '../offline/removal';
import { fastUpdatePersitedData } from '../state/persistence';
import type { Thunk } from '../state/store';
import { logout as logoutUser } from './actionsCoreLogout';
import { setOwnerMemberId } from './session';

/** The user leaves: the session, what it stored and what it downloaded go. */
export const logout = (): Thunk => (dispatch, getState) => {
  const state = getState();
  if (isSharedEdition(state.appContextNatif.appFlavour)) setOwnerMemberId(null);
  dispatch(logoutUser(undefined, getCurrentOwnerMemberId(state)));
  dispatch(destroyAllOfflineFiles()).subscribe();
  afterInteractions(fastUpdatePersitedData);
};
