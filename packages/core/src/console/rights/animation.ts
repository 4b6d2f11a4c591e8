/*
 * Answers what a family of animation rights grants in forums, notifications, live, suggestions and
 * campaigns. The predicates made by `allows` are false for a missing or not enabled family before
 * their test runs. Narrow predicates test one scope, and the wider ones combine them by passing on
 * the whole family. `canAccessForumOnLesson` is built from two of these, so it needs an enabled
 * family as well.
 */
import type { LessonRecord } from '../../lessons/records';
import { type Identified, isSameId, type Maybe } from '../ids';
import { predicateOf } from './family';
import type { AnimationRights } from './records';

const allows = predicateOf<AnimationRights>();

export const canViewAllForum = allows(({ forum }) => forum?.view === 'all');
export const canEditAllForum = allows(({ forum }) => forum?.edit === 'all');
/**
 * Scopes are compared exactly: with `view: 'all'` this is false, so whoever accepts either scope
 * has to ask for both, as `canAccessForum` does.
 */
export const canViewOwnCaspuleForum = allows(({ forum }) => forum?.view === 'ownCapsules');
export const canEditOwnCapsuleForum = allows(({ forum }) => forum?.edit === 'ownCapsules');

/**
 * Viewing or editing is enough, so `{ edit: 'all' }` without any `view` passes.
 */
const reachesAllForums = allows((rights) => canViewAllForum(rights) || canEditAllForum(rights));
/**
 * Says that the holder reaches some forums of their own; which lesson that covers is settled in
 * `canAccessForumOnLesson`.
 */
const reachesOwnForums = allows((rights) => canViewOwnCaspuleForum(rights) || canEditOwnCapsuleForum(rights));

export const canAccessForum = allows((rights) => reachesAllForums(rights) || reachesOwnForums(rights));

/** One's own forums go by who made the lesson, not by who owns it. Asking costs less than remembering would. */
export const canAccessForumOnLesson = (
  rights: Maybe<AnimationRights>,
  creatorGroup: Maybe<Identified>,
  memberId: Maybe<string>,
  lesson: Maybe<Pick<LessonRecord, '_creatorId' | '_creatorGroupId'>>,
): boolean =>
  reachesAllForums(rights) ||
  (reachesOwnForums(rights) &&
    (isSameId(lesson?._creatorId, memberId) || isSameId(lesson?._creatorGroupId, creatorGroup?._id)));

export const canViewNotifications = allows(({ notifications }) => notifications?.view === 'all');
export const canEditNotifications = allows(({ notifications }) => notifications?.edit === 'all');
export const hasNotificationAccess = allows(
  (rights) => canViewNotifications(rights) || canEditNotifications(rights),
);

export const canEditAllLive = allows(({ live }) => live?.edit === 'all');
export const canEditOwnedCapsulesLive = allows(({ live }) => live?.edit === 'ownCapsules');
/**
 * Live has no `view` scope, so access follows from either editing scope.
 */
export const canAccessLive = allows((rights) => canEditAllLive(rights) || canEditOwnedCapsulesLive(rights));

export const canAccessSuggestions = allows(({ suggestions }) => suggestions?.edit === 'all');
export const canViewCapaigns = allows(({ campaign }) => campaign?.view === 'all');
export const canEditCampaigns = allows(({ campaign }) => campaign?.edit === 'all');
