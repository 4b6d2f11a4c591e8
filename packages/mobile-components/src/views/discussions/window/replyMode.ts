import { setReplyingToDiscussion } from '@meridane/core/discussions/actions';
import type { Thunk } from '@meridane/core/state/store';
import { dismissKeyboard } from '@meridane/platform/keyboard';

export const leaveReplyMode = (): Thunk => (dispatch) => {
  dismissKeyboard();
  dispatch(setReplyingToDiscussion(null));
};
