import type { Collection } from '../common/collection';
import type { LessonRecord } from '../lessons/records';
import type { TipRecord } from '../tips/records';
import type { ScoreboardEntry } from '../users/peopleRecords';

export interface TimelineRanking {
  readonly groupId: string;
  readonly groupName?: string;
  /** Best first. */
  readonly scoreMap?: Collection<ScoreboardEntry>;
}

/** One action of the feed: a capsule or a tip was published, a ranking is out … */
export interface TimelineActionRecord {
  /** An object id: its first eight digits are the time of creation. */
  readonly _id: string;
  readonly actionType: string;
  readonly createdAt?: string;
  /** The groups in whose feed the action shows. */
  readonly _userGroupIds?: readonly string[];
  /** False keeps the action out of the feed without a chosen group. */
  readonly public?: boolean;
  readonly data?: {
    readonly lesson?: LessonRecord;
    readonly tips?: TipRecord;
    readonly ranking?: TimelineRanking;
  };
}

/** The user's own tip that the server does not list yet: the device makes the action up. */
export interface VirtualTimelineAction extends Omit<TimelineActionRecord, '_id'> {
  readonly _id?: undefined;
  readonly virtual: true;
}

export type FeedAction = (TimelineActionRecord & { readonly virtual?: undefined }) | VirtualTimelineAction;

/** A rule of the feed; its content is the server's own. */
export interface TimelineRule {
  readonly _id: string;
}
