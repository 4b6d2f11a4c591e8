/*
 * Holds the question being written and the suggestions that are still to be sent. Creating a
 * suggestion stores it under its clientId and clears the question in one step; the resolved send
 * takes it out again.
 */
import { without } from '@meridane/core/common/collection';
import {
  CREATE_LESSON_SUGGESTION,
  SEND_CREATE_LESSON_SUGGESTION,
  WRITE_SUGGESTION,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialLessonsSuggestion } from '@meridane/core/state/slices/lessonsSuggestion';
import { change, resetWithUser, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const lessonsSuggestion = sliceReducer(initialLessonsSuggestion, (on) => {
  on(WRITE_SUGGESTION, (state, { question }) => change(state, { begunQuestion: question }));
  on(CREATE_LESSON_SUGGESTION, (state, { lessonSuggestion }) => ({
    lessonsSuggestionTemp: { ...state.lessonsSuggestionTemp, [lessonSuggestion.clientId]: lessonSuggestion },
    begunQuestion: initialLessonsSuggestion.begunQuestion,
  }));
  // The answer has to carry the clientId under which the suggestion was stored, or the entry would
  // stay.
  on(resolve(SEND_CREATE_LESSON_SUGGESTION), (state, { payload }) =>
    change(state, { lessonsSuggestionTemp: without(state.lessonsSuggestionTemp, [payload.clientId]) }),
  );
  restoreSlice(on, 'lessonsSuggestion', initialLessonsSuggestion);
  resetWithUser(on, initialLessonsSuggestion);
});
