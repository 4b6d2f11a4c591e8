/*
 * Holds the designs by _id and the default design. INIT_DESIGN adds or overwrites a single one,
 * while FETCH_ALL_DESIGNS brings the whole set. The logout is handled here instead of by a shared
 * reset, because the default design outlives it.
 */
import { keyBy } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import {
  FETCH_ALL_DESIGNS,
  INIT_DESIGN,
  LOGOUT,
  OVERRIDE_DEFAULT_DESIGN,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialMemberDesign } from '@meridane/core/state/slices/memberDesign';
import { change, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const memberDesign = sliceReducer(initialMemberDesign, (on) => {
  on(OVERRIDE_DEFAULT_DESIGN, (state, { overrideDesign }) =>
    change(state, { defaultDesign: overrideDesign }),
  );
  on(INIT_DESIGN, (state, { design }) =>
    change(state, { allDesigns: { ...state.allDesigns, [design._id]: design } }),
  );
  on(resolve(FETCH_ALL_DESIGNS), (state, { payload }) => {
    const allDesigns = replaceWith(state.allDesigns, keyBy(payload.allConfigs, '_id'));
    return change(state, { allDesigns });
  });
  // Without keepDesign the designs go, but an overridden default stays. A missing logoutConfig
  // counts as not keeping.
  on(LOGOUT, (state, { logoutConfig }) =>
    logoutConfig?.keepDesign ? state : { ...initialMemberDesign, defaultDesign: state.defaultDesign },
  );
  restoreSlice(on, 'memberDesign', initialMemberDesign);
});
