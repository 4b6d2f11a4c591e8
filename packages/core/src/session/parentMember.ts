import { selectDesign } from '../context/organisation';
import type { ChosenMember } from '../design/records';
import { CHANGE_OWNER_MEMBER_ID, CLEAR_PARENT_CONFIG, SELECT_MEMBER_CONFIG } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { setOwnerMemberId } from './session';

/** Works for another organisation from now on: what belongs to the one before goes. */
export const changeParentMember =
  (config: ChosenMember): Thunk =>
  (dispatch) => {
    dispatch({ type: SELECT_MEMBER_CONFIG, newConfig: config });
    dispatch(selectDesign(config._id));
    setOwnerMemberId(config._memberId);
    dispatch({ type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: config._memberId });
  };

/** The user wants to work for another organisation: the choice opens. */
export const clearSelectedParentConfig = (): Thunk => (dispatch) => {
  dispatch({ type: CLEAR_PARENT_CONFIG });
};
