import { expect, it } from 'vitest';
import {
  type DiagnosticSeries,
  getDiagnosticAllQuizzGraphData,
  getDiagnosticGraphData,
} from './diagnosticGraph';
import type { AnswerValue, QuizRecord } from './records';

const choice = (value: number, ...infos: (readonly [string, string, number])[]) => ({
  value,
  diagnosticInfos: infos.map(([_axisId, _themeId, points]) => ({ _axisId, _themeId, points })),
});

// An object would put these ids in the other order.
const quiz: QuizRecord = {
  diagnostic: { axes: [{ _id: 'A' }, { _id: 'B' }], themes: [{ _id: '9' }, { _id: '2' }] },
  questions: [
    {
      _id: 'one',
      type: 'simple',
      choices: [choice(1, ['A', '9', 4]), choice(2, ['A', '9', 1], ['B', '9', 2])],
    },
    { _id: 'many', type: 'multiple', choices: [choice(1, ['A', '2', 2]), choice(2, ['A', '2', 2])] },
  ],
};

const attempt = (one: readonly AnswerValue[], many: readonly AnswerValue[]) => ({
  entryQuizzAnswers: [{ _questionId: 'one', values: one }],
  answers: [{ _questionId: 'many', values: many }],
});
const told = (series: readonly DiagnosticSeries[]) =>
  series.map(({ axeId, axeData }) => `${axeId}: ${axeData.map(({ x, y }) => `${x}=${y}`).join(' ')}`);

it.each([
  ['each theme is scaled by its best axis', quiz, attempt([2], [1]), ['A: 9=0.25 2=0.5', 'B: 9=0.5 2=0']],
  ['several choices add up', quiz, attempt([], [1, 2]), ['A: 9=0 2=1', 'B: 9=0 2=0']],
  ['a value of another kind is no choice', quiz, attempt(['1'], [-1]), ['A: 9=0 2=0', 'B: 9=0 2=0']],
  [
    'only drawn questions count',
    { ...quiz, random: true, questionNumber: 1 },
    { ...attempt([1], [1]), drawQuestions: ['many'] },
    ['A: 9=0 2=0.5', 'B: 9=0 2=0'],
  ],
  ['without axes there is no chart', { ...quiz, diagnostic: {} }, attempt([1], [1]), []],
])('%s', (_, given, record, expected) => {
  expect(told(getDiagnosticGraphData(given, record))).toEqual(expected);
});

it('joins the first axes of a lesson’s quizzes', () => {
  const other = { diagnostic: { axes: [{ _id: 'C' }], themes: [{ _id: '1' }] } };
  const record = attempt([1], [1]);
  expect(told(getDiagnosticAllQuizzGraphData([quiz, other, {}], record))).toEqual(['C: 9=1 2=0.5 1=0']);
  expect(getDiagnosticAllQuizzGraphData([{}], record)).toEqual([]);
});
