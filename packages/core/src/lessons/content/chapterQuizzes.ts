/*
 * Answers questions about the two quizzes that a chapter can carry, one at its entry and one at
 * its end. Lookups by id go through quizQuestions, while presence checks and question lists go
 * through askableQuestions, so the two need not cover the same questions. Points and lists first
 * check that a quiz is present, and count an absent one as nothing. A missing chapter is accepted
 * throughout and gives an empty, zero, false, null or undefined result.
 */
import type { Run } from '../../quizzes/answers';
import {
  askableQuestions,
  getPoints as getQuizPoints,
  nbQuestions as nbQuizQuestions,
  quizQuestions,
} from '../../quizzes/quiz';
import {
  QUIZZ_NAMES,
  QUIZZ_TYPES,
  type QuestionRecord,
  type QuizAnswer,
  type QuizName,
  type QuizRecord,
} from '../../quizzes/records';
import { isAnswerValid as isQuestionAnswerValid } from '../../quizzes/validation';
import type { MaybeChapter } from '../records';

type MaybeRun = Run | null | undefined;

/**
 * Shared, so that each chapter without questions to ask gives the same array and not a new one per
 * call.
 */
const NO_QUESTIONS: readonly QuestionRecord[] = [];

/** A quiz without a question that can be answered counts as absent. */
export const chapterHasQuizzName =
  (quizName: QuizName) =>
  (chapter: MaybeChapter): boolean =>
    askableQuestions(chapter?.[quizName]).length > 0;

export const chapterHasEntryQuizz = chapterHasQuizzName(QUIZZ_NAMES.BEFORE);
export const chapterHasEndQuizz = chapterHasQuizzName(QUIZZ_NAMES.AFTER);

/** Not cached: the lookup costs less than a cache would. */
export const memoChapterHasEntryQuizz = chapterHasEntryQuizz;
export const memoChapterHasEndQuizz = chapterHasEndQuizz;

/**
 * Gives the record as stored, even when chapterHasEntryQuizz counts the quiz as absent.
 */
export const getEntryQuizz = (chapter: MaybeChapter): QuizRecord | undefined => chapter?.entryQuizz;
export const getEndQuizz = (chapter: MaybeChapter): QuizRecord | undefined => chapter?.quizz;

/**
 * A missing or empty id ends here. Without this check an undefined id would equal the _id of a
 * question that has none.
 */
const findQuestion = (quiz: QuizRecord | undefined, questionId: string | null | undefined) =>
  questionId ? quizQuestions(quiz).find(({ _id }) => _id === questionId) : undefined;

/**
 * The end quiz is searched first, so its question wins if both quizzes hold the id.
 */
export const getQuestionById = (
  chapter: MaybeChapter,
  questionId: string | null | undefined,
): QuestionRecord | undefined =>
  findQuestion(getEndQuizz(chapter), questionId) ?? findQuestion(getEntryQuizz(chapter), questionId);

/** The field that holds the question. */
export function getQuizzName(chapter: MaybeChapter, questionId: string | null | undefined): QuizName | null {
  // The order matters if both quizzes hold the id: the end quiz is named, in agreement with
  // getQuestionById.
  const names = [QUIZZ_NAMES.AFTER, QUIZZ_NAMES.BEFORE];
  return names.find((name) => findQuestion(chapter?.[name], questionId)) ?? null;
}

export function getQuizzForQuestionId(
  chapter: MaybeChapter,
  questionId: string | null | undefined,
): QuizRecord | null {
  const name = getQuizzName(chapter, questionId);
  // An unknown id gives a null name, which the && passes on without reading the chapter.
  return (name && chapter?.[name]) ?? null;
}

export const getEntryQuizzQuestions = (chapter: MaybeChapter): readonly QuestionRecord[] =>
  chapterHasEntryQuizz(chapter) ? askableQuestions(getEntryQuizz(chapter)) : NO_QUESTIONS;

export const getEndQuizzQuestions = (chapter: MaybeChapter): readonly QuestionRecord[] =>
  chapterHasEndQuizz(chapter) ? askableQuestions(getEndQuizz(chapter)) : NO_QUESTIONS;

/**
 * Entry questions come before end questions, the reverse of the order in which ids are looked up.
 */
export const getQuestions = (chapter: MaybeChapter): readonly QuestionRecord[] => [
  ...getEntryQuizzQuestions(chapter),
  ...getEndQuizzQuestions(chapter),
];

export const getFirstQuizzQuestion = (chapter: MaybeChapter): QuestionRecord | undefined =>
  getEntryQuizzQuestions(chapter)[0] ?? getEndQuizzQuestions(chapter)[0];

/**
 * An answer that is missing or names no question belongs to no chapter.
 */
export const inChapter = (chapter: MaybeChapter, answer: QuizAnswer | null | undefined): boolean =>
  getQuestionById(chapter, answer?._questionId) !== undefined;

/**
 * The count depends on the run, unlike the function of the same name for whole lessons, which
 * takes none.
 */
export const nbEntryQuizzQuestions = (chapter: MaybeChapter, run: MaybeRun): number =>
  nbQuizQuestions(getEntryQuizz(chapter), run);

export const nbEndQuizzQuestions = (chapter: MaybeChapter, run: MaybeRun): number =>
  nbQuizQuestions(getEndQuizz(chapter), run);

/** The questions in play in both quizzes. */
export const nbQuestions = (chapter: MaybeChapter, run: MaybeRun): number =>
  nbEntryQuizzQuestions(chapter, run) + nbEndQuizzQuestions(chapter, run);

export const isAnswerValid = (chapter: MaybeChapter, answer: QuizAnswer | null | undefined): boolean =>
  isQuestionAnswerValid(getQuestionById(chapter, answer?._questionId), answer);

export const chapterSuccessPoints = (chapter: MaybeChapter): number => chapter?.points ?? 0;

/** The most that the chapter can give, or its questions alone. */
export function getPoints(chapter: MaybeChapter, questionsOnly = false): number {
  // With 5 points for the chapter, 2 from the entry quiz and 3 from the end quiz this gives 10, or
  // 5 for the questions alone. The two quizzes are not measured alike: the entry quiz passes true
  // as a second argument, the end quiz leaves it out.
  return (
    (questionsOnly ? 0 : chapterSuccessPoints(chapter)) +
    (chapterHasEntryQuizz(chapter) ? getQuizPoints(getEntryQuizz(chapter), true) : 0) +
    (chapterHasEndQuizz(chapter) ? getQuizPoints(getEndQuizz(chapter)) : 0)
  );
}

/** The quizzes of the chapter in which a choice counts for one of the quiz's themes, the end quiz first. */
export const getChapterDiagnosticQuizz = (chapter: MaybeChapter): readonly QuizRecord[] =>
  [getEndQuizz(chapter), getEntryQuizz(chapter)].filter((quiz): quiz is QuizRecord => {
    // Drops an absent quiz as well, so the lines below can rely on a record.
    if (quiz?.type !== QUIZZ_TYPES.DIAGNOSTIC) return false;
    // Without themes the set is empty, and no choice can then qualify the quiz.
    const themes = new Set(quiz.diagnostic?.themes?.map(({ _id }) => _id));
    // One matching choice is enough. The check for an empty _themeId keeps an info without a theme
    // from matching a theme without an id.
    return quizQuestions(quiz).some(({ choices }) =>
      choices?.some(({ diagnosticInfos }) =>
        diagnosticInfos?.some(({ _themeId }) => _themeId && themes.has(_themeId)),
      ),
    );
  });
