import { createSelector } from 'reselect';
import { getFilters } from '../filters/selectors';
import type { UserGroupRecord } from '../groups/records';
import { getFluxUserGroups } from '../groups/selectors';
import type { JoinedLesson } from '../lessons/joinedLesson';
import { getAllAvailableLessons, lessonDataSelector } from '../lessons/selectors';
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

/** The first available lessons, with the chapters that their progress is told by. */
export const getRecommendedLessons = createSelector(
  [lessonDataSelector, getAllAvailableLessons],
  ({ lessonsAvailable }, withChapters): readonly JoinedLesson[] =>
    Object.values(lessonsAvailable)
      .slice(0, RECOMMENDED)
      .map((lesson) => withChapters.find(({ _id }) => _id === lesson._id) ?? lesson),
);
