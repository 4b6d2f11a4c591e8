import { createSelector } from 'reselect';
import { lookUp } from '../common/collection';
import { compareText } from '../common/order';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import { getPreviewIcon } from './groups';
import type { UserGroupRecord } from './records';

/** The learner's own groups. */
export const selectUserGroups = (state: RootState): ById<UserGroupRecord> => state.userGroups.userGroups;

/** The newest first. */
export const sortedUserGroups = createSelector([selectUserGroups], (groups): readonly UserGroupRecord[] =>
  Object.values(groups).sort((a, b) => compareText(b.creationDate, a.creationDate)),
);

export const getGroupById = (
  state: RootState,
  groupId: string | null | undefined,
): UserGroupRecord | undefined => lookUp(selectUserGroups(state), groupId);

export const getPreviewIconById = (state: RootState, groupId: string | null | undefined): string | false =>
  getPreviewIcon(getGroupById(state, groupId));

/** Those that have an activity feed. */
export const getFluxUserGroups = createSelector([selectUserGroups], (groups): readonly UserGroupRecord[] =>
  Object.values(groups).filter(({ fluxCommunity }) => fluxCommunity),
);

export const getUserGroupsWithRankingMode = createSelector(
  [selectUserGroups],
  (groups): readonly UserGroupRecord[] =>
    Object.values(groups).filter(({ rankingMode }) => rankingMode !== 'none'),
);
