import { closeComment, closeDiscussion } from '@meridane/core/discussions/actions';
import type { Thunk } from '@meridane/core/state/store';
import { leaveReplyMode } from './window/replyMode';

/** Closes the window, over a lesson or over all pages. */
export const closeDiscussions = (): Thunk => (dispatch) => {
  dispatch(leaveReplyMode());
  dispatch(closeComment());
  dispatch(closeDiscussion());
};
