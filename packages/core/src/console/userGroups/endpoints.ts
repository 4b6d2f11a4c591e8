/*
 * Describes the server requests for user groups: reading, saving and importing groups, and listing
 * or changing who is in them. Nothing is sent from here; each function returns a description with
 * method, path, options and type of answer, which the thunks next to it pass on. Some paths go
 * through the owned groups and others through all user groups, so the prefix cannot be swapped
 * freely.
 */
import type { UserGroupRecord } from '../../groups/records';
import { path } from '../../requests/endpoint';
import type { ListAnswer } from '../../state/status';
import type { Person } from '../../users/person';
import { memberEndpoint, onlineSince } from '../endpoint';
import type { Draft, Identified } from '../ids';

/**
 * The page size comes before the page, in the arguments and in the path alike.
 */
export const getUserGroups = (pageSize: number, page: number, since?: string | null) =>
  memberEndpoint<ListAnswer<UserGroupRecord>>(
    'GET',
    path`member/owned-user-groups/${pageSize}/${page}`,
    onlineSince(since),
  );

export const getUserGroup = (groupId: string) =>
  memberEndpoint<UserGroupRecord>('GET', path`member/user-groups/${groupId}`);

export const getStatsRestrictedUserGroupUrl = () =>
  memberEndpoint<readonly UserGroupRecord[]>('GET', path`member/user-groups/stats-restricted`);

export const getUserGroupsByUserIdUrl = (userId: string) =>
  memberEndpoint<readonly UserGroupRecord[]>('GET', path`member/users/${userId}/user-groups`);

/**
 * A draft may lack an id, so the path names none; the stored group comes back as the answer.
 */
export const createGroupUrl = (group: Draft<UserGroupRecord>) =>
  memberEndpoint<UserGroupRecord>('POST', path`member/owned-user-groups/`, { json: group });

/**
 * The id goes into the path, so the group must already be stored. The whole record is sent, not
 * only the changed fields.
 */
export const updateGroupUrl = (group: UserGroupRecord) =>
  memberEndpoint<UserGroupRecord>('PUT', path`member/owned-user-groups/${group._id}`, { json: group });

/**
 * Sends the whole group like updateGroupUrl, but to a path of its own.
 */
export const updateGroupUserManagersUrl = (group: UserGroupRecord) =>
  memberEndpoint<UserGroupRecord>('PUT', path`member/user-groups-managers/${group._id}`, { json: group });

/**
 * Has neither a body nor a typed answer, so callers cannot read the imported groups from it.
 */
export const importGoogleGroupsUrl = () =>
  memberEndpoint('POST', path`member/owned-user-groups/import/google`);

// Who is in a group

export const getUsersFromGroupUrl = ({ _id }: Identified) =>
  memberEndpoint<readonly Person[]>('GET', path`member/user-groups/${_id}/users`);

/**
 * Answers with the same kind of list as getUsersFromGroupUrl, from a separate path.
 */
export const getUsersFromGoogleGroupUrl = ({ _id }: Identified) =>
  memberEndpoint<readonly Person[]>('GET', path`member/user-groups/${_id}/users-google`);

/** Unlike all other lists, this one names its page before the page's size. */
export const fetchUserGroupsUsersUrl = (page = 1, pageSize = 100) =>
  memberEndpoint<ListAnswer<Person>>('GET', path`member/user-groups/users/${page}/${pageSize}`);

/**
 * Both ids are in the path, and the request carries no body.
 */
export const removeUserFromGroupUrl = ({ _id }: Identified, userId: string) =>
  memberEndpoint('DELETE', path`member/user-groups/${_id}/users/${userId}/remove`);

/**
 * The group is named by the path only; the body holds the field and the values to look for.
 */
export const updateGroupLoginsFromMappingUrl = (
  { _id }: Identified,
  fieldName: string,
  values: readonly string[],
) =>
  memberEndpoint('POST', path`member/owned-user-groups/${_id}/logins/from-ext-datas`, {
    json: { values, fieldName },
  });
