import { getGapGoodValueFromGap, getOrderedGaps } from './gapFill';
import { isQuestionNeutral, selectChoices, validChoices } from './question';
import {
  type AnswerValue,
  type ChoiceRecord,
  type ChoiceValue,
  QUESTION_TYPES,
  type QuestionRecord,
  type QuizAnswer,
} from './records';

type Answer = Pick<QuizAnswer, 'values'>;
type Rule = (question: QuestionRecord, answer: Answer) => boolean;

/** Share of the cards that must have gone to the right side, and a little more. */
const SWIPE_CARDS_THRESHOLD = 0.7;

const bareValue = (value: AnswerValue): ChoiceValue | undefined =>
  typeof value === 'object' ? value?.value : value;

/** Choices are compared as whole numbers, since old answers and questions hold them as texts. */
function matches(value: AnswerValue, choice: ChoiceRecord): boolean {
  return Number.parseInt(String(bareValue(value)), 10) === Number.parseInt(String(choice.value), 10);
}

/** The choices that the learner took, in the question's order. */
export const getAnsweredChoices = (
  question: QuestionRecord,
  answer: Partial<Answer> | null | undefined,
): readonly ChoiceRecord[] =>
  selectChoices(question).filter((choice) => answer?.values?.some((value) => matches(value, choice)));

export const isAnswerValidSwipeCards: Rule = (question, { values }) => {
  const cards = question.swipeCards?.cards ?? [];
  const right = cards.filter(({ choice }, position) => choice === values[position]);
  return right.length / cards.length > SWIPE_CARDS_THRESHOLD;
};

export const isAnswerValidOrder: Rule = (question, { values }) => {
  const choices = selectChoices(question);
  if (values.length === 0 || choices.length === 0) return false;
  return values.every((value, position) => value === choices[position]?.value);
};

export const isAnswerValidGapFill: Rule = (question, { values }) =>
  values.length > 0 &&
  getOrderedGaps(question).every((gap, position) => getGapGoodValueFromGap(gap) === values[position]);

export const isAnswerValidSimple: Rule = (question, { values }) =>
  values.some((value) => validChoices(question).some((choice) => matches(value, choice)));

/** Touching wrong zones as well does no harm. */
export const isAnswerValidImageMap: Rule = (question, { values }) =>
  validChoices(question).every((choice) => values.some((value) => matches(value, choice)));

const isExactSelection: Rule = (question, { values }) => {
  const good = validChoices(question);
  const right = values.filter((value) => good.some((choice) => matches(value, choice)));
  return right.length === good.length && values.length === good.length;
};

const RULES: Readonly<Partial<Record<string, Rule>>> = {
  [QUESTION_TYPES.SWIPECARDS]: isAnswerValidSwipeCards,
  [QUESTION_TYPES.ORDER]: isAnswerValidOrder,
  [QUESTION_TYPES.GAP_FILL]: isAnswerValidGapFill,
  [QUESTION_TYPES.SIMPLE]: isAnswerValidSimple,
  [QUESTION_TYPES.IMAGE_MAP]: isAnswerValidImageMap,
};

/** Whether an answer is right. Lessons, battles, live sessions and revision all judge by this. */
export function isAnswerValid(
  question: QuestionRecord | null | undefined,
  answer: Partial<Answer> | null | undefined,
): boolean {
  if (!question || !answer?.values) return false;
  if (isQuestionNeutral(question)) return true;
  const rule = RULES[question.type ?? ''] ?? isExactSelection;
  return rule(question, { values: answer.values });
}

export const getNbRevisionPoints = (
  question: QuestionRecord | null | undefined,
  answer: Partial<Answer> | null | undefined,
): number => (isAnswerValid(question, answer) ? 1 : 0);
