import { addNotification, OWN_NOTICE } from '@meridane/core/context/notices';
import { getCurrentOwnerMemberId } from '@meridane/core/context/organisation';
import { getDesignName } from '@meridane/core/design/design';
import { t } from '@meridane/core/i18n/translate';
import { changeParentMember } from '@meridane/core/session/parentMember';
import { setOwnerMemberId } from '@meridane/core/session/session';
import { FETCH_USER_CONFIG, LOGOUT } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { afterReducers } from './afterReducers';

/** The user stays in an organisation as long as the server lists it, and works by what it settles now. */
export const followConfigurations = afterReducers((on) => {
  on(resolve(FETCH_USER_CONFIG), (_action, { dispatch, getState }, before) => {
    const { allConfigs = [], selectedConfigId } = getState().appContext;
    const current = getCurrentOwnerMemberId(getState());
    // Who has yet to choose among several is asked.
    if (!current) return;
    const configOf = (id: string | undefined, configs = allConfigs) =>
      configs.find(({ _memberId }) => _memberId === id);
    const config = configOf(current) ?? configOf(selectedConfigId);
    if (!config) return;
    dispatch(changeParentMember(config));
    // After a login the user may never have belonged to the organisation that the edition begins with.
    const left = config._memberId !== current && configOf(current, before.appContext.allConfigs);
    if (!left) return;
    const title = t('global-user:leftOrganisation.moved', { organisation: getDesignName(left) });
    dispatch(addNotification({ ...OWN_NOTICE, title }));
  });
  // However the session has ended, the requests of whoever comes next name nothing of this user.
  on(LOGOUT, (_action, { getState }) => setOwnerMemberId(getCurrentOwnerMemberId(getState()) ?? null));
});
