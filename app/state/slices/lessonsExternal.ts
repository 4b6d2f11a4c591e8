/*
 * Holds external private lessons by _id and the status of their fetch. An answer adds to the
 * lessons known so far and takes out only those it names as deleted.
 */
import { keyBy, without } from '@meridane/core/common/collection';
import { putRecords } from '@meridane/core/common/merge';
import { FETCH_ALL_EXTERNAL_PRIVATE_LESSONS } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialLessonsExternal } from '@meridane/core/state/slices/lessonsExternal';
import { followStatus, resetWithOrganisation } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const lessonsExternal = sliceReducer(initialLessonsExternal, (on) => {
  followStatus(on, FETCH_ALL_EXTERNAL_PRIVATE_LESSONS, 'status');
  // The deletions are applied last: an id in both results and deleted ends up removed.
  on(resolve(FETCH_ALL_EXTERNAL_PRIVATE_LESSONS), (state, { payload }) => ({
    lessons: without(putRecords(state.lessons, keyBy(payload.results, '_id')), payload.deleted ?? []),
    status: 'loading-success',
  }));
  resetWithOrganisation(on, initialLessonsExternal);
});
