import type { ActiveLesson } from '../progress/records';
import {
  type AnswerValue,
  QUIZZ_NAMES,
  type QuestionRecord,
  type QuizAnswer,
  type QuizName,
} from './records';
import { isAnswerValid } from './validation';

/** What a learner's run says about its quizzes. */
export type Run = Pick<ActiveLesson, 'answers' | 'entryQuizzAnswers' | 'drawQuestions'>;

/** What the learner gives when the time runs out. */
export const NO_REPLY: readonly AnswerValue[] = [-1];

const NO_ANSWERS: readonly QuizAnswer[] = [];

/** The answers to all quizzes of one kind: those before the content, or those after it. */
export const answersTo = (quizName: QuizName, run: Run | null | undefined): readonly QuizAnswer[] =>
  (quizName === QUIZZ_NAMES.BEFORE ? run?.entryQuizzAnswers : run?.answers) ?? NO_ANSWERS;

export const findAnswer = (
  answers: readonly QuizAnswer[] | null | undefined,
  questionId: string | null | undefined,
): QuizAnswer | undefined => answers?.find(({ _questionId }) => _questionId === questionId);

/** The answer to a question, null when the run lacks a list that has to be searched. */
export function getAnswer(
  run: Run | null | undefined,
  questionId: string | null | undefined,
): QuizAnswer | null | undefined {
  if (!run?.answers) return null;
  const answer = findAnswer(run.answers, questionId);
  if (answer) return answer;
  return run.entryQuizzAnswers ? findAnswer(run.entryQuizzAnswers, questionId) : null;
}

/** An answer without values only marks that the question was shown. */
export const isQuestionAnswered = (answer: QuizAnswer | null | undefined): answer is QuizAnswer =>
  !!answer?.values?.length;

export const hasQuestionBeenAnswered = (
  run: Run | null | undefined,
  questionId: string | null | undefined,
): boolean => isQuestionAnswered(getAnswer(run, questionId));

/** Without values no answer is right, not even to a question that asks for an opinion. */
export function isQuestionAnswerValid(
  question: QuestionRecord | null | undefined,
  run: Run | null | undefined,
): boolean {
  const answer = question && getAnswer(run, question._id);
  return isQuestionAnswered(answer) && isAnswerValid(question, answer);
}
