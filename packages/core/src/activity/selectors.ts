import { createSelector } from 'reselect';
import { sumOf } from '../common/sum';
import type { RootState } from '../state/rootState';
import type { UserActivityRecord } from './records';

const activitiesThat = (isWanted: (activity: UserActivityRecord) => boolean) =>
  createSelector(
    [({ userActivity }: RootState) => userActivity.userActivities],
    (activities): readonly UserActivityRecord[] => Object.values(activities).filter(isWanted),
  );

/** Over, and waiting to be sent. */
export const userActivitiesToCreate = activitiesThat(({ toCreate }) => !!toCreate);
export const activitiesAlreadyCreated = activitiesThat(({ toCreate }) => !toCreate);

/** Over, and not reported to the learning platform around the app. */
export const userActivities = activitiesThat(({ duration, lmsSync }) => !!duration && !lmsSync);

/** In milliseconds. */
export const sumSessionTime = createSelector([userActivities], (activities): number =>
  sumOf(activities, ({ duration = 0 }) => duration),
);
