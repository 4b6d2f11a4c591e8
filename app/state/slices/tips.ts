/*
 * Keeps tips by `cid`, filled either by a whole list or by single tips that were fetched or saved.
 * Only the list request moves `status` and the loading flags.
 */
import { keyBy } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import { CREATE_OR_UPDATE_TIP, FETCH_TIP, FETCH_TIPS } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialTips } from '@meridane/core/state/slices/tips';
import { resetWithOrganisation, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const tips = sliceReducer(initialTips, (on) => {
  on(FETCH_TIPS, (state) => ({ ...state, status: 'loading', tipsLoading: true }));
  // The state is written out in full without `...state`, so a field added to the slice is lost
  // here unless it is listed too.
  on(resolve(FETCH_TIPS), (state, { payload }) => ({
    tips: replaceWith(state.tips, keyBy(payload, 'cid')),
    status: 'loading-success',
    tipsLoading: false,
    hasFetchTips: true,
  }));
  on(reject(FETCH_TIPS), (state) => ({
    ...state,
    status: 'loading-error',
    tipsLoading: false,
    hasFetchTips: true,
  }));
  // A tip with a known `cid` takes the place of the old entry; the others keep their identity.
  on([resolve(FETCH_TIP), resolve(CREATE_OR_UPDATE_TIP)], (state, { payload }) => ({
    ...state,
    tips: { ...state.tips, [payload.cid]: payload },
  }));
  restoreSlice(on, 'tips', initialTips, { status: null, tipsLoading: false, hasFetchTips: false });
  resetWithOrganisation(on, initialTips);
});
