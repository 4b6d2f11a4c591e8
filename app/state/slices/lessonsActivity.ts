import { FETCH_LESSONS_ACTIVITY } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialLessonsActivity } from '@meridane/core/state/slices/lessonsActivity';
import { keyBy, replaceWith, resetWithOrganisation } from '../conventions';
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
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.lessonsActivity
      ? {
          ...initialLessonsActivity,
          ...payload.lessonsActivity,
          status: null,
          hasFetchLessonsActivity: false,
        }
      : state,
  );
  resetWithOrganisation(on, initialLessonsActivity);
});
