import { without } from '@meridane/core/common/collection';
import { CREATE_LESSON_SUGGESTION, SEND_CREATE_LESSON_SUGGESTION } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialLessonsSuggestion } from '@meridane/core/state/slices/lessonsSuggestion';
import { change, resetWithUser, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const lessonsSuggestion = sliceReducer(initialLessonsSuggestion, (on) => {
  on(CREATE_LESSON_SUGGESTION, (state, { lessonSuggestion }) => ({
    lessonsSuggestionTemp: { ...state.lessonsSuggestionTemp, [lessonSuggestion.clientId]: lessonSuggestion },
  }));
  on(resolve(SEND_CREATE_LESSON_SUGGESTION), (state, { payload }) =>
    change(state, { lessonsSuggestionTemp: without(state.lessonsSuggestionTemp, [payload.clientId]) }),
  );
  restoreSlice(on, 'lessonsSuggestion', initialLessonsSuggestion);
  resetWithUser(on, initialLessonsSuggestion);
});
