/*
 * Turns a question into another type by laying the starting fields from `QUESTION_RULES` over it.
 * The named selectors work on a bare question, while `selectQuestionType` does the same to a
 * question inside a lesson.
 */
import { isQuestionType, QUESTION_RULES } from '../../quizzes/questionTypes';
import type { QuestionRecord, QuestionType } from '../../quizzes/records';
import { NEW_QUESTION_OF_QUIZ, questionFirst } from './addresses';

export const DEFAULT_LABELS: readonly string[] = ['', '', '', ''];

type Select = (question: QuestionRecord, labels?: readonly string[]) => QuestionRecord;

/**
 * The rules' fields are spread last, so they win over the question's own; fields they don't
 * mention stay.
 */
const select =
  (type: QuestionType): Select =>
  (question, labels = DEFAULT_LABELS) => ({
    ...question,
    type,
    ...QUESTION_RULES[type].begin(question, labels),
  });

export const selectSimpleChoice = select('simple');
export const selectMultipleChoice = select('multiple');
export const selectOrder = select('order');
export const selectSatisfaction = select('satisfaction');
export const selectEvaluation = select('evaluation');
export const selectTrueFalse = select('truefalse');
export const selectSwipeCards = select('swipecards');
export const selectImageMap = select('image-map');
export const selectGapFill = select('gap-fill');

/**
 * Icons are emptied, and in a diagnostic quiz the choices too, before the rules see the question.
 * An unknown type yields no fields to change.
 */
export const selectQuestionType = questionFirst(
  (type: string, labels?: readonly string[]) => (question, quiz) =>
    isQuestionType(type)
      ? select(type)({ ...question, icons: [], ...(quiz.type === 'diagnostic' && { choices: [] }) }, labels)
      : {},
  NEW_QUESTION_OF_QUIZ,
);
