/*
 * Edits a quiz as a whole: its type, its settings and the list of its questions. Changing the type
 * also brings the diagnostic, the lives and the questions into line with it. List edits return
 * undefined for a missing position, which leaves the lesson as it is, while adding still creates a
 * quiz that the chapter lacks.
 */
import { createDefaultQuestion } from '../../authoring/factories';
import type { LessonRecord } from '../../lessons/records';
import { rulesOf } from '../../quizzes/questionTypes';
import {
  LIFE_QUIZZ_DEFAULT_LIFE,
  type QuestionRecord,
  type QuizName,
  type QuizRecord,
  type QuizType,
} from '../../quizzes/records';
import { ifMade, moveAt, removeAt, replaceAt, withFields } from '../editor/changes';
import { quizEdit } from './addresses';

/**
 * Clears the choices' entries, which point to themes and axes of a diagnostic that the quiz no
 * longer has.
 */
const withoutDiagnostic = (question: QuestionRecord) =>
  withFields(question, {
    choices: question.choices?.map((choice) => withFields(choice, { diagnosticInfos: undefined })),
  });

export const updateQuizzType = quizEdit((type: QuizType) => ({ questions, diagnostic }) => {
  const isDiagnostic = type === 'diagnostic';
  // A diagnostic marks its questions as survey questions too, but only a real survey drops those
  // whose type does not suit it.
  const survey = isDiagnostic || type === 'survey';
  // Themes are kept when a diagnostic stays one and start as an empty list otherwise.
  // `isPositioningQuiz` is switched off for both kinds of survey and left alone for other types.
  return {
    type,
    lifeNumber: type === 'life' ? LIFE_QUIZZ_DEFAULT_LIFE : 1,
    diagnostic: isDiagnostic ? { ...diagnostic, themes: diagnostic?.themes ?? [] } : undefined,
    questions: (questions ?? [])
      .filter((question) => type !== 'survey' || rulesOf(question).suitsSurveys)
      .map((question) => ({ ...(isDiagnostic ? question : withoutDiagnostic(question)), survey })),
    ...(survey && { isPositioningQuiz: false }),
  };
});

export const updateQuizzRandom = quizEdit((random: boolean) => () => ({ random }));
export const updateQuizzQuestionNumber = quizEdit((questionNumber: number) => () => ({ questionNumber }));
export const updateQuizzLifeNumber = quizEdit((lifeNumber: number) => () => ({ lifeNumber }));

/** On a chapter without that quiz, adding only creates the empty quiz. */
const adding =
  <Values extends readonly unknown[]>(
    fieldsOf: (
      quiz: QuizRecord,
      questions: readonly QuestionRecord[] | undefined,
      ...values: Values
    ) => QuizRecord,
  ) =>
  (lesson: LessonRecord, chapter: number, name: QuizName, ...values: Values) => {
    // Read from the lesson and not from `quiz`, which may be the empty default with a list of its
    // own. Undefined here is how the edits tell that the chapter had no questions list.
    const questions = lesson.chapters?.[chapter]?.[name]?.questions;
    return quizEdit(() => (quiz) => fieldsOf(quiz, questions, ...values))(lesson, chapter, name);
  };

export const addQuestionToQuizz = adding((quiz, questions, hasLives?: boolean) => ({
  ...(questions && { questions: [...questions, createDefaultQuestion(quiz)] }),
  ...(hasLives && { lifeNumber: 2 }),
}));

/** They take the place of a last question that nobody has touched. */
export const addQuestionsToQuizz = adding((_quiz, questions, added: readonly QuestionRecord[]) => {
  // An empty change, unlike undefined, still lets the new quiz be stored.
  if (!questions) return {};
  const last = questions.at(-1);
  // Just type and title are looked at: a simple question with edited choices but no title is
  // replaced as well.
  const isUntouched = last?.type === 'simple' && !last.title;
  return { questions: [...(isUntouched ? questions.slice(0, -1) : questions), ...added] };
});

export const removeQuizzQuestion = quizEdit((index: number) => (quiz) => {
  const questions = removeAt(quiz.questions, index);
  // Removing the last remaining question also clears the quiz's type.
  return questions && (questions.length > 0 ? { questions } : { questions, type: undefined });
});

export const swapQuestion = quizEdit((first: number, second: number) => ({ questions }) => {
  const [one, other] = [questions?.[first], questions?.[second]];
  // Both questions were read before the first replacement, so neither is lost. If either position
  // is empty, nothing changes.
  return one && other && ifMade('questions', replaceAt(replaceAt(questions, first, other), second, one));
});

/**
 * `to` is the position in the finished list: moving 0 to 2 in a, b, c, d gives b, c, a, d.
 */
export const moveQuestion = quizEdit(
  (from: number, to: number) =>
    ({ questions }) =>
      ifMade('questions', moveAt(questions, from, to)),
);
