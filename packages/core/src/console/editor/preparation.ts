/*
 * Turns a lesson as edited into the lesson as stored. prepareLesson hands its chapters to
 * preparePage, which calls itself for nested pages and prepareQuiz for both quizzes. New objects
 * are returned throughout, so the edited lesson is left as it was.
 */
import { createDefaultAxis } from '../../authoring/factories';
import type { ChapterRecord, LessonRecord } from '../../lessons/records';
import { rulesOf } from '../../quizzes/questionTypes';
import type { QuestionRecord, QuizRecord } from '../../quizzes/records';
import type { Draft } from '../ids';
import { withFields } from './changes';

/**
 * A title, one labelled choice or the rule of the question's own type is enough. { choices: [{
 * value: 0 }] } has no label and does not count as filled by its choices.
 */
const isFilled = (question: QuestionRecord): boolean =>
  !!question.title || !!question.choices?.some(({ label }) => label) || rulesOf(question).isFilled(question);

/**
 * Assigns the axis only where an info names none, so choices already tied to an axis keep it.
 */
const onAxis = (question: QuestionRecord, axisId: string | undefined) =>
  withFields(question, {
    choices: question.choices?.map((choice) =>
      withFields(choice, {
        diagnosticInfos: choice.diagnosticInfos?.map((info) => ({
          ...info,
          _axisId: info._axisId || axisId,
        })),
      }),
    ),
  });

function prepareQuiz(quiz: QuizRecord | undefined, isOnline: boolean): QuizRecord | undefined {
  // A quiz without questions comes back untouched, so a diagnostic gets no default axis until it
  // has a question.
  if (!quiz?.questions?.length) return quiz;
  const questions = quiz.questions
    .filter((question) => !isOnline || isFilled(question))
    .map((question) => rulesOf(question).tidy(question));
  if (quiz.type !== 'diagnostic') return { ...quiz, questions };
  // Existing axes are kept as they are. The first one is also the fallback for infos without an
  // axis.
  const axes = quiz.diagnostic?.axes?.length ? quiz.diagnostic.axes : [createDefaultAxis('Axe1')];
  return {
    ...quiz,
    diagnostic: { ...quiz.diagnostic, axes },
    questions: questions.map((question) => onAxis(question, axes[0]?._id)),
  };
}

const preparePage = (page: ChapterRecord, isOnline: boolean): ChapterRecord =>
  withFields(page, {
    name: page.name?.trim() ?? '',
    contentPages: page.contentPages?.map((each) => preparePage(each, isOnline)),
    entryQuizz: prepareQuiz(page.entryQuizz, isOnline),
    quizz: prepareQuiz(page.quizz, isOnline),
  });

/**
 * An empty or missing text becomes an empty list, which flatMap drops: ['a', null, 'a'] gives
 * ['a'].
 */
const distinct = (texts: readonly (string | null | undefined)[]): readonly string[] => [
  ...new Set(texts.flatMap((text) => text || [])),
];

/** The lesson as it is to be stored. Learners get no question that its author has left empty. */
export function prepareLesson<T extends Draft<LessonRecord>>(lesson: T): T {
  const { chapters, status } = lesson;
  if (!chapters) return lesson;
  return {
    ...lesson,
    chapters: chapters.map((chapter) => preparePage(chapter, status === 'online')),
    mediaTags: distinct(chapters.map(({ type }) => type)),
    source: distinct(chapters.map(({ source }) => source)),
  };
}
