import { memo } from '../common/memo';
import { randomInteger, shuffle } from '../common/random';
import { sumOf } from '../common/sum';
import { findAnswer, hasQuestionBeenAnswered, isQuestionAnswerValid, type Run } from './answers';
import { canBeAnswered } from './questionTypes';
import type { QuestionRecord, QuizAnswer, QuizRecord } from './records';
import { getPoints as getQuestionPoints } from './validation';

type MaybeQuiz = QuizRecord | null | undefined;
type MaybeRun = Run | null | undefined;

const NO_QUESTIONS: readonly QuestionRecord[] = [];

/** As its author has written them. */
export const quizQuestions = (quiz: MaybeQuiz): readonly QuestionRecord[] => quiz?.questions ?? NO_QUESTIONS;

const answerable = memo((questions: readonly QuestionRecord[]): readonly QuestionRecord[] =>
  questions.every(canBeAnswered) ? questions : questions.filter(canBeAnswered),
);

/** What the quiz can ask. A question that cannot be answered counts as not asked: nobody would get past it. */
export const askableQuestions = (quiz: MaybeQuiz): readonly QuestionRecord[] =>
  answerable(quizQuestions(quiz));

const drawnQuestions = memo((quiz: QuizRecord, drawn: readonly string[]): readonly QuestionRecord[] => {
  const ids = new Set<string | undefined>(drawn);
  return askableQuestions(quiz).filter(({ _id }) => ids.has(_id));
});

/** The questions in play: those drawn for this attempt, or all when the quiz does not draw. */
export function selectedQuestions(quiz: MaybeQuiz, run: MaybeRun): readonly QuestionRecord[] {
  const drawn = run?.drawQuestions;
  return quiz?.random && quiz.questionNumber && drawn?.length
    ? drawnQuestions(quiz, drawn)
    : askableQuestions(quiz);
}

export const nbQuestions = (quiz: MaybeQuiz, run: MaybeRun): number => selectedQuestions(quiz, run).length;

/** A random draw; of one question when no count is given. */
export function getRandomQuestions(quiz: MaybeQuiz, count?: number): readonly QuestionRecord[] {
  const questions = askableQuestions(quiz);
  if (count === undefined) {
    return questions.length ? [questions[randomInteger(0, questions.length - 1)]] : NO_QUESTIONS;
  }
  return shuffle(questions).slice(0, Math.max(0, count));
}

export const nbLife = (quiz: MaybeQuiz): number => quiz?.lifeNumber || 1;

export const hasManyLife = (quiz: MaybeQuiz): boolean => nbLife(quiz) > 1;

/** Its position among the questions in play, -1 when all are answered. */
export const getFirstUnansweredQuizzQuestion = (quiz: MaybeQuiz, run: MaybeRun): number =>
  selectedQuestions(quiz, run).findIndex(({ _id }) => !hasQuestionBeenAnswered(run, _id));

export const isQuizzCompleted = (quiz: MaybeQuiz, run: MaybeRun): boolean =>
  !!run && getFirstUnansweredQuizzQuestion(quiz, run) === -1;

/** Not cached: the lookup costs less than a cache would. */
export const memoIsQuizzCompleted = isQuizzCompleted;

export const isQuizzValid = (quiz: MaybeQuiz, run: MaybeRun): boolean =>
  selectedQuestions(quiz, run).every((question) => isQuestionAnswerValid(question, run));

export const getQuestionAnswer = (
  question: QuestionRecord | null | undefined,
  run: MaybeRun,
): QuizAnswer | undefined =>
  question
    ? (findAnswer(run?.entryQuizzAnswers, question._id) ?? findAnswer(run?.answers, question._id))
    : undefined;

export const baseQuizzPoints = (quiz: MaybeQuiz): number => quiz?.points ?? 0;

/** The most that the quiz can give: a quiz that draws counts as many questions as it draws. */
export function getPoints(quiz: MaybeQuiz, isEntryQuiz = false): number {
  const questions = askableQuestions(quiz);
  const limit = quiz?.questionNumber && quiz.questionNumber > 0 ? quiz.questionNumber : questions.length;
  return (
    baseQuizzPoints(quiz) +
    sumOf(questions.slice(0, limit), (question) => getQuestionPoints(question, isEntryQuiz))
  );
}

export const quizzHasADiagnosticTheme = (quiz: MaybeQuiz): boolean =>
  !!quiz?.diagnostic?.themes?.some(({ name }) => name);

export const getFirstQuizzQuestion = (quiz: MaybeQuiz): QuestionRecord | undefined =>
  askableQuestions(quiz)[0];
