import { getCurrentOwnerMemberId } from '@meridane/core/context/organisation';
import { changeParentMember } from '@meridane/core/session/parentMember';
import { FETCH_USER_CONFIG } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { afterReducers } from './afterReducers';

/** The user stays in an organisation as long as the server lists it, and works by what it settles now. */
export const followConfigurations = afterReducers((on) => {
  on(resolve(FETCH_USER_CONFIG), (_action, { dispatch, getState }) => {
    const { allConfigs = [], selectedConfigId } = getState().appContext;
    const current = getCurrentOwnerMemberId(getState());
    // Who has yet to choose among several is asked.
    if (!current) return;
    const configOf = (id: string | undefined) => allConfigs.find(({ _memberId }) => _memberId === id);
    const config = configOf(current) ?? configOf(selectedConfigId);
    if (config) dispatch(changeParentMember(config));
  });
});
