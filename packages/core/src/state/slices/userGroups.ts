import type { UserGroupRecord } from '../../groups/records';
import type { ById, LoadStatus } from '../status';

export interface UserGroupsState {
  readonly userGroups: ById<UserGroupRecord>;
  /** Groups that anyone may join to look around. */
  readonly demoGroups: readonly UserGroupRecord[];
  readonly demoStatus: LoadStatus;
  /** Follows the user's own groups only: it tells "no group" from "not known yet". */
  readonly status: LoadStatus;
  readonly since: string | null;
  /** The groups whose learners the user follows. */
  readonly managedGroups: readonly UserGroupRecord[];
  readonly managedStatus: LoadStatus;
}

export const initialUserGroups: UserGroupsState = {
  userGroups: {},
  demoGroups: [],
  demoStatus: null,
  status: null,
  since: null,
  managedGroups: [],
  managedStatus: null,
};
