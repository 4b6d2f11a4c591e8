import {
  createDefaultChoices,
  createDefaultChoicesSatisfaction,
  createDefaultGapFill,
  createSwipeCardsChoice,
  createTrueFalseChoice,
} from '../../authoring/factories';
import { mergeDeep } from '../../common/merge';
import type { QuestionRecord, QuestionType } from '../../quizzes/records';
import { NEW_QUESTION_OF_QUIZ, questionFirst } from './addresses';

export const DEFAULT_LABELS: readonly string[] = ['', '', '', ''];

type Select = (question: QuestionRecord, labels?: readonly string[]) => QuestionRecord;

/** Keeps what the author has written, but not which of it was right. */
const withChoices =
  (type: QuestionType): Select =>
  (question) => ({
    ...question,
    type,
    choices: mergeDeep<QuestionRecord['choices']>(
      (question.choices ?? []).map((choice) => ({ ...choice, good: false })),
      createDefaultChoices(),
    ),
  });

const withScale =
  (type: QuestionType): Select =>
  (question, labels = DEFAULT_LABELS) => ({
    ...question,
    type,
    choices: createDefaultChoicesSatisfaction(labels),
  });

export const selectSimpleChoice = withChoices('simple');
export const selectMultipleChoice = withChoices('multiple');
export const selectOrder = withChoices('order');
export const selectSatisfaction = withScale('satisfaction');
export const selectEvaluation = withScale('evaluation');
export const selectTrueFalse: Select = (question) => ({
  ...question,
  type: 'truefalse',
  choices: createTrueFalseChoice(),
});
export const selectSwipeCards: Select = (question) => ({
  ...question,
  type: 'swipecards',
  choices: [],
  swipeCards: createSwipeCardsChoice(),
});
export const selectImageMap: Select = (question) => ({ ...question, type: 'image-map', choices: [] });
export const selectGapFill: Select = (question) => ({
  ...question,
  type: 'gap-fill',
  choices: [],
  gapFill: createDefaultGapFill(),
});

const SELECT: ReadonlyMap<string, Select> = new Map(
  Object.entries({
    simple: selectSimpleChoice,
    multiple: selectMultipleChoice,
    order: selectOrder,
    truefalse: selectTrueFalse,
    swipecards: selectSwipeCards,
    satisfaction: selectSatisfaction,
    evaluation: selectEvaluation,
    'image-map': selectImageMap,
    'gap-fill': selectGapFill,
  } satisfies Record<QuestionType, Select>),
);

export const selectQuestionType = questionFirst(
  (type: string, labels?: readonly string[]) => (question, quiz) =>
    SELECT.get(type)?.(
      { ...question, icons: [], ...(quiz.type === 'diagnostic' && { choices: [] }) },
      labels,
    ) ?? {},
  NEW_QUESTION_OF_QUIZ,
);
