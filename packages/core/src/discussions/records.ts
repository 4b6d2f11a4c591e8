/** A comment on a discussion, or a like of it. */
export interface CommentRecord {
  /** A client id until the server has stored it. */
  readonly _id: string;
  /** A like is an "upvote". */
  readonly type: 'comment' | 'upvote';
  readonly _ownerId?: string;
  readonly body?: string;
  /** Milliseconds, by the device's clock. */
  readonly clientCreationDate?: number;
  readonly creationDate?: string;
  /** Not yet submitted. */
  readonly temp?: boolean;
  /** Waits to be sent. */
  readonly toCreate?: boolean;
  readonly sending?: boolean;
  readonly sendingError?: boolean;
  readonly userName?: string;
}

/** The server may give a comment as its bare text, which only the inbox shows. */
export type DiscussionItem = CommentRecord | string;

/** What was begun in the window of a lesson's discussions, and not sent. */
export interface BegunMessage {
  readonly text: string;
  /** The discussion that it replies to; without one it begins a new one. */
  readonly _discussionId?: string;
}

/** A thread about a lesson; its title is the opening message. */
export interface DiscussionRecord {
  /** A client id until the server has stored it. */
  readonly _id: string;
  readonly title?: string;
  /** Comments and likes together, in the order added. */
  readonly comments?: readonly DiscussionItem[];
  /** Milliseconds, by the device's clock. */
  readonly clientCreationDate?: number;
  readonly creationDate?: string;
  /** Still being written. */
  readonly temp?: boolean;
  /** Waits to be sent. */
  readonly toCreate?: boolean;
  readonly _ownerId?: string;
  readonly _lessonId?: string;
  /** The chapter that it is about. */
  readonly _notionId?: string | null;
  readonly userName?: string;
}
