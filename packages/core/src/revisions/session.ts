import { shuffle } from '../common/random';
import type { AnswerValue } from '../quizzes/records';
import {
  ANSWER_CONSOLIDATION_QUIZZ,
  RESET_REVISION_SESSION,
  SET_CONSOLIDATION_QUESTION_INDEX,
  START_CONSOLIDATION_SESSION,
  UPDATE_CONSOLIDATION_SESSION_DURATION,
} from '../state/actionTypes';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import { availableQuizzes, currentRevisionQuizzes, type PoolQuestion } from './pool';
import { activeRevision } from './selectors';
import { addAnswerToRevisionSession, createRevision, finishRevision, type Identified } from './thunks';

/** The state holds a session's seconds as if they were minutes, in milliseconds. */
const STORED_SECOND = 60_000;

export const getRevisionSeconds = ({ revision }: RootState): number => revision.duration / STORED_SECOND;

export function getCurrentRevisionQuestion(state: RootState): PoolQuestion | undefined {
  const { questions } = currentRevisionQuizzes(state);
  return questions.at(state.revision.currentQuestionIndex) ?? questions.at(0);
}

/** Once a finished record has been sent, the last one is that of an older session, which was given up. */
function isRunning(state: RootState): boolean {
  const record = activeRevision(state);
  return !!record && !record.endTimeStamp && record.startTimeStamp === state.revision.startTime;
}

export const updateRevisionSessionDuration =
  (seconds: number): Thunk =>
  (dispatch) => {
    dispatch({ type: UPDATE_CONSOLIDATION_SESSION_DURATION, duration: seconds * STORED_SECOND });
  };

export const resetRevisionSession = () => ({ type: RESET_REVISION_SESSION }) as const;

/** Begins a session of the chosen length, with all questions in an order of chance and none of them answered. */
export const startRevisionSession = (): Thunk => (dispatch, getState) => {
  const seconds = getRevisionSeconds(getState());
  dispatch(resetRevisionSession());
  dispatch(updateRevisionSessionDuration(seconds));
  const questionIds = shuffle(Object.keys(availableQuizzes(getState()).questions));
  const { startTimeStamp } = dispatch(createRevision());
  dispatch({ type: START_CONSOLIDATION_SESSION, startTime: startTimeStamp, questionIds });
};

/** Keeps the first answer to a question. One that comes after the session's end, as some inputs' do, is dropped. */
export const answerRevisionQuizz =
  (question: Identified, values: readonly AnswerValue[], lesson: Identified, chapter: Identified): Thunk =>
  (dispatch, getState) => {
    const questionId = question._id;
    if (!questionId || !isRunning(getState()) || getState().revision.answers[questionId]) return;
    const answer = { _questionId: questionId, values, validated: true };
    dispatch(addAnswerToRevisionSession(lesson, chapter, question, answer));
    dispatch({ type: ANSWER_CONSOLIDATION_QUIZZ, questionId, answer });
  };

/** False, and no move, at the last of so many questions. */
export const nextRevisionQuestion =
  (count: number): Thunk<boolean> =>
  (dispatch, getState) => {
    const index = getState().revision.currentQuestionIndex + 1;
    if (count && index >= count) return false;
    dispatch({ type: SET_CONSOLIDATION_QUESTION_INDEX, index });
    return true;
  };

/** Credits the running session and queues it, once however often it is called. */
export const finishRevisionSession = (): Thunk => (dispatch, getState) => {
  if (isRunning(getState())) dispatch(finishRevision(availableQuizzes(getState()).pointsWon));
};

/** Which message so many percent of right answers get. */
export function successBandOf(successRatio: number) {
  if (successRatio <= 25) return 'minus25';
  if (successRatio <= 50) return 'minus50';
  return successRatio <= 75 ? 'minus75' : 'plus75';
}
