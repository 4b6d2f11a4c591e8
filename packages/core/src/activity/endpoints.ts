/*
 * Builds the requests that store a learner’s time records, and those that fetch and mark records
 * for the learning platform.
 */
import { endpoint, path } from '../requests/endpoint';
import type { UserActivityRecord } from './records';

/**
 * Only cid is taken out; the other fields of the record form the body.
 */
export const createUserActivity = ({ cid: _, ...activity }: UserActivityRecord) =>
  endpoint<UserActivityRecord>('POST', path`{user}/me/user-activity`, { json: activity });

/** What the learning platform around the app has not been told yet. */
export const fetchUserActivitiesUrl = () =>
  endpoint<readonly { readonly activities?: readonly UserActivityRecord[] }[]>(
    'GET',
    path`{user}/me/user-activity`,
    { query: { toSynchronise: true } },
  );

/**
 * The record’s _id is part of the path.
 */
export const setActivityLmsSynced = ({ _id = '' }: UserActivityRecord) =>
  endpoint<UserActivityRecord>('POST', path`{user}/me/user-activity/${_id}/synced`);
