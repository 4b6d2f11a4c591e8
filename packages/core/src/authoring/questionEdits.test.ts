/*
 * Pins down how a question changes when its author picks another type or other right answers, and
 * which answers count as valid after that.
 */
import { expect, it } from 'vitest';
import { truthChoices } from '../quizzes/question';
import type { QuestionRecord, QuestionType } from '../quizzes/records';
import { createEmptyQuestion } from './factories';
import { withQuestionChoices, withQuestionType } from './questionEdits';
import { isQuestionValid } from './validity';

const choices = (right: readonly number[]) =>
  [0, 1, 2, 3].map((value) => ({ value, good: right.includes(value) }));
const question = (type: QuestionType, right: readonly number[]): QuestionRecord => ({
  type,
  title: 'Why?',
  choices: choices(right),
});

// Exactly one right answer among the first two choices counts: [0] does, while [2] lies outside
// and [0, 1] is one too many.
it.each([
  [[0], [0]],
  [[1], [1]],
  [[], []],
  [[2], []],
  [[0, 1], []],
  [[1, 3], []],
])('as true or false, the right answers %j count as %j, and stay for who goes back', (right, counting) => {
  const tried = withQuestionType(question('multiple', right), 'truefalse');
  expect(truthChoices(tried)).toEqual(choices(counting));
  expect(isQuestionValid(tried)).toBe(counting.length === 1);
  // The switch replaces the type and nothing else, so the way back finds the old answers again.
  expect(withQuestionType(tried, 'multiple')).toEqual(question('multiple', right));
});

it('begins a question where there is none', () => {
  expect(withQuestionType(createEmptyQuestion(), 'truefalse')).toMatchObject({
    type: 'truefalse',
    choices: { length: 4 },
  });
});

// Two right answers turn simple into multiple and one turns it back; none leaves the type alone.
it.each([
  ['simple', [0, 2], 'multiple'],
  ['multiple', [2], 'simple'],
  ['multiple', [], 'multiple'],
  ['truefalse', [0], 'truefalse'],
] as const)('a %s question with the right answers %j is %s', (type, right, expected) => {
  expect(withQuestionChoices(question(type, []), choices(right))).toEqual(question(expected, right));
});
