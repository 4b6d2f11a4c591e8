import { CREATE_OR_UPDATE_TIP, FETCH_TIP, FETCH_TIPS } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialTips } from '@meridane/core/state/slices/tips';
import { keyBy, replaceWith, resetWithOrganisation } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const tips = sliceReducer(initialTips, (on) => {
  on(FETCH_TIPS, (state) => ({ ...state, tipsLoading: true }));
  on(resolve(FETCH_TIPS), (state, { payload }) => ({
    tips: replaceWith(state.tips, keyBy(payload, 'cid')),
    tipsLoading: false,
    hasFetchTips: true,
  }));
  on(reject(FETCH_TIPS), (state) => ({ ...state, tipsLoading: false, hasFetchTips: true }));
  on([resolve(FETCH_TIP), resolve(CREATE_OR_UPDATE_TIP)], (state, { payload }) => ({
    ...state,
    tips: { ...state.tips, [payload.cid]: payload },
  }));
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.tips ? { ...initialTips, ...payload.tips, tipsLoading: false, hasFetchTips: false } : state,
  );
  resetWithOrganisation(on, initialTips);
});
