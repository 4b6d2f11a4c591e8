import { createSelector } from 'reselect';
import { getFilters } from '../filters/selectors';
import type { UserGroupRecord } from '../groups/records';
import { getFluxUserGroups } from '../groups/selectors';
import type { JoinedLesson } from '../lessons/joinedLesson';
import { getPrivateLessonsWithProgress } from '../lessons/selectors';
import type { RootState } from '../state/rootState';
import { getTimelineFeedDataByGroup, type TimelineFeedItem } from './feed';
import { getTimelineActionsWithVirtuals } from './selectors';

/** A stored choice of a group that the user has left counts as none: no chooser would lead out of it. */
export function getFeedGroup(state: RootState): UserGroupRecord | undefined {
  const { groupId } = getFilters(state, 'flux');
  return getFluxUserGroups(state).find(({ _id }) => _id === groupId);
}

export const getFeedEntries = (state: RootState): readonly TimelineFeedItem[] =>
  getTimelineFeedDataByGroup(getTimelineActionsWithVirtuals(state), getFeedGroup(state)?._id);

const RECOMMENDED = 2;

/** The first of the learner's own lessons. */
export const getRecommendedLessons = createSelector(
  [getPrivateLessonsWithProgress],
  (lessons): readonly JoinedLesson[] => lessons.slice(0, RECOMMENDED),
);
