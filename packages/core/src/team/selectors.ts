/*
 * Finds the managed users of one group in the state, and one user among them. A user is looked up
 * only in the list of the group asked for; a missing list or user gives undefined.
 */
import { lookUp } from '../common/collection';
import { memo } from '../common/memo';
import type { RootState } from '../state/rootState';
import type { ManagedUser } from './records';

export const getManagedUserList = (
  { managerStats }: RootState,
  groupId: string | undefined,
): readonly ManagedUser[] | undefined => lookUp(managerStats.managedUsers, groupId)?.userList;

const findUser = memo((users: readonly ManagedUser[] | undefined, userId: string) =>
  users?.find(({ _userId }) => _userId === userId),
);

export const getManagedUser = (state: RootState, groupId: string, userId: string): ManagedUser | undefined =>
  findUser(getManagedUserList(state, groupId), userId);
