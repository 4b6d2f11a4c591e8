import { FETCH_TIMELINE_RULES } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialTimelineRules } from '@meridane/core/state/slices/timelineRules';
import { change, keyBy, replaceWith, resetWithOrganisation } from '../conventions';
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
  on(reject(FETCH_TIMELINE_RULES), (state) => change(state, { rulesLoading: false, hasFetchRules: true }));
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.timelineRules
      ? { ...initialTimelineRules, ...payload.timelineRules, rulesLoading: false, hasFetchRules: false }
      : state,
  );
  resetWithOrganisation(on, initialTimelineRules);
});
