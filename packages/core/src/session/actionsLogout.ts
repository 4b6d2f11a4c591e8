import { reportException } from '@meridane/platform/crashReporting';
import { destroyAllOfflineFiles } from '../offline/removal';
import type { LogoutConfig } from '../state/actions/context';
import { fastUpdatePersitedData } from '../state/persistence';
import type { Thunk } from '../state/store';
import { deleteUnnamedFiles } from '../tips/clips/namedFiles';
import { logout as logoutUser } from './actionsCoreLogout';

const endSession =
  (logoutConfig?: LogoutConfig): Thunk =>
  (dispatch) => {
    dispatch(logoutUser(logoutConfig));
    dispatch(destroyAllOfflineFiles()).subscribe();
    // At once: in an app that is closed now, the next person would find the account open.
    fastUpdatePersitedData().then(() => {
      // Not before: were the app killed, the drafts would come back and miss their films.
      if (!logoutConfig?.fromAuthError) dispatch(deleteUnnamedFiles()).catch(reportException);
    });
  };

/** The user leaves: the session, what it stored, downloaded and recorded go. `leave` asks first, where work would be lost. */
export const logout = (): Thunk => endSession();

/** Ends a session without its user's wish, as on a shared phone left alone: unsent work waits for their next login. */
export const logoutKeepingWork = (): Thunk => endSession({ fromAuthError: true });
