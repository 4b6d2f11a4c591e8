/*
 * Keeps the timeline rules by `_id` and tracks the one request that loads them. An answer goes
 * through `replaceWith` together with the rules held so far, and the state after a restore counts
 * as not asked for yet.
 */
import { keyBy } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import { FETCH_TIMELINE_RULES } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialTimelineRules } from '@meridane/core/state/slices/timelineRules';
import { change, resetWithOrganisation, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const timelineRules = sliceReducer(initialTimelineRules, (on) => {
  on(FETCH_TIMELINE_RULES, (state) => change(state, { rulesLoading: true }));
  on(resolve(FETCH_TIMELINE_RULES), (state, { payload }) =>
    change(state, {
      rules: replaceWith(state.rules, keyBy(payload, '_id')),
      rulesLoading: false,
      hasFetchRules: true,
    }),
  );
  // The rules already held stay usable after a failure. `hasFetchRules` is set as on success, so
  // it only tells that an attempt has ended.
  on(reject(FETCH_TIMELINE_RULES), (state) => change(state, { rulesLoading: false, hasFetchRules: true }));
  restoreSlice(on, 'timelineRules', initialTimelineRules, { rulesLoading: false, hasFetchRules: false });
  resetWithOrganisation(on, initialTimelineRules);
});
