/*
 * Makes the thunks that load, save, import and fill user groups. Each pairs an endpoint with the
 * action type under which its progress is dispatched. Plain requests go through requestThunk,
 * while changes to a stored group go through saveThunk, which gets the record and a function for
 * its endpoint. Where an answer alone would not tell what it belongs to, the thunk also passes the
 * group or user along with the action.
 */
import type { UserGroupRecord } from '../../groups/records';
import { requestThunk } from '../../requests/request';
import {
  CREATE_USER_GROUP,
  FETCH_STATS_RESTRICTED_USER_GROUPS,
  FETCH_USER_GROUP,
  FETCH_USER_GROUPS,
  FETCH_USER_GROUPS_BY_USER,
  FETCH_USER_GROUPS_USERS,
  FETCH_USERS_FROM_GROUP,
  IMPORT_GOOGLE_GROUPS,
  REMOVE_USER_FROM_GROUP,
  UPDATE_GROUP_LOGINS_FROM_MAPPING,
  UPDATE_USER_GROUP,
  UPDATE_USER_GROUP_MANAGERS,
} from '../../state/actionTypes';
import { type Draft, isStored } from '../ids';
import { refreshOf } from '../refresh';
import { saveThunk } from '../saves';
import * as endpoints from './endpoints';

/** Its answer also replaces the learner's groups. */
export const fetchUserGroups = () => requestThunk(endpoints.getUserGroups(300, 1), FETCH_USER_GROUPS);
/**
 * Repeats the fetch above, which asks for the first page of 300 groups only.
 */
export const refreshUserGroups = refreshOf(fetchUserGroups, 30);

export const fetchUserGroup = (groupId: string) =>
  requestThunk(endpoints.getUserGroup(groupId), FETCH_USER_GROUP);

export const fetchStatsRestrictedUserGroups = () =>
  requestThunk(endpoints.getStatsRestrictedUserGroupUrl(), FETCH_STATS_RESTRICTED_USER_GROUPS);

/**
 * The answer is just a list of groups; the user's id travels with the action to tell whose groups
 * they are.
 */
export const fetchUserGroupsByUserId = (userId: string) =>
  requestThunk(endpoints.getUserGroupsByUserIdUrl(userId), FETCH_USER_GROUPS_BY_USER, { _id: userId });

/**
 * Posts the group whether or not it has an id; the choice between creating and saving is made in
 * the two update thunks.
 */
export const createGroup = (group: Draft<UserGroupRecord>) =>
  requestThunk(endpoints.createGroupUrl(group), CREATE_USER_GROUP);

/** A group without an id is created instead, here and with the managers. */
export const updateGroup = (group: Draft<UserGroupRecord>) =>
  isStored(group)
    ? saveThunk({ record: group, endpointOf: endpoints.updateGroupUrl }, UPDATE_USER_GROUP)
    : createGroup(group);

/**
 * Differs from updateGroup only in endpoint and action type. A draft without an id is created with
 * all its fields, so managers set on it go along in that request.
 */
export const updateGroupUserManagers = (group: Draft<UserGroupRecord>) =>
  isStored(group)
    ? saveThunk(
        { record: group, endpointOf: endpoints.updateGroupUserManagersUrl },
        UPDATE_USER_GROUP_MANAGERS,
      )
    : createGroup(group);

/**
 * The answer is untyped, so the groups have to be read with a fetch afterwards.
 */
export const importGoogleGroups = () => requestThunk(endpoints.importGoogleGroupsUrl(), IMPORT_GOOGLE_GROUPS);

// Who is in a group

export const fetchUsersFromGroup = (group: UserGroupRecord) =>
  requestThunk(endpoints.getUsersFromGroupUrl(group), FETCH_USERS_FROM_GROUP, group);

/**
 * Uses the endpoint's defaults: page 1 with 100 people. Users beyond that are not in the answer.
 */
export const fetchUserGroupsUsers = () =>
  requestThunk(endpoints.fetchUserGroupsUsersUrl(), FETCH_USER_GROUPS_USERS);
export const refreshUserGroupsUsers = refreshOf(fetchUserGroupsUsers, 300);

/**
 * The group and the user's id go along with the action, because the endpoint declares no typed
 * answer to read them from.
 */
export const removeUserFromGroup = (group: UserGroupRecord, userId: string) =>
  requestThunk(endpoints.removeUserFromGroupUrl(group, userId), REMOVE_USER_FROM_GROUP, { group, userId });

/** Puts those into the group whose outside data has one of the values in that field. */
export const updateGroupLoginsFromMappingName = (
  group: UserGroupRecord,
  fieldName: string,
  values: readonly string[],
) =>
  requestThunk(
    endpoints.updateGroupLoginsFromMappingUrl(group, fieldName, values),
    UPDATE_GROUP_LOGINS_FROM_MAPPING,
  );
