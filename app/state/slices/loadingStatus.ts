/*
 * Tells in the field lessons how the fetch of all private lessons stands; followStatus tracks the
 * action, and a separate handler records its success.
 */
import { FETCH_ALL_PRIVATE_LESSONS } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialLoadingStatus } from '@meridane/core/state/slices/loadingStatus';
import { followStatus } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const loadingStatus = sliceReducer(initialLoadingStatus, (on) => {
  followStatus(on, FETCH_ALL_PRIVATE_LESSONS, 'lessons');
  on(resolve(FETCH_ALL_PRIVATE_LESSONS), (state) => ({ ...state, lessons: 'loading-success' }));
});
