/*
 * Joins each request of the endpoints with the action type that its outcome is filed under, by way
 * of requestThunk. Group ids are handed on as they are, so leaving them out asks for every managed
 * group.
 */
import { requestThunk } from '../requests/request';
import {
  FETCH_MANAGED_USER_STATS,
  FETCH_MANAGED_USERS,
  FETCH_MANAGED_USERS_GLOBAL_STATS,
} from '../state/actionTypes';
import { type GroupIds, getManagedUserStats, getManagedUsers, getManagedUsersGlobalStats } from './endpoints';

export const fetchManagedUsers = (groupIds?: GroupIds) =>
  requestThunk(getManagedUsers(groupIds), FETCH_MANAGED_USERS);

export const fetchManagedUsersGlobalStats = (groupIds?: GroupIds) =>
  requestThunk(getManagedUsersGlobalStats(groupIds), FETCH_MANAGED_USERS_GLOBAL_STATS);

export const fetchManagedUserStats = (groupId: string, userId: string) =>
  requestThunk(getManagedUserStats(groupId, userId), FETCH_MANAGED_USER_STATS);
