import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import type { Thunk } from '@meridane/core/state/store';

const { APP_MEMBER_SELECTION } = PORTALS;

export const closeMemberSelection = (): Thunk => hidePortal(APP_MEMBER_SELECTION);

/** Lets the user choose an organisation. Until that is done, nothing changes. */
export const openMemberSelection = (): Thunk => (dispatch) => {
  dispatch(showPortal(APP_MEMBER_SELECTION, { onClose: () => dispatch(closeMemberSelection()) }));
};
