import { expect, it } from 'vitest';
import { evaluationTarget, satisfactionStage } from './progress';

const positions = (count: number) => Array.from({ length: count }, (_, position) => position);

it.each([
  [5, ['1-19', '21-39', '41-59', '61-79', '81-99']],
  [2, ['61-79', '81-99']],
  [6, ['1-19', '1-19', '21-39', '41-59', '61-79', '81-99']],
])('the face of %s choices', (count, percents) => {
  const stages = positions(count).map((position) => satisfactionStage(position, count));
  expect(stages.map(({ start, end }) => `${Math.round(100 * start)}-${Math.round(100 * end)}`)).toEqual(
    percents,
  );
});

it.each([
  [5, [0.04, 0.25, 0.5, 0.75, 0.96]],
  [2, [0.04, 0.96]],
  [1, [0]],
])('the needle of %s choices', (count, targets) => {
  expect(positions(count).map((position) => evaluationTarget(position, count))).toEqual(targets);
});
