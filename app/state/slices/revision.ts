/*
 * Holds one consolidation session: its times, its questions, the position among them and the
 * answers given. Answers are filed by question id, independent of the position. No reset on a
 * change of user is registered here.
 */
import {
  ANSWER_CONSOLIDATION_QUIZZ,
  RESET_REVISION_SESSION,
  SET_CONSOLIDATION_QUESTION_INDEX,
  START_CONSOLIDATION_SESSION,
  UPDATE_CONSOLIDATION_SESSION_DURATION,
} from '@meridane/core/state/actionTypes';
import { initialRevision } from '@meridane/core/state/slices/revision';
import { restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const revision = sliceReducer(initialRevision, (on) => {
  on(START_CONSOLIDATION_SESSION, (state, { startTime, endTime, questionIds }) => ({
    ...state,
    startTime,
    endTime,
    questionIds,
    currentQuestionIndex: 0,
  }));
  on(UPDATE_CONSOLIDATION_SESSION_DURATION, (state, { duration }) => ({ ...state, duration }));
  // Answering a question again replaces its earlier answer.
  on(ANSWER_CONSOLIDATION_QUIZZ, (state, { answer }) => ({
    ...state,
    answers: { ...state.answers, [answer._questionId]: answer },
  }));
  on(SET_CONSOLIDATION_QUESTION_INDEX, (state, { index }) => ({ ...state, currentQuestionIndex: index }));
  // Returns the shared initial object, so repeated resets change nothing.
  on(RESET_REVISION_SESSION, () => initialRevision);
  restoreSlice(on, 'revision', initialRevision);
});
