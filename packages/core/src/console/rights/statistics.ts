/*
 * Turns stored statistics rights into yes-or-no checks and plain reads. The checks compare the
 * level stored at a scope with the accepted ones, so a missing or unlisted level fails. The two
 * readers at the end take the rights directly and give undefined or an empty list when there is
 * nothing to read.
 */
import { EMPTY_LIST } from '../empty';
import type { Maybe } from '../ids';
import { isEnabled, predicateOf } from './family';
import type { StatisticsLevel, StatisticsRights, StatisticsScope } from './records';

const allows = predicateOf<StatisticsRights>();

const isAtOneOf = (scope: StatisticsScope, ...levels: readonly StatisticsLevel[]) =>
  allows((rights) => levels.some((level) => rights[scope] === level));

export const canViewGlobalStats = isAtOneOf('global', 'all', 'restricted', 'own');
export const canViewCapsuleStats = isAtOneOf('capsules', 'all', 'restricted');
export const canViewOwnCapsuleStats = isAtOneOf('capsules', 'own');
export const hasCapsulesStatsAccess = isAtOneOf('capsules', 'all', 'restricted', 'own');
/**
 * At 'restricted' this check, hasUsersStatsAccess and canViewRestrictedUsersStats can pass; 'own'
 * fits just canViewOwnUsersStats and hasUsersStatsAccess.
 */
export const canViewUsersStats = isAtOneOf('users', 'all', 'restricted');
export const canViewOwnUsersStats = isAtOneOf('users', 'own');
export const hasUsersStatsAccess = isAtOneOf('users', 'all', 'restricted', 'own');
export const canViewRestrictedUsersStats = isAtOneOf('users', 'restricted');

/**
 * The truthiness test comes first so that a scope without a level does not match an undefined
 * level.
 */
export const checkStatRightValue = allows(
  (rights, scope: StatisticsScope, level: StatisticsLevel) => rights[scope] && rights[scope] === level,
);

export const getstatisticsRightsValue = (
  rights: Maybe<StatisticsRights>,
  scope: StatisticsScope,
): StatisticsLevel | undefined => (isEnabled(rights) ? rights[scope] : undefined);

/** The stored list, whether or not the family is enabled and the scope restricted. */
export const getStatRestrictedGroupsIds = (
  rights: Maybe<StatisticsRights>,
  scope: StatisticsScope,
): readonly string[] => rights?.[`${scope}RestrictedGroups`] ?? EMPTY_LIST;
