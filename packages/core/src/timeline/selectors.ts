/*
 * Reads the feed's actions from the state and puts the user's own fresh tips in front of them. Own
 * tips are compared with the tips the server already lists; those not found there become virtual
 * actions, which the feed then treats like the others. The ids of the first and last action come
 * from the server's list alone, since virtual actions have none.
 */
import { createSelector } from 'reselect';
import { now } from '../common/clock';
import type { RootState } from '../state/rootState';
import { getValidatedTipsCreatedDuringTheDay } from '../tips/editList';
import type { TipRecord } from '../tips/records';
import type { FeedAction, TimelineActionRecord, VirtualTimelineAction } from './records';

const TIPS_PUBLISHED = 'activity-tips-published';
const NEWS_PUBLISHED = 'activity-tips-news-published';

/** What the server has told, newest first. */
export const getTimelineActions = ({ timelineActions }: RootState): readonly TimelineActionRecord[] =>
  timelineActions.actions;

export const getTipsTimelineActions = createSelector([getTimelineActions], (actions) =>
  actions.filter(({ actionType }) => actionType === TIPS_PUBLISHED || actionType === NEWS_PUBLISHED),
);

export const getFirstTimelineActionId = (state: RootState): string | null =>
  getTimelineActions(state)[0]?._id ?? null;

export const getLastTimelineActionId = (state: RootState): string | null =>
  getTimelineActions(state).at(-1)?._id ?? null;

export const isLoadingOldTimelineActions = ({ timelineActions }: RootState): boolean =>
  timelineActions.oldActionsLoading;

export const canFetchMoreOldTimelineActions = ({ timelineActions }: RootState): boolean =>
  timelineActions.hasMoreOldActions;

/**
 * A tip shared with groups is not public, so it shows only in the feeds of those groups. A tip
 * without a tipsType counts as an ordinary one. The date is the moment of derivation, not that of
 * the tip, so nothing may identify the action by it.
 */
const virtualActionOf = (tips: TipRecord): VirtualTimelineAction => ({
  data: { tips },
  virtual: true,
  _userGroupIds: tips._accessingUserGroupIds,
  actionType: tips.tipsType && tips.tipsType !== 'tips' ? NEWS_PUBLISHED : TIPS_PUBLISHED,
  createdAt: new Date(now()).toISOString(),
  public: !tips._accessingUserGroupIds?.length,
});

/** The user's own tips of the day, until the server lists them. */
export const getVirtualTimelineActions = createSelector(
  [getValidatedTipsCreatedDuringTheDay, getTipsTimelineActions],
  (ownTips, actions): readonly VirtualTimelineAction[] => {
    // Matched by cid, which a tip has before the server gives it an _id. Without this the user
    // would see the tip twice.
    const listed = new Set(actions.map(({ data }) => data?.tips?.cid));
    return ownTips.filter(({ cid }) => !listed.has(cid)).map(virtualActionOf);
  },
);

/**
 * Virtual actions carry the present time, so putting them first keeps the newest first, which the
 * joining of runs relies on.
 */
export const getTimelineActionsWithVirtuals = createSelector(
  [getVirtualTimelineActions, getTimelineActions],
  (virtual, actions): readonly FeedAction[] => [...virtual, ...actions],
);

/** Nothing in the feed is new to the user. */
export function hasSawLastActions(state: RootState): boolean {
  if (getTimelineActionsWithVirtuals(state).length === 0) return true;
  const newest = getFirstTimelineActionId(state);
  const { lastActionSeenId } = state.timelineActions;
  // Ids compare as text: they begin with their time of creation in digits of fixed width, so a
  // later id is the greater. With no id seen yet the answer is false.
  return !!newest && !!lastActionSeenId && lastActionSeenId >= newest;
}
