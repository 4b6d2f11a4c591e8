import { newClientId } from '../common/clientId';
import { now } from '../common/clock';
import type { CommentRecord, DiscussionRecord } from './records';

/** A comment that is still to be written. */
export const createComment = (ownerId: string | undefined): CommentRecord => ({
  _id: newClientId(),
  type: 'comment',
  _ownerId: ownerId,
  clientCreationDate: now(),
  temp: true,
});

export const createLike = (ownerId: string | undefined): CommentRecord => ({
  _id: newClientId(),
  type: 'upvote',
  _ownerId: ownerId,
  toCreate: true,
});

/** A discussion of a lesson, or of one of its chapters, that is still being written. */
export const createDiscussion = (
  ownerId: string | undefined,
  lesson: { readonly _id: string },
  chapterId: string | null,
  title: string,
): DiscussionRecord => ({
  _id: newClientId(),
  title,
  comments: [],
  clientCreationDate: now(),
  temp: true,
  _ownerId: ownerId,
  _lessonId: lesson._id,
  _notionId: chapterId,
});
