/*
 * Keeps the recommended lessons and a loading status for each lesson apart, so that a fetch for
 * one leaves the status of the others alone. The lesson is read from the request, at the start as
 * well as at the end.
 */
import { putRecords } from '@meridane/core/common/merge';
import { FETCH_LESSON_RECOMMANDATIONS } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialLessonRecommandations } from '@meridane/core/state/slices/lessonRecommandations';
import { resetWithUser, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const lessonRecommandations = sliceReducer(initialLessonRecommandations, (on) => {
  on(FETCH_LESSON_RECOMMANDATIONS, (state, { payload: { lessonId } }) => ({
    ...state,
    status: { ...state.status, [lessonId]: 'loading' },
  }));
  // An answer without related content is stored as an empty list, and still counts as loaded.
  on(resolve(FETCH_LESSON_RECOMMANDATIONS), (state, { payload, originalData: { lessonId } }) => ({
    relatedContent: putRecords(state.relatedContent, {
      [lessonId]: { lessons: payload.relatedContent?.lessons ?? [] },
    }),
    status: { ...state.status, [lessonId]: 'loaded' },
  }));
  // Content from an earlier answer stays when a later fetch fails.
  on(reject(FETCH_LESSON_RECOMMANDATIONS), (state, { originalData: { lessonId } }) => ({
    ...state,
    status: { ...state.status, [lessonId]: 'loading-error' },
  }));
  restoreSlice(on, 'lessonRecommandations', initialLessonRecommandations);
  resetWithUser(on, initialLessonRecommandations);
});
