/*
 * Types the requests for what an organisation holds: tracks, categories, groups, badges, people
 * with their scores, managed users and notifications. Most are asked with `undefined`, so
 * `originalData` does not tell what was asked for; a handler has to find that in the answer. The
 * one plain action queues a read mark, which `SEND_MARK_BADGE_AS_READ` then takes to the server.
 */
import type { CategoryRecord, DeletedCategory } from '../../categories/records';
import type { UserGroupRecord } from '../../groups/records';
import type { NotificationRecord } from '../../notifications/records';
import type { GroupStatsEntry, ManagedUserStats, ManagedUsersEntry } from '../../team/records';
import type { TrackRecord } from '../../tracks/records';
import type { AvatarRecord } from '../../users/avatarRecords';
import type { BadgeRecord, BadgeRuleRecord, CustomBadgeRecord } from '../../users/badgeRecords';
import type { AuthorRecord, GroupScoreRecord, LessonUser, ScoreboardEntry } from '../../users/peopleRecords';
import type {
  ADD_USER_TO_DEMO,
  FETCH_AUTHORS,
  FETCH_AVATARS,
  FETCH_BADGE_RULES,
  FETCH_CATEGORIES,
  FETCH_CATEGORY,
  FETCH_CUSTOM_BADGES,
  FETCH_DEMO_GROUPS,
  FETCH_GROUP_SCORE,
  FETCH_LESSON_RANKING,
  FETCH_LESSON_USERS,
  FETCH_MANAGED_USER_GROUPS,
  FETCH_MANAGED_USER_STATS,
  FETCH_MANAGED_USERS,
  FETCH_MANAGED_USERS_GLOBAL_STATS,
  FETCH_SCORES,
  FETCH_TRACK,
  FETCH_TRACKS,
  FETCH_USER_BADGE,
  FETCH_USER_BADGES,
  FETCH_USER_GROUP,
  FETCH_USER_GROUPS,
  FETCH_USER_NOTIFICATIONS,
  MARK_BADGE_AS_READ,
  REMOVE_CATEGORY,
  SEND_MARK_BADGE_AS_READ,
} from '../actionTypes';
import type { Request } from '../request';
import type { ListAnswer } from '../status';

/** Some lists come bare, some as the results of a page. */
type AnyList<T> = readonly T[] | ListAnswer<T>;

export interface OrganisationRequests {
  [FETCH_TRACK]: Request<undefined, TrackRecord>;
  [FETCH_TRACKS]: Request<undefined, ListAnswer<TrackRecord>>;
  /**
   * What the second type argument covers comes in two forms, a bare string or a `DeletedCategory`,
   * and a reader has to handle both.
   */
  [FETCH_CATEGORIES]: Request<undefined, ListAnswer<CategoryRecord, string | DeletedCategory>>;
  [FETCH_CATEGORY]: Request<undefined, CategoryRecord>;
  /**
   * The answer is `unknown`, so the resolved action names the removed category only in
   * `originalData`, which is the whole record.
   */
  [REMOVE_CATEGORY]: Request<CategoryRecord, unknown>;

  [FETCH_USER_GROUPS]: Request<undefined, ListAnswer<UserGroupRecord>>;
  [FETCH_USER_GROUP]: Request<undefined, UserGroupRecord>;
  /**
   * Check for an array first: the answer may be the list itself or an object around it.
   */
  [FETCH_MANAGED_USER_GROUPS]: Request<undefined, AnyList<UserGroupRecord>>;
  [FETCH_DEMO_GROUPS]: Request<undefined, AnyList<UserGroupRecord>>;
  [ADD_USER_TO_DEMO]: Request<undefined, unknown>;

  [FETCH_AVATARS]: Request<undefined, ListAnswer<AvatarRecord>>;
  [FETCH_USER_BADGES]: Request<undefined, ListAnswer<BadgeRecord>>;
  [FETCH_USER_BADGE]: Request<undefined, BadgeRecord>;
  [FETCH_BADGE_RULES]: Request<undefined, AnyList<BadgeRuleRecord>>;
  [FETCH_CUSTOM_BADGES]: Request<undefined, ListAnswer<CustomBadgeRecord>>;
  /**
   * The answer is typed with an `_id` alone; the badge that was sent is `originalData.badgeId`,
   * also after a failure, so that its mark can be sent again.
   */
  [SEND_MARK_BADGE_AS_READ]: Request<{ readonly badgeId: string }, { readonly _id: string }>;

  [FETCH_LESSON_USERS]: Request<undefined, ListAnswer<LessonUser>>;
  [FETCH_AUTHORS]: Request<undefined, AnyList<AuthorRecord>>;
  [FETCH_SCORES]: Request<undefined, readonly GroupScoreRecord[]>;
  [FETCH_GROUP_SCORE]: Request<undefined, GroupScoreRecord>;
  /**
   * `lessonId` comes back in `originalData`, which lets a handler put the ranking under its lesson
   * whatever the entries hold.
   */
  [FETCH_LESSON_RANKING]: Request<{ readonly lessonId: string }, readonly ScoreboardEntry[]>;

  [FETCH_MANAGED_USERS_GLOBAL_STATS]: Request<undefined, readonly GroupStatsEntry[]>;
  [FETCH_MANAGED_USERS]: Request<undefined, readonly ManagedUsersEntry[]>;
  [FETCH_MANAGED_USER_STATS]: Request<undefined, ManagedUserStats>;

  [FETCH_USER_NOTIFICATIONS]: Request<undefined, readonly NotificationRecord[]>;
}

export interface OrganisationActions {
  /** Queued until the next synchronisation pass. */
  [MARK_BADGE_AS_READ]: { readonly badgeId: string };
}
