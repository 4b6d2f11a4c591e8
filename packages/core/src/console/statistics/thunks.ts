/*
 * Turns each statistics request into a thunk by pairing its endpoint with an action type. Where
 * the figures belong to one lesson or one user, the id goes along as a third argument and comes
 * back as `originalData` on the resolved action, so a reducer can tell whose figures they are.
 */
import { requestThunk } from '../../requests/request';
import {
  FETCH_USERS_ACTIVITIES,
  FETCH_USERS_ACTIVITIES_ON_CAPSULE,
  FETCH_USERS_ACTIVITIES_ON_USER,
  UPDATE_LESSON_USERS_ACTIVITIES_GRAPHS_STATS_GROUP_BY,
} from '../../state/actionTypes';
import { localThunk } from '../localThunk';
import type { Bound, GroupBy, GroupIds, LessonActivityQuery, Moment } from './endpoints';
import * as endpoints from './endpoints';

// How much learners have used the app

export const fetchUsersActivities = (
  start?: Bound,
  end?: Bound,
  userGroupIds?: GroupIds,
  groupBy?: GroupBy,
) => requestThunk(endpoints.userActivityUrl(start, end, userGroupIds, groupBy), FETCH_USERS_ACTIVITIES);

export const fetchUserActivityOnCapsule = (
  startDate: Moment,
  endDate: Moment,
  lessonId: string,
  groupBy?: GroupBy,
) =>
  requestThunk(
    endpoints.userActivityOnCapsuleUrl(startDate, endDate, lessonId, groupBy),
    FETCH_USERS_ACTIVITIES_ON_CAPSULE,
    { _lessonId: lessonId },
  );

/**
 * Shares its action type with `fetchUserActivityOnCapsule`, so the resolved actions of both look
 * alike: the group is not part of `originalData`.
 */
export const fetchUserActivityOnCapsuleWithGroupId = (query: LessonActivityQuery) =>
  requestThunk(endpoints.userActivityOnCapsuleWithGroupIdUrl(query), FETCH_USERS_ACTIVITIES_ON_CAPSULE, {
    _lessonId: query.lessonId,
  });

export const fetchUserActivityOnUser = (
  startDate: Bound,
  endDate: Bound,
  userId: string,
  groupBy?: GroupBy,
) =>
  requestThunk(
    endpoints.userActivityForUserUrl(startDate, endDate, userId, groupBy),
    FETCH_USERS_ACTIVITIES_ON_USER,
    { _userId: userId },
  );

/**
 * Goes through `localThunk` and names no endpoint; the unit travels in the action's payload.
 */
export const updateLessonUsersActivitiesGraphsStatsGroupBy = (groupBy: string) =>
  localThunk({ type: UPDATE_LESSON_USERS_ACTIVITIES_GRAPHS_STATS_GROUP_BY, payload: { groupBy } });
