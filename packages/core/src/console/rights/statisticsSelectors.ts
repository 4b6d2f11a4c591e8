/*
 * Answers questions about statistics rights from the console's state. The rights of the current
 * authorisation go through the level checks for access, and through the stored id lists for
 * restricted groups. Those ids are then looked up in memberUserGroups, so there can be fewer
 * records than ids.
 */
import { createSelector } from 'reselect';
import type { UserGroupRecord } from '../../groups/records';
import type { ConsoleState } from '../state';
import { currentAuthorisation, rightOf } from './account';
import { isEnabled } from './family';
import type { StatisticsRights, StatisticsScope } from './records';
import {
  canViewGlobalStats,
  getStatRestrictedGroupsIds,
  hasCapsulesStatsAccess,
  hasUsersStatsAccess,
} from './statistics';

export const getStatisticsRight = (state: ConsoleState): StatisticsRights | undefined =>
  currentAuthorisation(state)?.statisticsRights;

export const hasStatisticsRights = rightOf('statisticsRights', (rights) => isEnabled(rights));
export const canAccessCapsulesStats = rightOf('statisticsRights', hasCapsulesStatsAccess);
export const canAccessUsersStats = rightOf('statisticsRights', hasUsersStatsAccess);
export const canAccessGlobalStats = rightOf('statisticsRights', canViewGlobalStats);

export const hasAnyStatsAccess = (state: ConsoleState): boolean =>
  canAccessCapsulesStats(state) || canAccessUsersStats(state) || canAccessGlobalStats(state);
export const canAccessStatisticsPage = hasAnyStatsAccess;

/**
 * The level at the scope plays no part: ids that are still stored beside 'all' come back too.
 */
const restrictedIds = (scope: StatisticsScope) => (state: ConsoleState) =>
  getStatRestrictedGroupsIds(getStatisticsRight(state), scope);

/**
 * The array stays the same object until the id list or the map of groups is replaced. Order
 * follows the ids, and an id without a record drops out: ['a', 'b'] with just b fetched gives one
 * record.
 */
const restrictedGroups = (scope: StatisticsScope) =>
  createSelector(
    [restrictedIds(scope), (state: ConsoleState) => state.memberUserGroups?.statsRestrictedUserGroups],
    (ids, groups): readonly UserGroupRecord[] => ids.flatMap((id) => groups?.[id] ?? []),
  );

/**
 * Built once per scope, so that reading one scope does not push another's list out of the cache.
 */
export const getGlobalStatRestrictedGroups = restrictedGroups('global');
export const getCapsulesStatRestrictedGroups = restrictedGroups('capsules');
export const getUserStatRestrictedGroups = restrictedGroups('users');

/** Also when none of the groups has been fetched. */
const isRestricted = (scope: StatisticsScope) => (state: ConsoleState) =>
  restrictedIds(scope)(state).length > 0;

export const hasRestrictedGlobalStatsGroups = isRestricted('global');
export const hasRestrictedCapsulesStatsGroups = isRestricted('capsules');
export const hasRestrictedUsersStatsGroups = isRestricted('users');
