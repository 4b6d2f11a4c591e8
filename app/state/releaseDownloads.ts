import { RELEASE_OFFLINE_FILES } from '@meridane/core/state/actionTypes';
import { afterReducers } from './afterReducers';
import { LOGINS } from './conventions';

/**
 * After a session that ended by itself, the downloads wait for their user. When somebody else logs in, they are deleted,
 * but for those that the newcomer's lessons need, too.
 */
export const releaseDownloads = afterReducers((on) => {
  on(LOGINS, (_action, { dispatch, getState }, before) => {
    const { downloadsOf } = before.appContextNatif;
    if (downloadsOf === undefined || downloadsOf === getState().appContextNatif.downloadsOf) return;
    dispatch({ type: RELEASE_OFFLINE_FILES });
  });
});
