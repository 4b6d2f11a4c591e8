import { keyBy } from '@meridane/core/common/collection';
import { saysTheSame } from '@meridane/core/common/merge';
import {
  CREATE_OR_UPDATE_TIPS_ACTIVE,
  FETCH_TIPS_ACTIVE,
  SEND_CREATE_TIPS_ACTIVE,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialTipsActive } from '@meridane/core/state/slices/tipsActive';
import { resetWithOrganisation, restoreSlice } from '../conventions';
import { completeWith, confirm, keepConfirmed, noteConfirmed, noteList } from '../queue';
import { sliceReducer } from '../sliceReducer';

export const tipsActive = sliceReducer(initialTipsActive, (on) => {
  on(FETCH_TIPS_ACTIVE, (state, { opId }) => ({
    ...state,
    tipsLoading: true,
    confirmedMeanwhile: noteList(state.confirmedMeanwhile, opId),
  }));
  on(reject(FETCH_TIPS_ACTIVE), (state) => ({ ...state, tipsLoading: false }));
  on(resolve(FETCH_TIPS_ACTIVE), (state, { payload, opId }) => ({
    ...state,
    tipsActivePersisted: keepConfirmed(
      { ...state.tipsActivePersisted, ...keyBy(payload, '_tipsId') },
      state.tipsActivePersisted,
      state.confirmedMeanwhile,
      opId,
    ),
    tipsLoading: false,
  }));
  on(CREATE_OR_UPDATE_TIPS_ACTIVE, (state, { tipsId, tipsActive }) => ({
    ...state,
    tipsActive: { ...state.tipsActive, [tipsId]: tipsActive },
  }));
  on(resolve(SEND_CREATE_TIPS_ACTIVE), (state, { payload, originalData }) => ({
    ...state,
    // The learner may have answered or gone on during the send; these records carry no stamp to tell.
    tipsActive: confirm(state.tipsActive, payload._tipsId, (queued) => !saysTheSame(queued, originalData)),
    tipsActivePersisted: {
      ...state.tipsActivePersisted,
      [payload._tipsId]: completeWith(originalData, payload),
    },
    confirmedMeanwhile: noteConfirmed(state.confirmedMeanwhile, payload._tipsId),
  }));
  restoreSlice(on, 'tipsActive', initialTipsActive, { confirmedMeanwhile: undefined });
  resetWithOrganisation(on, initialTipsActive);
});
