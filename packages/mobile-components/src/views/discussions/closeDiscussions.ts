import { lookUp } from '@meridane/core/common/collection';
import { closeComment, closeDiscussion, writeMessage } from '@meridane/core/discussions/actions';
import type { Thunk } from '@meridane/core/state/store';
import { leaveReplyMode } from './window/replyMode';

/** The window then opens again on the discussion that a begun message replies to. */
const noteReply = (): Thunk => (dispatch, getState) => {
  const { appContext, appContextNatif, comment } = getState();
  // That over all pages covers the lesson's own.
  const lessonId = appContextNatif.showDiscussionForLesson ?? appContext.showComments?._lessonId;
  const begun = lookUp(comment.begunMessages, lessonId);
  const _discussionId = appContext.activeReplyingDiscussionId ?? undefined;
  if (lessonId && begun) dispatch(writeMessage(lessonId, { ...begun, _discussionId }));
};

/** Closes the window, over a lesson or over all pages. */
export const closeDiscussions = (): Thunk => (dispatch) => {
  dispatch(noteReply());
  dispatch(leaveReplyMode());
  dispatch(closeComment());
  dispatch(closeDiscussion());
};
