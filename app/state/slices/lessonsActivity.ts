import { keyBy } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import { FETCH_LESSONS_ACTIVITY } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialLessonsActivity } from '@meridane/core/state/slices/lessonsActivity';
import { resetWithOrganisation, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const lessonsActivity = sliceReducer(initialLessonsActivity, (on) => {
  on(FETCH_LESSONS_ACTIVITY, (state) => ({ ...state, status: 'loading' }));
  on(resolve(FETCH_LESSONS_ACTIVITY), (state, { payload }) =>
    payload
      ? {
          lessonsActivity: replaceWith(state.lessonsActivity, keyBy(payload, '_id')),
          status: null,
          hasFetchLessonsActivity: true,
        }
      : state,
  );
  on(reject(FETCH_LESSONS_ACTIVITY), (state) => ({
    ...state,
    status: 'loading-error',
    hasFetchLessonsActivity: true,
  }));
  restoreSlice(on, 'lessonsActivity', initialLessonsActivity, {
    status: null,
    hasFetchLessonsActivity: false,
  });
  resetWithOrganisation(on, initialLessonsActivity);
});
