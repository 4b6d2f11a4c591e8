import { createDefaultAxis } from '../../authoring/factories';
import { isLocalId } from '../../common/clientId';
import { entryOf } from '../../common/unknown';
import type { ChapterRecord, LessonRecord } from '../../lessons/records';
import {
  getGapFillText,
  getGapFromTag,
  getGaps,
  getOrderedGapsTag,
  markerOf,
  tagOf,
} from '../../quizzes/gapFill';
import type { QuestionRecord, QuizRecord } from '../../quizzes/records';
import type { Draft } from '../ids';
import { withFields } from './changes';

/** The server gives the real id to whatever comes without one. */
function withoutLocalId<T extends object>(record: T): T {
  if (!isLocalId(entryOf(record, '_id'))) return record;
  const copy = { ...record };
  Reflect.deleteProperty(copy, '_id');
  return copy;
}

function isFilled(question: QuestionRecord): boolean {
  const gaps = getGaps(question);
  if (question.type === 'swipecards' && question.swipeCards?.choices?.some(({ label }) => label)) return true;
  if (question.type === 'gap-fill' && gaps.length > 0 && gaps.every(({ choices }) => choices?.length))
    return true;
  return !!question.title || !!question.choices?.some(({ label }) => label);
}

/** Leaves no gap without its marker, and no marker without its gap, unless the author has made no gap yet. */
function withCleanGaps(question: QuestionRecord): QuestionRecord {
  const text = getOrderedGapsTag(question)
    .filter((tag) => getGaps(question).length > 0 && !getGapFromTag(question, tag))
    .reduce((rest, tag) => rest.replace(markerOf(tag), ''), getGapFillText(question));
  const gaps = getGaps(question)
    .filter((gap) => text.includes(markerOf(tagOf(gap))))
    .map((gap) => withFields(gap, { choices: gap.choices?.map(withoutLocalId) }));
  return { ...question, gapFill: { ...question.gapFill, text, gaps } };
}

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
  if (!quiz?.questions?.length) return quiz;
  const questions = quiz.questions
    .filter((question) => !isOnline || isFilled(question))
    .map((question) => withoutLocalId(question.type === 'gap-fill' ? withCleanGaps(question) : question));
  if (quiz.type !== 'diagnostic') return { ...quiz, questions };
  const axes = quiz.diagnostic?.axes?.length ? quiz.diagnostic.axes : [createDefaultAxis('Axe1')];
  return {
    ...quiz,
    diagnostic: { ...quiz.diagnostic, axes },
    questions: questions.map((question) => onAxis(question, axes[0]?._id)),
  };
}

const preparePage = (page: ChapterRecord, isOnline: boolean): ChapterRecord =>
  withFields(withoutLocalId(page), {
    name: page.name?.trim() ?? '',
    slideshow: page.slideshow?.map(withoutLocalId),
    contentPages: page.contentPages?.map((each) => preparePage(each, isOnline)),
    entryQuizz: prepareQuiz(page.entryQuizz, isOnline),
    quizz: prepareQuiz(page.quizz, isOnline),
  });

const distinct = (texts: readonly (string | null | undefined)[]): readonly string[] => [
  ...new Set(texts.flatMap((text) => text || [])),
];

/** The lesson as the server takes it. Learners get no question that its author has left empty. */
export function prepareLesson(lesson: Draft<LessonRecord>): Draft<LessonRecord> {
  const { chapters, status } = lesson;
  if (!chapters) return lesson;
  return {
    ...lesson,
    chapters: chapters.map((chapter) => preparePage(chapter, status === 'online')),
    mediaTags: distinct(chapters.map(({ type }) => type)),
    source: distinct(chapters.map(({ source }) => source)),
  };
}
