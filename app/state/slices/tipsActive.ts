/*
 * Holds viewings of tips in two maps keyed by tips id: `tipsActivePersisted` for what the server
 * has told, `tipsActive` for what was recorded here and waits to be sent. A local change touches
 * only the second map. Fetched lists and the answers to sends both go through `receive`, which
 * joins them into the two maps.
 */
import { recordsWith, withEntries } from '@meridane/core/common/collection';
import { replaceWith, saysTheSame } from '@meridane/core/common/merge';
import {
  CREATE_OR_UPDATE_TIPS_ACTIVE,
  FETCH_TIPS_ACTIVE,
  SEND_CREATE_TIPS_ACTIVE,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialTipsActive, type TipsActiveState } from '@meridane/core/state/slices/tipsActive';
import { joinViewings } from '@meridane/core/tips/joinViewings';
import type { ActiveTipsRecord } from '@meridane/core/tips/records';
import { resetWithOrganisation, restoreSlice } from '../conventions';
import { completeWith, confirm } from '../queue';
import { sliceReducer } from '../sliceReducer';

/** Another device may have got further than this one, or less far: nothing is taken back on either. */
function receive(state: TipsActiveState, received: readonly ActiveTipsRecord[]): TipsActiveState {
  // These two collect just the entries that the answer touches; they are laid over the maps of the
  // state at the end.
  const stored: Record<string, ActiveTipsRecord> = {};
  const queued: Record<string, ActiveTipsRecord> = {};
  for (const viewing of recordsWith('_tipsId', received)) {
    const { _tipsId } = viewing;
    // Looking in `stored` first matters when one answer names the same tips twice: the second
    // record is then joined to the result of the first instead of to the older state.
    const known = stored[_tipsId] ?? state.tipsActivePersisted[_tipsId];
    stored[_tipsId] = replaceWith(known, joinViewings(known ?? viewing, viewing));
    const waiting = queued[_tipsId] ?? state.tipsActive[_tipsId];
    // Uses the entry written just above, so the waiting viewing catches up with all that is known
    // by now. Without a waiting one nothing is queued, as an arrival alone gives no reason to
    // send.
    if (waiting) queued[_tipsId] = replaceWith(waiting, joinViewings(stored[_tipsId], waiting));
  }
  return {
    ...state,
    tipsActivePersisted: withEntries(state.tipsActivePersisted, stored),
    tipsActive: withEntries(state.tipsActive, queued),
  };
}

export const tipsActive = sliceReducer(initialTipsActive, (on) => {
  on(FETCH_TIPS_ACTIVE, (state) => ({ ...state, tipsLoading: true }));
  on(reject(FETCH_TIPS_ACTIVE), (state) => ({ ...state, tipsLoading: false }));
  // `receive` carries the old `tipsLoading` along, so the flag has to be set after the spread.
  on(resolve(FETCH_TIPS_ACTIVE), (state, { payload }) => ({
    ...receive(state, payload),
    tipsLoading: false,
  }));
  on(CREATE_OR_UPDATE_TIPS_ACTIVE, (state, { tipsId, tipsActive }) => ({
    ...state,
    tipsActive: { ...state.tipsActive, [tipsId]: tipsActive },
  }));
  on(resolve(SEND_CREATE_TIPS_ACTIVE), (state, { payload, originalData }) => {
    // The learner may have answered or gone on during the send; these records carry no stamp to tell.
    const hasChanged = (queued: ActiveTipsRecord) => !saysTheSame(queued, originalData);
    // `confirm` has to run first, because `receive` joins the answer into whatever still waits in
    // the state it is given.
    return receive({ ...state, tipsActive: confirm(state.tipsActive, payload._tipsId, hasChanged) }, [
      completeWith(originalData, payload),
    ]);
  });
  restoreSlice(on, 'tipsActive', initialTipsActive);
  resetWithOrganisation(on, initialTipsActive);
});
