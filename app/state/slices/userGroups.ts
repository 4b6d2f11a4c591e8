/*
 * Keeps three sets of groups, each with its own request and status, so that one can fail or load
 * without touching the others. The user's groups are a map by `_id` with a `since` date; demo and
 * managed groups are plain lists. `followStatus` is registered for each request, and the handlers
 * for answers store the data together with the success status.
 */
import { keyBy, recordsWith } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import {
  FETCH_DEMO_GROUPS,
  FETCH_MANAGED_USER_GROUPS,
  FETCH_USER_GROUPS,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialUserGroups } from '@meridane/core/state/slices/userGroups';
import {
  followStatus,
  listOf,
  resetWithOrganisation,
  restoreSlice,
  sinceAfter,
  takeWhole,
} from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const userGroups = sliceReducer(initialUserGroups, (on) => {
  followStatus(on, FETCH_USER_GROUPS, 'status');
  on(resolve(FETCH_USER_GROUPS), (state, { payload }) => ({
    ...state,
    // Merged, a group would keep the rights and the members that it has lost.
    userGroups: takeWhole(state.userGroups, payload, keyBy(payload.results, '_id')),
    since: sinceAfter(state.since, payload, 'lastUpdate'),
    status: 'loading-success',
  }));
  followStatus(on, FETCH_DEMO_GROUPS, 'demoStatus');
  on(resolve(FETCH_DEMO_GROUPS), (state, { payload }) => ({
    ...state,
    demoGroups: replaceWith(state.demoGroups, recordsWith('_id', listOf(payload))),
    demoStatus: 'loading-success',
  }));
  followStatus(on, FETCH_MANAGED_USER_GROUPS, 'managedStatus');
  // `takeWhole` works on maps, so the list is keyed by `_id` for it and turned back into a list
  // afterwards. Two entries with the same `_id` become one on the way.
  on(resolve(FETCH_MANAGED_USER_GROUPS), (state, { payload }) => ({
    ...state,
    managedGroups: replaceWith(
      state.managedGroups,
      Object.values(takeWhole(keyBy(state.managedGroups, '_id'), payload, keyBy(listOf(payload), '_id'))),
    ),
    managedStatus: 'loading-success',
  }));
  restoreSlice(on, 'userGroups', initialUserGroups, { status: null, demoStatus: null, managedStatus: null });
  resetWithOrganisation(on, initialUserGroups);
});
