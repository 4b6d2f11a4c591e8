import { FETCH_LESSON_RECOMMANDATIONS } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialLessonRecommandations } from '@meridane/core/state/slices/lessonRecommandations';
import { putRecords, resetWithUser } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const lessonRecommandations = sliceReducer(initialLessonRecommandations, (on) => {
  on(FETCH_LESSON_RECOMMANDATIONS, (state, { payload: { lessonId } }) => ({
    ...state,
    status: { ...state.status, [lessonId]: 'loading' },
  }));
  on(resolve(FETCH_LESSON_RECOMMANDATIONS), (state, { payload, originalData: { lessonId } }) => ({
    relatedContent: putRecords(state.relatedContent, {
      [lessonId]: { lessons: payload.relatedContent?.lessons ?? [] },
    }),
    status: { ...state.status, [lessonId]: 'loaded' },
  }));
  on(reject(FETCH_LESSON_RECOMMANDATIONS), (state, { originalData: { lessonId } }) => ({
    ...state,
    status: { ...state.status, [lessonId]: 'loading-error' },
  }));
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.lessonRecommandations
      ? { ...initialLessonRecommandations, ...payload.lessonRecommandations }
      : state,
  );
  resetWithUser(on, initialLessonRecommandations);
});
