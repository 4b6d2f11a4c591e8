import type { DiscussionRecord } from '../discussions/records';

/** A notification that was sent to the user. */
export interface NotificationRecord {
  readonly _id: string;
  readonly lastUpdate?: string;
  readonly creationDate?: string;
  readonly title?: string;
  readonly body?: string;
  readonly data?: {
    readonly battleId?: string;
    /** Set when a person sent it. */
    readonly senderId?: string;
    /** Joins two accounts; comes with the destination "newLoginAndMerge". */
    readonly mergeToken?: string;
  };
  readonly destination?: {
    /** "track", "lesson", "memorize", "ranking" or "newLoginAndMerge". */
    readonly type?: string;
    readonly destinationId?: string;
  };
}

/** A line of the inbox. */
export type ForumEntry =
  | { readonly type: 'comment'; readonly content: DiscussionRecord }
  | { readonly type: 'notification'; readonly content: NotificationRecord };
