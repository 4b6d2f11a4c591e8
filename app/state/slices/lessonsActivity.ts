/*
 * Keeps the activity of the lessons as last fetched, and the ratings that wait to be sent, one for
 * each lesson. A rating is queued at once and leaves the queue when its send has been settled by
 * success or by a final refusal.
 */
import { keyBy } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import type { LessonRating } from '@meridane/core/lessons/sharing';
import { isDefiniteRefusal } from '@meridane/core/requests/refusals';
import { FETCH_LESSONS_ACTIVITY, QUEUE_LESSON_RATING, RATE_LESSON } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import {
  initialLessonsActivity,
  type LessonsActivityState,
} from '@meridane/core/state/slices/lessonsActivity';
import { change, resetWithOrganisation, restoreSlice } from '../conventions';
import { confirm } from '../queue';
import { sliceReducer } from '../sliceReducer';

/** A choice made during the send waits for its own. */
const settleRating = (state: LessonsActivityState, { _lessonId, score }: LessonRating) =>
  change(state, {
    lessonsRatingTemp: confirm(state.lessonsRatingTemp, _lessonId, (queued) => queued.score !== score),
  });

export const lessonsActivity = sliceReducer(initialLessonsActivity, (on) => {
  on(FETCH_LESSONS_ACTIVITY, (state) => ({ ...state, status: 'loading' }));
  // A received list replaces the former one, so lessons it lacks are dropped.
  on(resolve(FETCH_LESSONS_ACTIVITY), (state, { payload }) =>
    payload
      ? {
          ...state,
          lessonsActivity: replaceWith(state.lessonsActivity, keyBy(payload, '_id')),
          status: null,
          hasFetchLessonsActivity: true,
        }
      : state,
  );
  // The flag tells that a fetch has ended, not that it succeeded.
  on(reject(FETCH_LESSONS_ACTIVITY), (state) => ({
    ...state,
    status: 'loading-error',
    hasFetchLessonsActivity: true,
  }));
  on(QUEUE_LESSON_RATING, (state, { rating }) => ({
    ...state,
    lessonsRatingTemp: { ...state.lessonsRatingTemp, [rating._lessonId]: rating },
  }));
  // If a 3 was sent and the learner chose 5 meanwhile, the scores differ and the 5 stays queued.
  on(resolve(RATE_LESSON), (state, { originalData }) => settleRating(state, originalData));
  // After any other failure the rating stays in the queue.
  on(reject(RATE_LESSON), (state, { payload, originalData }) =>
    isDefiniteRefusal(payload) ? settleRating(state, originalData) : state,
  );
  // Status and flag start afresh after a restore.
  restoreSlice(on, 'lessonsActivity', initialLessonsActivity, {
    status: null,
    hasFetchLessonsActivity: false,
  });
  resetWithOrganisation(on, initialLessonsActivity);
});
