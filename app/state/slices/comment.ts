import { recordsWith, without } from '@meridane/core/common/collection';
import { putRecords } from '@meridane/core/common/merge';
import { isRecord } from '@meridane/core/discussions/items';
import type { DiscussionItem, DiscussionRecord } from '@meridane/core/discussions/records';
import {
  CLOSE_DISCUSSION,
  CREATE_LIKE,
  CREATE_NEW_COMMENT,
  CREATE_NEW_DISCUSSION,
  DELETE_DISCUSSION_IN_CREATION,
  FETCH_DISCUSSION_COMMENTS,
  FETCH_USER_DISCUSSIONS,
  FETCH_USER_DISCUSSIONS_FOR_LESSON,
  OPEN_DISCUSSION,
  SEND_CREATE_DISCUSSION,
  SEND_POST_NEW_COMMENT_IN_DISCUTION,
  START_ADD_DISCUSSION,
  UPDATE_DISCUSSION_IN_CREATION,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { type CommentState, initialComment } from '@meridane/core/state/slices/comment';
import { change, followStatus, resetWithUser, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';
import { addComments, mergeDiscussion, moveToServer } from './joinComments';

const putDiscussion = (state: CommentState, discussion: DiscussionRecord): CommentState =>
  change(state, { discussions: putRecords(state.discussions, { [discussion._id]: discussion }) });

/** Changes the comments of one discussion, if the slice holds it. */
function updateComments(
  state: CommentState,
  discussionId: string,
  update: (comments: readonly DiscussionItem[]) => readonly DiscussionItem[],
): CommentState {
  const discussion = state.discussions[discussionId];
  return discussion
    ? putDiscussion(state, { ...discussion, comments: update(discussion.comments ?? []) })
    : state;
}

export const comment = sliceReducer(initialComment, (on) => {
  followStatus(on, FETCH_USER_DISCUSSIONS, 'status');
  on(
    [resolve(FETCH_USER_DISCUSSIONS), resolve(FETCH_USER_DISCUSSIONS_FOR_LESSON)],
    (state, { payload: received }) => {
      const merged = Object.fromEntries(
        recordsWith('_id', received).map((discussion) => [
          discussion._id,
          mergeDiscussion(state.discussions[discussion._id], discussion),
        ]),
      );
      return change(state, {
        discussions: putRecords(state.discussions, merged),
        status: 'loading-success',
      });
    },
  );
  on(resolve(FETCH_DISCUSSION_COMMENTS), (state, { payload: [discussion] }) =>
    discussion
      ? updateComments(state, discussion._id, (comments) => addComments(comments, discussion.comments ?? []))
      : state,
  );

  on([START_ADD_DISCUSSION, CREATE_NEW_DISCUSSION], (state, { discussion }) =>
    discussion ? putDiscussion(state, discussion) : state,
  );
  on(UPDATE_DISCUSSION_IN_CREATION, (state, { discussion }) => putDiscussion(state, discussion));
  on(DELETE_DISCUSSION_IN_CREATION, (state, { discussion }) =>
    change(state, { discussions: without(state.discussions, [discussion._id]) }),
  );
  on(resolve(SEND_CREATE_DISCUSSION), (state, { payload, originalData: sent }) => {
    const others = without(state.discussions, [sent._id]);
    const stored = moveToServer(state.discussions[sent._id], mergeDiscussion(others[payload._id], payload));
    return change(state, { discussions: putRecords(others, { [stored._id]: stored }) });
  });

  on(CREATE_NEW_COMMENT, (state, { comment: added, discussionId }) =>
    updateComments(state, discussionId, (comments) => [...comments, added]),
  );
  on(CREATE_LIKE, (state, { like, discussionId }) =>
    updateComments(state, discussionId, (comments) => [...comments, like]),
  );
  on(resolve(SEND_POST_NEW_COMMENT_IN_DISCUTION), (state, { payload, originalData: sent }) => {
    const { toCreate: _, ...written } = sent.comment;
    const stored = payload ?? { ...written, sending: false };
    const hasId = (item: DiscussionItem, id: string) => isRecord(item) && item._id === id;
    return updateComments(state, sent.discussionId, (comments) =>
      comments.some((known) => hasId(known, written._id))
        ? comments
            // A list fetched meanwhile may have brought the server's copy already.
            .filter((known) => !hasId(known, stored._id) || hasId(known, written._id))
            .map((known) => (hasId(known, written._id) ? stored : known))
        : comments,
    );
  });

  on(OPEN_DISCUSSION, (state, { lessonId }) =>
    change(state, { isOpenned: true, selectedLessonId: lessonId }),
  );
  on(CLOSE_DISCUSSION, (state) => change(state, { isOpenned: false, selectedLessonId: null }));
  restoreSlice(on, 'comment', initialComment);
  resetWithUser(on, initialComment);
});
