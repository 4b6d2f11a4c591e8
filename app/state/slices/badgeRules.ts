/*
 * Keeps the badge rules by `_id`, with the status of their fetch and a `since` mark drawn from
 * `lastDate`.
 */
import { keyBy } from '@meridane/core/common/collection';
import { FETCH_BADGE_RULES } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialBadgeRules } from '@meridane/core/state/slices/badgeRules';
import { followStatus, listOf, resetWithOrganisation, sinceAfter, takeWhole } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const badgeRules = sliceReducer(initialBadgeRules, (on) => {
  followStatus(on, FETCH_BADGE_RULES, 'status');
  on(resolve(FETCH_BADGE_RULES), (state, { payload }) => ({
    ...state,
    badgeRules: takeWhole(state.badgeRules, payload, keyBy(listOf(payload), '_id')),
    since: sinceAfter(state.since, payload, 'lastDate'),
    status: 'loading-success',
  }));
  // Stored fields lie over the present ones, so a field that the storage lacks keeps its current
  // value. Without stored rules the same state object comes back.
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.badgeRules ? { ...state, ...payload.badgeRules } : state,
  );
  resetWithOrganisation(on, initialBadgeRules);
});
