import { concatMap, defer, EMPTY, iif, type Observable } from 'rxjs';
import { now } from '../common/clock';
import { pollingOnComplete } from '../requests/refresh';
import { type Answer, type RequestThunk, requestThunk } from '../requests/request';
import type { DiscussionComments } from '../state/actions/social';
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
  UPDATE_DISCUSSION_IN_CREATION,
} from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { getUserId } from '../users/selectors';
import * as endpoints from './endpoints';
import * as factories from './factories';
import type { CommentRecord, DiscussionRecord } from './records';
import { commentsToCreate, latestCommentFromDiscussion } from './selectors';

// What the learner writes

/** Queues a discussion that is ready. */
export const createDiscussion =
  ({ temp: _, ...discussion }: DiscussionRecord): Thunk =>
  (dispatch) => {
    dispatch({ type: CREATE_NEW_DISCUSSION, discussion: { ...discussion, toCreate: true } });
  };

export const updateDiscussion =
  (discussion: DiscussionRecord): Thunk =>
  (dispatch) => {
    dispatch({ type: UPDATE_DISCUSSION_IN_CREATION, discussion });
  };

export const deleteDiscussionInCreation = (discussion: DiscussionRecord) =>
  ({ type: DELETE_DISCUSSION_IN_CREATION, discussion }) as const;

type Identified = Pick<DiscussionRecord, '_id'>;

/** Of each store, the comments and likes that were made since it was, and have never gone out. */
const unsent = new WeakMap<object, Set<string>>();

const noteNew =
  ({ _id }: CommentRecord): Thunk =>
  (_dispatch, getState) => {
    unsent.set(getState, (unsent.get(getState) ?? new Set()).add(_id));
  };

/** Queues a comment on a discussion. */
export const createComment =
  (ownerId: string | undefined, { _id: discussionId }: Identified, body: string): Thunk =>
  (dispatch) => {
    const { temp: _, ...written } = factories.createComment(ownerId);
    const comment = {
      ...written,
      body,
      toCreate: true,
      sending: true,
      sendingError: false,
    };
    dispatch(noteNew(comment));
    dispatch({ type: CREATE_NEW_COMMENT, comment, discussionId });
  };

/** Queues a like of a discussion. */
export const createLike =
  (ownerId: string | undefined, { _id: discussionId }: Identified): Thunk =>
  (dispatch) => {
    const like = { ...factories.createLike(ownerId), clientCreationDate: now() };
    dispatch(noteNew(like));
    dispatch({ type: CREATE_LIKE, like, discussionId });
  };

/** Opens the discussions of a lesson; `actions.ts` opens and closes a single one. */
export const showDiscussion =
  (lessonId: string): Thunk =>
  (dispatch) => {
    dispatch({ type: OPEN_DISCUSSION, lessonId });
  };

export const closeDiscussion = (): Thunk => (dispatch) => {
  dispatch({ type: CLOSE_DISCUSSION });
};

// Sending and fetching

export const sendCreateDiscussion = (
  discussion: DiscussionRecord,
): RequestThunk<typeof SEND_CREATE_DISCUSSION> =>
  requestThunk(endpoints.createDiscussion(discussion), SEND_CREATE_DISCUSSION, discussion);

/** Sends a comment or a like. */
export const sendPostComment = (
  discussionId: string,
  comment: CommentRecord,
): RequestThunk<typeof SEND_POST_NEW_COMMENT_IN_DISCUTION> =>
  requestThunk(endpoints.addCommentToDiscussion(discussionId, comment), SEND_POST_NEW_COMMENT_IN_DISCUTION, {
    comment,
    discussionId,
  });

/**
 * For the synchronisation. The server can't tell a repetition, and colleagues would read it. So one that may have
 * arrived before goes out only if the discussion doesn't bring it back.
 */
export const sendQueuedComment =
  (discussionId: string, comment: CommentRecord): Thunk<Observable<unknown>> =>
  (dispatch, getState) => {
    const post = dispatch(sendPostComment(discussionId, comment));
    const isWanted = () =>
      commentsToCreate(getState()).some(
        ({ _id, _discussionId }) => _id === comment._id && _discussionId === discussionId,
      );
    return defer(() => {
      if (unsent.get(getState)?.delete(comment._id)) return post;
      // All of it: others may have written since.
      const discussion = requestThunk(
        endpoints.getDiscussionComments(discussionId),
        FETCH_DISCUSSION_COMMENTS,
      );
      return dispatch(discussion).pipe(concatMap(() => iif(isWanted, post, EMPTY)));
    });
  };

export const fetchUserDiscussions =
  (): RequestThunk<typeof FETCH_USER_DISCUSSIONS> => (dispatch, getState) => {
    const _userId = getUserId(getState());
    return dispatch(requestThunk(endpoints.getUserDiscussions(), FETCH_USER_DISCUSSIONS, { _userId }));
  };

export const fetchDiscussionsForLesson = (
  lessonId: string,
): RequestThunk<typeof FETCH_USER_DISCUSSIONS_FOR_LESSON> =>
  requestThunk(endpoints.getUserLessonDiscussions(lessonId), FETCH_USER_DISCUSSIONS_FOR_LESSON, {
    _lessonId: lessonId,
  });

interface CommentSource {
  /** The discussion on the server. */
  readonly _discussionId: string;
  /** The discussion as it is stored here. */
  readonly _id: string;
}

/** The comments that have come since the latest one known. */
export const fetchDicussionComments =
  ({ _discussionId, _id }: CommentSource): RequestThunk<typeof FETCH_DISCUSSION_COMMENTS> =>
  (dispatch, getState) => {
    const since = latestCommentFromDiscussion(getState(), _id)?.creationDate;
    const factory = endpoints.getDiscussionComments(_discussionId, since);
    return dispatch(requestThunk(factory, FETCH_DISCUSSION_COMMENTS));
  };

/** Asks again and again, until the caller unsubscribes or a request fails. */
export const pollOnDiscussionComments =
  (source: CommentSource): Thunk<Observable<Answer<readonly DiscussionComments[]>>> =>
  (dispatch) => {
    const comments = dispatch(fetchDicussionComments(source));
    return pollingOnComplete({ observableFn: () => comments, interval: 2000 });
  };
