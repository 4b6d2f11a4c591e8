/*
 * Builds the GET requests about a manager's groups and users, each typed by its expected answer.
 * The group ids travel in the query of the list requests, but in the path of the report on a
 * single user.
 */
import { endpoint, path } from '../requests/endpoint';
import type { GroupStatsEntry, ManagedUserStats, ManagedUsersEntry } from './records';

/** Without any, the answer covers every group that the user manages. */
export type GroupIds = readonly string[] | undefined;

/**
 * ['a', 'b'] becomes 'a,b'; without a list the value stays undefined.
 */
const about = (ids: GroupIds) => ({ query: { userGroupIds: ids?.join(',') } });

export const getManagedUsersGlobalStats = (userGroupIds?: GroupIds) =>
  endpoint<readonly GroupStatsEntry[]>('GET', path`{user}/manager/users/global-stats`, about(userGroupIds));

export const getManagedUsers = (userGroupIds?: GroupIds) =>
  endpoint<readonly ManagedUsersEntry[]>('GET', path`{user}/manager/users`, about(userGroupIds));

export const getManagedUserStats = (groupId: string, userId: string) =>
  endpoint<ManagedUserStats>('GET', path`{user}/manager/${groupId}/users/${userId}/stats`);
