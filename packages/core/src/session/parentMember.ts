import { getCurrentOwnerMemberId, selectDesign } from '../context/organisation';
import type { ChosenMember } from '../design/records';
import { CHANGE_OWNER_MEMBER_ID, SELECT_MEMBER_CONFIG } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { setOwnerMemberId } from './session';

/** Works for an organisation from now on. What belongs to another one goes; in the same one, everything stays. */
export const changeParentMember =
  (config: ChosenMember): Thunk =>
  (dispatch, getState) => {
    dispatch({ type: SELECT_MEMBER_CONFIG, newConfig: config });
    dispatch(selectDesign(config._id));
    setOwnerMemberId(config._memberId);
    if (config._memberId === getCurrentOwnerMemberId(getState())) return;
    dispatch({ type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: config._memberId });
  };
