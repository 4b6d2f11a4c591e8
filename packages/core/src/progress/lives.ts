/*
 * Works out how many lives a learner has left in one quiz. No count is stored: the number is
 * derived afresh from the run's archived wrong answers, less those that belong to other quizzes,
 * and taken from what the quiz grants. The quiz name picks both the quiz of the chapter and the
 * list of the run, so the two must go together.
 */
import type { ChapterRecord } from '../lessons/records';
import { nbLife, quizQuestions } from '../quizzes/quiz';
import { QUIZZ_NAMES, type QuizAnswer, type QuizName, type QuizRecord } from '../quizzes/records';
import type { ActiveLesson } from './records';

type MaybeRun = ActiveLesson | null | undefined;

const NO_ANSWERS: readonly QuizAnswer[] = [];

/** The wrong answers of a quiz that each cost a life. */
export const getArchivedAnswers = (run: MaybeRun, quizzName: QuizName): readonly QuizAnswer[] =>
  (quizzName === QUIZZ_NAMES.BEFORE ? run?.archivedEntryQuizzAnswers : run?.archivedAnswers) ?? NO_ANSWERS;

/** How many lives went in this quiz; lesson and chapter make no difference. */
export function nbAttempt(
  _lesson: unknown,
  _chapter: unknown,
  quiz: QuizRecord | null | undefined,
  quizzName: QuizName,
  run: MaybeRun,
): number {
  // The run keeps one list for the quizzes of its chapters, so the question ids tell them apart.
  // With three archived answers, two of them to this quiz, the result is 2; a question lost twice
  // counts twice.
  const ids = new Set<string | undefined>(quizQuestions(quiz).map(({ _id }) => _id));
  return getArchivedAnswers(run, quizzName).filter(({ _questionId }) => ids.has(_questionId)).length;
}

export const nbLifeLeft = (
  lesson: unknown,
  chapter: ChapterRecord | null | undefined,
  quizzName: QuizName,
  run: MaybeRun,
): number => {
  const quiz = chapter?.[quizzName];
  return nbLife(quiz) - nbAttempt(lesson, chapter, quiz, quizzName, run);
};

export const hasLifeLeft = (
  lesson: unknown,
  chapter: ChapterRecord | null | undefined,
  quizzName: QuizName,
  run: MaybeRun,
): boolean => nbLifeLeft(lesson, chapter, quizzName, run) > 0;
