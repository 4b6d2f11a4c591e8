/*
 * Queues revision sessions under their cid until the server has taken them. Creating, updating and
 * finishing each store the complete record, and a successful sending removes it.
 */
import { without } from '@meridane/core/common/collection';
import {
  CREATE_REVISION_SESSION,
  FINISH_REVISION_SESSION,
  SEND_REVISION_SESSION,
  UPDATE_REVISION_SESSION,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialRevisions } from '@meridane/core/state/slices/revisions';
import { resetWithUser, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const revisions = sliceReducer(initialRevisions, (on) => {
  on(CREATE_REVISION_SESSION, (state, { revision }) => ({
    ...state,
    revisions: { ...state.revisions, [revision.cid]: revision },
    lastStart: revision.startTimeStamp,
  }));
  // The record is replaced, not merged, so the action must carry the whole session.
  on([UPDATE_REVISION_SESSION, FINISH_REVISION_SESSION], (state, { revision }) => ({
    ...state,
    revisions: { ...state.revisions, [revision.cid]: revision },
  }));
  // The key comes from what was sent, not from the answer. Without a resolved sending the session
  // stays queued.
  on(resolve(SEND_REVISION_SESSION), (state, { originalData }) => ({
    ...state,
    revisions: without(state.revisions, [originalData.cid]),
  }));
  restoreSlice(on, 'revisions', initialRevisions);
  resetWithUser(on, initialRevisions);
});
