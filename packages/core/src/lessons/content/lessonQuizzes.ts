/*
 * Reads the quizzes of a whole lesson by going through its chapters in order and leaving the work
 * on each one to the functions for single chapters. Questions are found by id across chapters, or
 * by chapter index and position within a quiz. Answers come from a run, which keeps those to entry
 * quizzes apart from those to end quizzes. Stepping from question to question works on a list that
 * the caller supplies, and each step is looked up again in the lesson to find its chapter.
 */
import { memo } from '../../common/memo';
import { sumOf } from '../../common/sum';
import { findAnswer, type Run } from '../../quizzes/answers';
import { anyChoiceHaveDiagnosticInfos, validChoices } from '../../quizzes/question';
import { askableQuestions, getFirstUnansweredQuizzQuestion } from '../../quizzes/quiz';
import type {
  ChoiceRecord,
  DiagnosticAxis,
  DiagnosticTheme,
  QuestionRecord,
  QuizAnswer,
  QuizName,
  QuizRecord,
} from '../../quizzes/records';
import { isAnswerValid as isQuestionAnswerValid } from '../../quizzes/validation';
import type { ChapterRecord, LessonRecord } from '../records';
import * as chapterQuizzes from './chapterQuizzes';
import { chaptersOf } from './pages';

type MaybeLesson = Pick<LessonRecord, 'chapters'> | null | undefined;
type MaybeRun = Run | null | undefined;

/**
 * One shared array, so that lessons without chapters give the same empty result.
 */
const NO_QUIZZES: readonly QuizRecord[] = [];

/**
 * An index outside the chapters gives undefined, which the functions below pass on.
 */
export const getChapter = (lesson: MaybeLesson, chapterIndex: number): ChapterRecord | undefined =>
  chaptersOf(lesson)[chapterIndex];

/** Null when the lesson has no chapters, nothing when none has the id. */
export const getChapterById = (
  lesson: MaybeLesson,
  chapterId: string | null | undefined,
): ChapterRecord | null | undefined =>
  lesson?.chapters?.length ? lesson.chapters.find(({ _id }) => _id === chapterId) : null;

export const getEntryQuizz = (lesson: MaybeLesson, chapterIndex: number): QuizRecord | undefined =>
  getChapter(lesson, chapterIndex)?.entryQuizz;

export const getEndQuizz = (lesson: MaybeLesson, chapterIndex: number): QuizRecord | undefined =>
  getChapter(lesson, chapterIndex)?.quizz;

export function getQuestionById(
  lesson: MaybeLesson,
  questionId: string | null | undefined,
): QuestionRecord | undefined {
  // Stops at the first chapter that knows the id, so an earlier chapter wins if two hold the same
  // one.
  for (const chapter of chaptersOf(lesson)) {
    const question = chapterQuizzes.getQuestionById(chapter, questionId);
    if (question) return question;
  }
  return undefined;
}

/**
 * Chapter by chapter, each with its entry questions before its end questions. flatMap also hands
 * over the index as a second argument, so a second parameter added to the chapter's function would
 * receive it.
 */
export const getQuestions = (lesson: MaybeLesson): readonly QuestionRecord[] =>
  chaptersOf(lesson).flatMap(chapterQuizzes.getQuestions);

export const getEntryQuizzQuestions = (lesson: MaybeLesson): readonly QuestionRecord[] =>
  chaptersOf(lesson).flatMap(chapterQuizzes.getEntryQuizzQuestions);

export const getEndQuizzQuestions = (lesson: MaybeLesson): readonly QuestionRecord[] =>
  chaptersOf(lesson).flatMap(chapterQuizzes.getEndQuizzQuestions);

/** A question with the chapter that asks it. */
export interface QuestionPlace {
  readonly question: QuestionRecord;
  readonly chapter: ChapterRecord;
}

/**
 * Turns a position in the list into a question and its chapter. The record returned is the one
 * found in the lesson, which need not be the object in the list.
 */
function placeAt(
  lesson: MaybeLesson,
  questions: readonly QuestionRecord[],
  position: number,
): QuestionPlace | null {
  // A position before the start or past the end gives an undefined id. No chapter finds a question
  // for that, so the result is null.
  const id = questions[position]?._id;
  for (const chapter of chaptersOf(lesson)) {
    const question = chapterQuizzes.getQuestionById(chapter, id);
    if (question) return { question, chapter };
  }
  return null;
}

/**
 * Compares ids, not objects, so a copy of the question is found too. A current question that is
 * not in the list gives -1 like a missing one, and the next question is then the first.
 */
const positionOf = (
  questions: readonly QuestionRecord[],
  current: QuestionRecord | null | undefined,
): number => (current ? questions.findIndex(({ _id }) => _id === current._id) : -1);

/** The question after the current one; the first when there is no current one. */
export const getNextQuestion = (
  lesson: MaybeLesson,
  questions: readonly QuestionRecord[],
  current?: QuestionRecord | null,
): QuestionPlace | null => placeAt(lesson, questions, positionOf(questions, current) + 1);

/**
 * From the first question the position is 0 - 1 = -1, and without a current one -1 - 1 = -2. Both
 * lie outside the list and give null, so stepping back does not wrap round.
 */
export const getPrevQuestion = (
  lesson: MaybeLesson,
  questions: readonly QuestionRecord[],
  current?: QuestionRecord | null,
): QuestionPlace | null => placeAt(lesson, questions, positionOf(questions, current) - 1);

export const getValidChoicesForQuestion = (
  lesson: MaybeLesson,
  questionId: string | null | undefined,
): readonly ChoiceRecord[] => validChoices(getQuestionById(lesson, questionId));

/**
 * Without an answer the result is false before any question is looked up.
 */
export const isAnswerValid = (lesson: MaybeLesson, answer: QuizAnswer | null | undefined): boolean =>
  !!answer && isQuestionAnswerValid(getQuestionById(lesson, answer._questionId), answer);

/**
 * Joins a quiz and a list of answers: the index picks the question, and its id picks the answer.
 */
function answerAt(
  quiz: QuizRecord | undefined,
  questionIndex: number,
  answers: readonly QuizAnswer[] | undefined,
): QuizAnswer | undefined {
  // The index counts askable questions only. Counting all stored ones would shift it as soon as
  // one of them cannot be asked.
  const question = askableQuestions(quiz)[questionIndex];
  return question && findAnswer(answers, question._id);
}

/**
 * Entry answers are read from entryQuizzAnswers, end answers from answers. Mixing up the two lists
 * would make given answers look missing.
 */
export const getEntryQuizAnswer = (
  lesson: MaybeLesson,
  run: MaybeRun,
  chapterIndex: number,
  questionIndex = 0,
): QuizAnswer | undefined =>
  answerAt(getEntryQuizz(lesson, chapterIndex), questionIndex, run?.entryQuizzAnswers);

export const getEndQuizAnswer = (
  lesson: MaybeLesson,
  run: MaybeRun,
  chapterIndex: number,
  questionIndex = 0,
): QuizAnswer | undefined => answerAt(getEndQuizz(lesson, chapterIndex), questionIndex, run?.answers);

/**
 * False both for a wrong answer and for a question not yet answered; getEntryQuizAnswer tells
 * these apart.
 */
export const isEntryQuizzAnswerValid = (
  lesson: MaybeLesson,
  run: MaybeRun,
  chapterIndex: number,
  questionIndex = 0,
): boolean => isAnswerValid(lesson, getEntryQuizAnswer(lesson, run, chapterIndex, questionIndex));

export const isEndQuizzAnswerValid = (
  lesson: MaybeLesson,
  run: MaybeRun,
  chapterIndex: number,
  questionIndex = 0,
): boolean => isAnswerValid(lesson, getEndQuizAnswer(lesson, run, chapterIndex, questionIndex));

export function getFirstUnansweredEntryQuizzQuestion(
  lesson: MaybeLesson,
  run: MaybeRun,
  chapterIndex: number,
): number {
  const chapter = getChapter(lesson, chapterIndex);
  // A chapter without a quiz to answer gives -1 here, before the run is looked at.
  if (!chapterQuizzes.chapterHasEntryQuizz(chapter)) return -1;
  return getFirstUnansweredQuizzQuestion(chapter?.entryQuizz, run);
}

export function getFirstUnansweredEndQuizzQuestion(
  lesson: MaybeLesson,
  run: MaybeRun,
  chapterIndex: number,
): number {
  const chapter = getChapter(lesson, chapterIndex);
  // The same rule as for entry quizzes: an end quiz without askable questions counts as absent and
  // gives -1.
  if (!chapterQuizzes.chapterHasEndQuizz(chapter)) return -1;
  return getFirstUnansweredQuizzQuestion(chapter?.quizz, run);
}

/** All questions of the entry quizzes, drawn or not. */
export const nbEntryQuizzQuestions = (lesson: MaybeLesson): number =>
  sumOf(chaptersOf(lesson), ({ entryQuizz }) => askableQuestions(entryQuizz).length);

/** All questions of the end quizzes, drawn or not. */
export const nbEndQuizzQuestions = (lesson: MaybeLesson): number =>
  sumOf(chaptersOf(lesson), ({ quizz }) => askableQuestions(quizz).length);

/**
 * Takes no run, so a quiz that draws 4 of 10 askable questions adds 10 here.
 */
export const nbQuestions = (lesson: MaybeLesson): number =>
  nbEntryQuizzQuestions(lesson) + nbEndQuizzQuestions(lesson);

/**
 * A chapter with both quizzes counts once.
 */
export const getNbChapterWithQuizz = (lesson: MaybeLesson): number =>
  chaptersOf(lesson).filter(
    (chapter) => chapterQuizzes.chapterHasEntryQuizz(chapter) || chapterQuizzes.chapterHasEndQuizz(chapter),
  ).length;

/** The quizzes that draw their questions for each attempt, in the order in which they draw. */
export const randomQuizzes = (lesson: MaybeLesson): readonly QuizRecord[] =>
  chaptersOf(lesson)
    .flatMap(({ entryQuizz, quizz }) => [entryQuizz, quizz])
    .filter((quiz): quiz is QuizRecord => !!quiz?.random && !!quiz.questionNumber);

/**
 * Undefined if the chapter, the quiz or its diagnostic part is missing.
 */
export const selectQuizzThemes = (
  lesson: MaybeLesson,
  chapterIndex: number,
  quizName: QuizName,
): readonly DiagnosticTheme[] | undefined => getChapter(lesson, chapterIndex)?.[quizName]?.diagnostic?.themes;

export const selectAxes = (
  lesson: MaybeLesson,
  chapterIndex: number,
  quizName: QuizName,
): readonly DiagnosticAxis[] | undefined => getChapter(lesson, chapterIndex)?.[quizName]?.diagnostic?.axes;

/**
 * An empty list of themes counts as no configuration.
 */
export const hasAnyDiagnosticConfig = (
  lesson: MaybeLesson,
  chapterIndex: number,
  quizName: QuizName,
): boolean => !!selectQuizzThemes(lesson, chapterIndex, quizName)?.length;

export const isDiagnosticInfosDefined = anyChoiceHaveDiagnosticInfos;

/**
 * Remembered, as the search goes through each choice of the diagnostic quizzes until one matches.
 * Within a chapter the end quiz comes first, unlike in getQuestions.
 */
export const getLessonDiagnosticsQuizz = memo(
  (lesson: MaybeLesson): readonly QuizRecord[] =>
    lesson?.chapters?.flatMap(chapterQuizzes.getChapterDiagnosticQuizz) ?? NO_QUIZZES,
);

export const hasAnyDiagnosticQuizz = (lesson: MaybeLesson): boolean =>
  getLessonDiagnosticsQuizz(lesson).length > 0;
