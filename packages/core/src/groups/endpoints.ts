import { endpoint, path } from '../requests/endpoint';
import { inPages } from '../requests/pages';
import type { ListAnswer } from '../state/status';
import type { UserGroupRecord } from './records';

/** Some lists of groups come bare, some as the results of a page. */
type Groups = readonly UserGroupRecord[] | ListAnswer<UserGroupRecord>;

export const getUserGroups = (since?: string | null) =>
  inPages(1, (at) =>
    endpoint<ListAnswer<UserGroupRecord>>('GET', path`{user}/user-groups/300/${at}`, { query: { since } }),
  );

export const getUserGroup = (groupId: string) =>
  endpoint<UserGroupRecord>('GET', path`{user}/user-groups/${groupId}`);

/** The groups whose members the user leads. */
export const getManagedUserGroups = (pageSize: number, page: number) =>
  inPages(page, (at) => endpoint<Groups>('GET', path`{user}/managed-user-groups/${pageSize}/${at}`));

export const getDemoGroups = () => endpoint<Groups>('GET', path`{user}/user-groups/demo`);
export const updateUserToDemo = () => endpoint('PUT', path`{user}/user-groups/demo`);
