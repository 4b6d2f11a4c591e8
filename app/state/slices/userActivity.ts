/*
 * Keeps the activities of a user in one map whose keys change over a record's life: `cid` when it
 * starts here, `_id` once the server has answered. Starting and finishing write locally, while the
 * answers to both kinds of synchronisation go through `confirmed`, which moves the record to its
 * new key. A restore brings back only the records still marked `toCreate`.
 */
import { closed } from '@meridane/core/activity/closing';
import type { UserActivityRecord } from '@meridane/core/activity/records';
import { keyBy, without } from '@meridane/core/common/collection';
import {
  ACTIVITY_SYNCED_ON_SERVER,
  FETCH_USER_ACTIVITIES,
  FINISH_USER_ACTIVITY,
  START_USER_ACTIVITY,
  SYNCHRONIZE_USER_ACTIVITIES,
  USER_ACTIVITY_LMS_SYNC_DONE,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialUserActivity } from '@meridane/core/state/slices/userActivity';
import type { ById } from '@meridane/core/state/status';
import { resetWithUser } from '../conventions';
import { completeWith } from '../queue';
import { sliceReducer } from '../sliceReducer';

type Activities = ById<UserActivityRecord>;

const keyOf = ({ _id, cid }: UserActivityRecord): string => _id ?? cid ?? '';

/** Puts the server's copy in the place of a record. */
function confirmed(activities: Activities, key: string | undefined, stored: UserActivityRecord): Activities {
  // The old key has to go first, or the activity would stand in the map twice. With key `c1` and a
  // stored `_id` of `7`, `{ c1 }` becomes `{ 7 }`.
  const rest = key === undefined ? activities : without(activities, [key]);
  if (!stored?._id) return rest;
  // `toCreate` marks a record that the server does not have yet. Left on the copy, it would make
  // the restore below treat the activity as still waiting.
  const { toCreate: _, ...copy } = stored;
  return { ...rest, [stored._id]: copy };
}

export const userActivity = sliceReducer(initialUserActivity, (on) => {
  on(START_USER_ACTIVITY, (state, { activity, cid }) => ({
    ...state,
    userActivities: { ...state.userActivities, [activity.cid ?? cid]: activity },
  }));
  on(FINISH_USER_ACTIVITY, (state, { time, steady }) => ({
    ...state,
    userActivities: closed(state.userActivities, time, steady),
  }));

  // The record was put in under its `cid`, so that is the key to clear, even though the answer
  // brings an `_id`.
  on(resolve(SYNCHRONIZE_USER_ACTIVITIES), (state, { payload, originalData }) => ({
    ...state,
    userActivities: confirmed(state.userActivities, originalData.cid, completeWith(originalData, payload)),
  }));
  on(reject(SYNCHRONIZE_USER_ACTIVITIES), (state) => ({ ...state, status: 'loading-error' }));
  // Only the first element of the answer is read. Its activities win over entries with the same
  // `_id`, and those waiting under a `cid` are untouched.
  on(resolve(FETCH_USER_ACTIVITIES), (state, { payload }) => ({
    ...state,
    userActivities: { ...state.userActivities, ...keyBy(payload?.[0]?.activities ?? [], '_id') },
  }));

  on(resolve(ACTIVITY_SYNCED_ON_SERVER), (state, { payload, originalData }) => ({
    ...state,
    userActivities: confirmed(state.userActivities, keyOf(originalData), payload),
  }));
  on(USER_ACTIVITY_LMS_SYNC_DONE, (state, { activity }) => {
    const key = keyOf(activity);
    const known = state.userActivities[key];
    // Without this, a mark for an activity no longer held would create a record with nothing but
    // `lmsSync` in it.
    if (!known) return state;
    return { ...state, userActivities: { ...state.userActivities, [key]: { ...known, lmsSync: true } } };
  });

  on(REHYDRATE_STATE, (state, { payload }) => {
    if (!payload.userActivity) return state;
    // Records without `toCreate` are dropped here, and a fetch can bring them again.
    const waiting = Object.entries(payload.userActivity.userActivities ?? {}).filter(
      ([, activity]) => activity.toCreate,
    );
    return { ...initialUserActivity, ...payload.userActivity, userActivities: Object.fromEntries(waiting) };
  });
  resetWithUser(on, initialUserActivity);
});
