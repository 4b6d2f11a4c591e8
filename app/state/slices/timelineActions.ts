/*
 * Folds the answers of two requests, one for newer and one for older actions, into a single feed
 * that is read as newest first. An answer goes through `feedOf` and is then compared with the end
 * of the kept feed where it would be added, so pages that overlap bring no action in twice. Each
 * direction has its own loading flag, and a restore puts both back to rest.
 */
import { recordsWith } from '@meridane/core/common/collection';
import { getTimeStampFromStringId } from '@meridane/core/common/objectId';
import {
  FETCH_NEW_TIMELINE_ACTIONS,
  FETCH_OLD_TIMELINE_ACTIONS,
  SET_LAST_ACTION_SEEN,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialTimelineActions } from '@meridane/core/state/slices/timelineActions';
import type { TimelineActionRecord } from '@meridane/core/timeline/records';
import { change, resetWithOrganisation } from '../conventions';
import { sliceReducer } from '../sliceReducer';

type Feed = readonly TimelineActionRecord[];

/** A longer feed is cut at the next start. */
const MAX_STORED_ACTIONS = 200;

const timeOf = (action: TimelineActionRecord): number => getTimeStampFromStringId(action._id);

/** An answer that is no list fails here, before it is stored. */
const feedOf = (answer: Feed | null | undefined): Feed => recordsWith('_id', answer ?? []);

/** Ids tell the time to the second: what was made in the same second as the newest kept action counts as known. */
function withNewerActions(kept: Feed, received: Feed): Feed {
  // With nothing kept there is no time to compare with, so the answer is stored in the order it
  // came. Later calls read its first entry as the newest and its last as the oldest.
  if (kept.length === 0) return received;
  const newest = timeOf(kept[0]);
  const newer = received.filter((action) => timeOf(action) > newest);
  return newer.length === 0 ? kept : [...newer, ...kept];
}

function withOlderActions(kept: Feed, received: Feed): Feed {
  if (kept.length === 0) return received;
  const oldest = timeOf(kept[kept.length - 1]);
  // With the oldest kept action at time 100, a page holding 101, 100 and 99 adds only the 99.
  const older = received.filter((action) => timeOf(action) < oldest);
  return older.length === 0 ? kept : [...kept, ...older];
}

export const timelineActions = sliceReducer(initialTimelineActions, (on) => {
  on(FETCH_NEW_TIMELINE_ACTIONS, (state) => change(state, { status: 'loading', newActionsLoading: true }));
  on(resolve(FETCH_NEW_TIMELINE_ACTIONS), (state, { payload }) =>
    change(state, {
      actions: withNewerActions(state.actions, feedOf(payload)),
      status: 'loading-success',
      newActionsLoading: false,
      hasFetchNewActions: true,
    }),
  );
  // A failure also sets `hasFetchNewActions`: the flag tells that a request has ended, not that it
  // brought anything.
  on(reject(FETCH_NEW_TIMELINE_ACTIONS), (state) =>
    change(state, { status: 'loading-error', newActionsLoading: false, hasFetchNewActions: true }),
  );
  on(FETCH_OLD_TIMELINE_ACTIONS, (state) => change(state, { oldActionsLoading: true }));
  // Whether more can be had is judged by the raw answer, not by what was added. A page of known
  // actions still counts as more, while an empty or absent one ends the search.
  on(resolve(FETCH_OLD_TIMELINE_ACTIONS), (state, { payload }) =>
    change(state, {
      actions: withOlderActions(state.actions, feedOf(payload)),
      oldActionsLoading: false,
      hasMoreOldActions: Boolean(payload?.length),
    }),
  );
  on(reject(FETCH_OLD_TIMELINE_ACTIONS), (state) => change(state, { oldActionsLoading: false }));
  on(SET_LAST_ACTION_SEEN, (state, { actionId }) => change(state, { lastActionSeenId: actionId }));
  // The cut drops the tail, which holds the oldest actions, so `hasMoreOldActions` goes back to
  // true and they can be asked for again. The flags come after `...stored`, or a request cut off
  // by the shutdown would seem to be running still.
  on(REHYDRATE_STATE, (state, { payload: { timelineActions: stored } }) =>
    stored
      ? {
          ...initialTimelineActions,
          ...stored,
          actions: (stored.actions ?? []).slice(0, MAX_STORED_ACTIONS),
          status: null,
          newActionsLoading: false,
          hasFetchNewActions: false,
          oldActionsLoading: false,
          hasMoreOldActions: true,
        }
      : state,
  );
  resetWithOrganisation(on, initialTimelineActions);
});
