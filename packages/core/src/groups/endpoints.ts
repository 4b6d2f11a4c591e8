import { endpoint, path } from '../requests/endpoint';
import type { ListAnswer } from '../state/status';
import type { UserGroupRecord } from './records';

/** Some lists of groups come bare, some as the results of a page. */
type Groups = readonly UserGroupRecord[] | ListAnswer<UserGroupRecord>;

export const getUserGroups = (since?: string | null) =>
  endpoint<ListAnswer<UserGroupRecord>>('GET', path`{user}/user-groups/300/1`, { query: { since } });

export const getUserGroup = (groupId: string) =>
  endpoint<UserGroupRecord>('GET', path`{user}/user-groups/${groupId}`);

/** The groups whose members the user leads. */
export const getManagedUserGroups = (pageSize: number, page: number) =>
  endpoint<Groups>('GET', path`{user}/managed-user-groups/${pageSize}/${page}`);

export const getDemoGroups = () => endpoint<Groups>('GET', path`{user}/user-groups/demo`);
export const updateUserToDemo = () => endpoint('PUT', path`{user}/user-groups/demo`);
