import { endpoint, path } from '../requests/endpoint';
import type { DiscussionComments } from '../state/actions/social';
import type { CommentRecord, DiscussionRecord } from './records';

type Since = string | null | undefined;

export const getUserDiscussions = (since?: Since) =>
  endpoint<readonly DiscussionRecord[]>('GET', path`{users}/comments/discussions`, { query: { since } });

export const getUserLessonDiscussions = (lessonId: string) =>
  endpoint<readonly DiscussionRecord[]>('GET', path`{user}/lessons/${lessonId}/comments`);

export const createDiscussion = (discussion: DiscussionRecord) =>
  endpoint<DiscussionRecord>('POST', path`{users}/comments/discussions`, { json: discussion });

/** For a like, too. */
export const addCommentToDiscussion = (discussionId: string, { _id, toCreate, ...comment }: CommentRecord) =>
  endpoint<CommentRecord | null>('POST', path`{users}/comments/discussions/${discussionId}/comment`, {
    json: comment,
  });

export const getDiscussionComments = (discussionId: string, since?: Since) =>
  endpoint<readonly DiscussionComments[]>('GET', path`{users}/comments/discussions/${discussionId}`, {
    query: { since },
  });

export const watchDiscussion = (discussionId: string, date: string, type: string) =>
  endpoint('POST', path`{users}/comments/discussions/${discussionId}/watch`, {
    json: { discussionId, date, type },
  });

export const unWatchDiscussion = (discussionId: string) =>
  endpoint('DELETE', path`{users}/comments/discussions/${discussionId}/watch`, { json: discussionId });
