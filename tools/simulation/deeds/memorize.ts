/*
 * Moves a revision session on by one step per call: it starts one if none is open, answers at most
 * one question, and finishes the session unless a further question follows.
 */
import { availableQuizzes, currentRevisionQuizzes } from '@meridane/core/revisions/pool';
import {
  answerRevisionQuizz,
  finishRevisionSession,
  getCurrentRevisionQuestion,
  nextRevisionQuestion,
  startRevisionSession,
} from '@meridane/core/revisions/session';
import { nameOfRevision } from '../holdings';
import type { Deed } from '../learner';
import { completeLesson } from './runs';

export const memorize: Deed = async (learner) => {
  const { store, chance, screens, note } = learner;
  if (!screens.memorized) {
    if (Object.keys(availableQuizzes(store.getState()).questions).length === 0)
      return completeLesson(learner);
    store.dispatch(startRevisionSession());
    screens.memorized = [];
  }
  const question = getCurrentRevisionQuestion(store.getState());
  if (question && !store.getState().revision.answers[question._id ?? ''] && chance.happens(0.7)) {
    const values = [1 + chance.below(3)];
    store.dispatch(answerRevisionQuizz(question, values, question.lesson, question.chapter));
    screens.memorized.push(values);
    const { questions } = currentRevisionQuizzes(store.getState());
    // A session with a next question stays open in `screens.memorized` for a later call.
    if (store.dispatch(nextRevisionQuestion(questions.length))) return;
  }
  store.dispatch(finishRevisionSession());
  // Needs the collected answers, so it comes before they are cleared.
  note(nameOfRevision(store.getState().revision.startTime, screens.memorized), 'made');
  screens.memorized = undefined;
};
