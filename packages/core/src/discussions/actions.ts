import {
  CHOOSE_EDIT_DISCUSSION,
  CLOSE_COMMENTS,
  REPLY_DISCUSSION_ACTIVE,
  SHOW_COMMENTS,
  START_ADD_DISCUSSION,
  WRITE_MESSAGE,
} from '../state/actionTypes';
import { CLOSE_DISCUSSION, SHOW_DISCUSSION } from '../state/appActionTypes';
import type { Thunk } from '../state/store';
import { createDiscussion } from './factories';
import type { BegunMessage } from './records';
import { discussionsInCreation } from './selectors';

interface Identified {
  readonly _id: string;
}

/** Opens the comments of a lesson, or of one of its pages. */
export const openComment =
  (lesson: Identified, contentPage?: Identified | null): Thunk =>
  (dispatch) => {
    dispatch({ type: SHOW_COMMENTS, lessonId: lesson._id, notionId: contentPage?._id ?? null });
  };

export const closeComment = (): Thunk => (dispatch) => {
  dispatch({ type: CLOSE_COMMENTS });
};

/** Opens one discussion of a lesson. */
export const openDiscussion =
  (lessonId: string, discussion: Identified): Thunk =>
  (dispatch) => {
    dispatch({ type: SHOW_DISCUSSION, discussionId: discussion._id, lessonId });
  };

export const closeDiscussion = (): Thunk => (dispatch) => {
  dispatch({ type: CLOSE_DISCUSSION });
};

export const setReplyingToDiscussion =
  (discussion: Identified | null): Thunk =>
  (dispatch) => {
    dispatch({ type: REPLY_DISCUSSION_ACTIVE, discussionId: discussion?._id ?? null });
  };

/** Keeps what is being written about a lesson, until it is sent. */
export const writeMessage = (lessonId: string, message: BegunMessage) =>
  ({ type: WRITE_MESSAGE, lessonId, message }) as const;

/**
 * Starts writing a discussion, or goes on with the one that is being written. Among several the user picks, unless a
 * new one is wanted all the same.
 */
export const addDicussion =
  (
    ownerId: string | undefined,
    lesson: Identified,
    contentPageId: string | null,
    force: boolean,
    title: string,
  ): Thunk =>
  (dispatch, getState) => {
    const unfinished = discussionsInCreation(getState());
    if (unfinished.length > 1 && !force) {
      dispatch({ type: CHOOSE_EDIT_DISCUSSION });
      return;
    }
    const discussion =
      unfinished.length === 1 ? unfinished[0] : createDiscussion(ownerId, lesson, contentPageId, title);
    dispatch({ type: START_ADD_DISCUSSION, discussion });
  };

export const cancelAddDiscussion = (): Thunk => (dispatch) => {
  dispatch({ type: START_ADD_DISCUSSION, discussion: null });
};
