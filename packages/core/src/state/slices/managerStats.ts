/*
 * Holds what a manager sees of groups and learners, with a separate load status for the figures,
 * the list and the single learner.
 */
import type { GroupStatsEntry, ManagedUserStats, ManagedUsersEntry } from '../../team/records';
import type { ById, LoadStatus } from '../status';

export interface ManagerStatsState {
  /** Figures by managed group. */
  readonly globalStats: ById<GroupStatsEntry>;
  /** Learners by managed group. */
  readonly managedUsers: ById<ManagedUsersEntry>;
  /** The learner last looked at. */
  readonly managedUserStats: ManagedUserStats;
  readonly status: LoadStatus;
  readonly managedUserListStatus: LoadStatus;
  readonly managedUserStatsStatus: LoadStatus;
}

/**
 * The statuses begin as 'loading', not null, so this state cannot be told from a request under
 * way.
 */
export const initialManagerStats: ManagerStatsState = {
  globalStats: {},
  managedUsers: {},
  managedUserStats: {},
  status: 'loading',
  managedUserListStatus: 'loading',
  managedUserStatsStatus: 'loading',
};
