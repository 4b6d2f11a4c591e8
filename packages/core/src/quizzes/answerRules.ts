import { getGapGoodValueFromGap, getOrderedGaps } from './gapFill';
import { selectChoices, validChoices } from './question';
import type { AnswerValue, ChoiceRecord, ChoiceValue, QuestionRecord, QuizAnswer } from './records';

// When an answer is right, by the way in which it is given

export type Answer = Pick<QuizAnswer, 'values'>;
export type AnswerRule = (question: QuestionRecord, answer: Answer) => boolean;

/** Share of the cards that must have gone to the right side, and a little more. */
const SWIPE_CARDS_THRESHOLD = 0.7;

const bareValue = (value: AnswerValue): ChoiceValue | undefined =>
  typeof value === 'object' ? value?.value : value;

/** Choices are compared as whole numbers, since old answers and questions hold them as texts. */
export function matches(value: AnswerValue, choice: ChoiceRecord): boolean {
  return Number.parseInt(String(bareValue(value)), 10) === Number.parseInt(String(choice.value), 10);
}

export const isAnswerValidSwipeCards: AnswerRule = (question, { values }) => {
  const cards = question.swipeCards?.cards ?? [];
  const right = cards.filter(({ choice }, position) => choice === values[position]);
  return right.length / cards.length > SWIPE_CARDS_THRESHOLD;
};

export const isAnswerValidOrder: AnswerRule = (question, { values }) => {
  const choices = selectChoices(question);
  if (values.length === 0 || choices.length === 0) return false;
  return values.every((value, position) => value === choices[position]?.value);
};

export const isAnswerValidGapFill: AnswerRule = (question, { values }) =>
  values.length > 0 &&
  getOrderedGaps(question).every((gap, position) => getGapGoodValueFromGap(gap) === values[position]);

export const isAnswerValidSimple: AnswerRule = (question, { values }) =>
  values.some((value) => validChoices(question).some((choice) => matches(value, choice)));

/** Touching wrong zones as well does no harm. */
export const isAnswerValidImageMap: AnswerRule = (question, { values }) =>
  validChoices(question).every((choice) => values.some((value) => matches(value, choice)));

/** All right choices, and no others. */
export const isExactSelection: AnswerRule = (question, { values }) => {
  const good = validChoices(question);
  const right = values.filter((value) => good.some((choice) => matches(value, choice)));
  return right.length === good.length && values.length === good.length;
};
