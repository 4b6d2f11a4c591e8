import { needed, oneOf, type ShapeOf } from '../common/shape';
import type { CommentRecord, DiscussionRecord } from './records';

export const COMMENT = {
  _id: needed('text'),
  type: needed('text'),
  _ownerId: 'text',
  body: 'text',
  clientCreationDate: 'number',
  creationDate: 'date',
  temp: 'flag',
  toCreate: 'flag',
  sending: 'flag',
  sendingError: 'flag',
  userName: 'text',
} satisfies ShapeOf<CommentRecord>;

/** The server's copy of a comment that is known here. */
export const CONFIRMED_COMMENT = { ...COMMENT, type: 'text' } as const;

export const DISCUSSION: ShapeOf<DiscussionRecord> = {
  _id: needed('text'),
  title: 'text',
  comments: [oneOf(COMMENT, 'text')],
  clientCreationDate: 'number',
  creationDate: 'date',
  temp: 'flag',
  toCreate: 'flag',
  _ownerId: 'text',
  _lessonId: 'text',
  _notionId: 'text',
  userName: 'text',
};
